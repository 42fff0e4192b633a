namespace UIBinding;

/// <summary>Binds the size: it writes the size delta of its object and reads its actual size.</summary>
public class VistaRectSizeBinding : PollingVector2Binding
{
    protected override Vector2 GetValue() => Transform is RectTransform rect ? rect.Rect.Size : default;

    protected override void ApplyNewPollingValue(Vector2 val)
    {
        if (Transform is RectTransform rect) rect.SizeDelta = val;
    }
}
