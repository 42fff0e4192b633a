namespace OrrinEngine;

/// <summary>Tells layouts what size a part would like. A negative answer leaves the question to others on the object.</summary>
public interface ILayoutElement
{
    float MinWidth => -1;

    float PreferredWidth => -1;

    /// <summary>The element's share of the space that is left over.</summary>
    float FlexibleWidth => -1;

    float MinHeight => -1;

    float PreferredHeight => -1;

    float FlexibleHeight => -1;

    /// <summary>The highest on an object is asked first.</summary>
    int LayoutPriority => 0;

    /// <summary>Comes before the widths are read.</summary>
    void CalculateHorizontalLayout() { }

    /// <summary>Comes after the widths were set and before the heights are read.</summary>
    void CalculateVerticalLayout() { }
}
