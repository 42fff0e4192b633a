/// <summary>A content size fitter with a margin. When its size changes, it updates the nearest layout group.</summary>
public class AdvancedContentSizeFitter : ContentSizeFitter
{
    [Stored] public float Offset;

    protected override void Fit(int axis, FitMode mode)
    {
        if (mode == FitMode.Unconstrained) return;
        var size = WantedSize.Of(RectTransform, axis).For(mode) + Offset;
        if (Mathx.Approximately(RectTransform.Rect.Size[axis], size)) return;
        RectTransform.SetSize(axis, size);
        LayoutRebuilder.MarkDirty(GetComponentInParent<LayoutGroup>().OrNull()?.RectTransform);
    }
}
