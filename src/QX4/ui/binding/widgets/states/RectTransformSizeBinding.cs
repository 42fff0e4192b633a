namespace UIBinding;

/// <summary>Two-way binding of its object's size. The vector's z is ignored.</summary>
public class RectTransformSizeBinding : PollingVector3Binding
{
    protected override Vector3 GetValue() => Transform is RectTransform rect ? new Vector3(rect.SizeDelta, 0) : default;

    protected override void ApplyNewPollingValue(Vector3 val)
    {
        if (Transform is RectTransform rect) rect.SizeDelta = new Vector2(val.X, val.Y);
    }
}
