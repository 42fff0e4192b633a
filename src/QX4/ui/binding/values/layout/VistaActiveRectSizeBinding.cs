namespace UIBinding;

/// <summary>Switches its object between two sizes, independent of its anchors.</summary>
public class VistaActiveRectSizeBinding : BooleanBinding
{
    [Stored] public Vector2 ActiveRectSize;
    [Stored] public Vector2 DeActiveRectSize;

    protected override void ApplyNewValue(bool newValue)
    {
        if (Transform is not RectTransform rect) return;
        var size = newValue ? ActiveRectSize : DeActiveRectSize;
        rect.SetSize(0, size.X);
        rect.SetSize(1, size.Y);
    }
}
