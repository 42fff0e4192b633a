namespace OrrinEngine;

/// <summary>Sets sizes and positions during layout: first all widths, then all heights.</summary>
public interface ILayoutController
{
    void SetHorizontalLayout();

    void SetVerticalLayout();
}
