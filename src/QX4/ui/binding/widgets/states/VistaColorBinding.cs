/*
 * Copies the bound colour, alpha included, to the graphic, or does nothing without one.
 */
namespace UIBinding;

/// <summary>Sets the colour of a graphic.</summary>
public class VistaColorBinding : ColorBinding
{
    [Stored] public Graphic? Graphic;

    protected override void FindWidgets() => FindWidget(ref Graphic);

    protected override void ApplyNewValue(Color value)
    {
        if (Graphic.Exists()) Graphic.Color = value;
    }
}
