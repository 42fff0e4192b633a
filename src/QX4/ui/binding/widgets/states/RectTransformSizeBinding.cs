namespace UIBinding;

/// <summary>Keeps its object's size and the model in step; z counts for nothing.</summary>
public class RectTransformSizeBinding : PollingVector3Binding
{
    protected override Vector3 GetValue() => Transform is RectTransform rect ? new Vector3(rect.SizeDelta, 0) : default;

    protected override void ApplyNewPollingValue(Vector3 val)
    {
        if (Transform is RectTransform rect) rect.SizeDelta = new Vector2(val.X, val.Y);
    }
}
