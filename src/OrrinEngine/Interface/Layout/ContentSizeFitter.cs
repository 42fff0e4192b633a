/*
 * Applies the minimum or preferred size, as LayoutSizes reports it, to the object's own
 * RectTransform, separately per axis. Changed modes, enabling and rectangle changes queue the
 * object in LayoutRebuilder, which later calls the two layout methods, width first, after
 * measuring each axis.
 */
namespace OrrinEngine;

/// <summary>Resizes its object to the preferred size of its content.</summary>
public class ContentSizeFitter : SceneBehaviour, ILayoutSelfController
{
    [Stored] FitMode horizontalFit;
    [Stored] FitMode verticalFit;

    public FitMode HorizontalFit { get => horizontalFit; set => Set(ref horizontalFit, value); }

    public FitMode VerticalFit { get => verticalFit; set => Set(ref verticalFit, value); }

    public RectTransform RectTransform => RectTransform.Of(this);

    public virtual void SetHorizontalLayout() => Fit(0, horizontalFit);

    public virtual void SetVerticalLayout() => Fit(1, verticalFit);

    /// <summary>Sets the size along one axis (0 for x, 1 for y) without changing the anchors.</summary>
    protected virtual void Fit(int axis, FitMode mode)
    {
        if (mode == FitMode.Unconstrained) return;
        var size = mode == FitMode.MinSize ? LayoutSizes.Min(RectTransform, axis) : LayoutSizes.Preferred(RectTransform, axis);
        // An object that already fits is left untouched.
        if (RectTransform.Rect.Size[axis] != size) RectTransform.SetSize(axis, size);
    }

    protected internal override void OnEnabled() => MarkDirty();

    /// <summary>
    /// Skips the IsOn check in MarkDirty, so the request goes out even if the component already
    /// counts as off.
    /// </summary>
    protected internal override void OnDisabled() => LayoutRebuilder.MarkDirty(RectTransform);

    protected internal override void OnRectChanged() => MarkDirty();

    protected void MarkDirty()
    {
        if (IsOn) LayoutRebuilder.MarkDirty(RectTransform);
    }

    void Set(ref FitMode field, FitMode value)
    {
        if (field == value) return;
        field = value;
        MarkDirty();
    }
}
