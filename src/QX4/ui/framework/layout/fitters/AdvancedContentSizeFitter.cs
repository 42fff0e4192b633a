/// <summary>A content size fitter that adds a margin, and has the nearest layout group laid out again when its size has changed.</summary>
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
