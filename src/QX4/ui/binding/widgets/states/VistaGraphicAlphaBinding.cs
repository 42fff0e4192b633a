namespace UIBinding;

/// <summary>Sets the opacity of a graphic. The rest of its colour stays.</summary>
public class VistaGraphicAlphaBinding : NumericBinding
{
    [Stored] public Graphic? Graphic;

    Color color;

    protected override void FindWidgets()
    {
        FindWidget(ref Graphic);
        if (Graphic.Exists()) color = Graphic.Color;
    }

    protected override void ApplyNewValue(double val)
    {
        color.A = (float)Math.Clamp(val, 0, 1);
        if (Graphic.Exists()) Graphic.Color = color;
    }
}
