namespace UIBinding;

/// <summary>Scales its object, or resizes the picture that an image binding beside it shows.</summary>
public class VistaLocalScaleBinding : PollingVector3Binding
{
    /// <summary>Hands the x of the value to a <see cref="VistaImageBinding"/> on the same object, if there is one.</summary>
    [Stored] public bool ModifyRectSize = true;

    protected override Vector3 GetValue() => ModifyRectSize && Transform is RectTransform rect ? new(rect.Rect.Size, 0) : Transform.LocalScale;

    protected override void ApplyNewPollingValue(Vector3 val)
    {
        if (ModifyRectSize && GetComponent<VistaImageBinding>().OrNull() is { } picture) picture.UpdateScale(val.X);
        else Transform.LocalScale = val;
    }
}
