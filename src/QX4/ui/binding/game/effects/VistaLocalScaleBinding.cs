namespace UIBinding;

/// <summary>Sets its object's scale, or the size of the picture shown by an image binding on the same object.</summary>
public class VistaLocalScaleBinding : PollingVector3Binding
{
    /// <summary>Passes the value's x to a <see cref="VistaImageBinding"/> on the same object, if there is one.</summary>
    [Stored] public bool ModifyRectSize = true;

    protected override Vector3 GetValue() => ModifyRectSize && Transform is RectTransform rect ? new(rect.Rect.Size, 0) : Transform.LocalScale;

    protected override void ApplyNewPollingValue(Vector3 val)
    {
        if (ModifyRectSize && GetComponent<VistaImageBinding>().OrNull() is { } picture) picture.UpdateScale(val.X);
        else Transform.LocalScale = val;
    }
}
