namespace UIBinding;

/// <summary>Gives its object one of two sizes, whatever its anchors are.</summary>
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
