namespace UIBinding;

/// <summary>Sets the colour of a graphic from a list by index.</summary>
public class VistaIndexActiveColorBinding : IndexActiveBinding
{
    [Stored] public List<Color> Colors = [];
    [Stored] public Graphic? Graphic;

    protected override void FindWidgets() => FindWidget(ref Graphic);

    protected override void ApplyNewValue(int index)
    {
        if (Graphic.Exists() && Colors.Count > 0) Graphic.Color = Choose(Colors, index);
    }
}
