namespace OrrinEngine;

/// <summary>
/// Reports an element's minimum, preferred and flexible size to layouts. A negative value leaves the answer to other components on the object.
/// </summary>
public interface ILayoutElement
{
    float MinWidth => -1;

    float PreferredWidth => -1;

    /// <summary>The element's share of the remaining width.</summary>
    float FlexibleWidth => -1;

    float MinHeight => -1;

    float PreferredHeight => -1;

    float FlexibleHeight => -1;

    /// <summary>The component with the highest priority on an object is asked first.</summary>
    int LayoutPriority => 0;

    /// <summary>Called before the widths are read.</summary>
    void CalculateHorizontalLayout() { }

    /// <summary>Called after the widths were set and before the heights are read.</summary>
    void CalculateVerticalLayout() { }
}
