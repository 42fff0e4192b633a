/*
 * Replaces the graphic's whole colour, alpha included, by one of two stored colours. Both start as
 * white, so an unset one shows white.
 */
namespace UIBinding;

/// <summary>Switches a graphic between two colours.</summary>
public class VistaActiveColorBinding : BooleanBinding
{
    [Stored] public Color ActiveColor = Color.White;
    [Stored] public Color DeactiveColor = Color.White;
    [Stored] public Graphic? Graphic;

    protected override void FindWidgets() => FindWidget(ref Graphic);

    protected override void ApplyNewValue(bool newValue)
    {
        if (Graphic.Exists()) Graphic.Color = newValue ? ActiveColor : DeactiveColor;
    }
}
