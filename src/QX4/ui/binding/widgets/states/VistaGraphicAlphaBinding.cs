namespace UIBinding;

/// <summary>Fades a graphic, which otherwise keeps the colour that it began with.</summary>
public class VistaGraphicAlphaBinding : NumericBinding
{
    [Stored] public Graphic? Graphic;

    Color _color;

    protected override void FindWidgets()
    {
        FindWidget(ref Graphic);
        if (Graphic.Exists()) _color = Graphic.Color;
    }

    protected override void ApplyNewValue(double val)
    {
        _color.A = (float)Math.Clamp(val, 0, 1);
        if (Graphic.Exists()) Graphic.Color = _color;
    }
}
