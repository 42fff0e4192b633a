namespace OrrinEngine;

/// <summary>Sets sizes and places in the layout step: all widths first, then all heights.</summary>
public interface ILayoutController
{
    void SetHorizontalLayout();

    void SetVerticalLayout();
}
