/*
 * Copies one of two complete sets of sizes to a layout element, chosen by the bound condition;
 * without an element nothing is written.
 */
namespace UIBinding;

/// <summary>Switches a layout element between two sets of sizes.</summary>
public class ActiveLayoutElementValueBinding : BooleanBinding
{
    /// <summary>A set of layout sizes; -1 leaves a size to the layout.</summary>
    public sealed class LayoutElementValue
    {
        [Stored] public float MinWidth = -1, MinHeight = -1, PreferredWidth = -1, PreferredHeight = -1, FlexibleWidth = -1, FlexibleHeight = -1;
    }

    [Stored] public LayoutElementValue ActiveValue = new();
    [Stored] public LayoutElementValue DeactiveValue = new();
    [Stored] public LayoutElement? LayoutElement;

    protected override void FindWidgets() => FindWidget(ref LayoutElement);

    protected override void ApplyNewValue(bool newValue)
    {
        if (LayoutElement.OrNull() is not { } element) return;
        // The chosen set replaces all six sizes, including those left at -1. With a MinWidth of 40
        // in ActiveValue and -1 in DeactiveValue, switching to false drops the 40 instead of
        // keeping it.
        var sizes = newValue ? ActiveValue : DeactiveValue;
        (element.MinHeight, element.MinWidth) = (sizes.MinHeight, sizes.MinWidth);
        (element.PreferredWidth, element.PreferredHeight) = (sizes.PreferredWidth, sizes.PreferredHeight);
        (element.FlexibleWidth, element.FlexibleHeight) = (sizes.FlexibleWidth, sizes.FlexibleHeight);
    }
}
