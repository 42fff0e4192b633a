namespace VistaExtend;

/// <summary>Resizes its object to its content within limits, and optionally also the parent, such as the background of a label.</summary>
public class ParentSizeFitter : SceneBehaviour, ILayoutSelfController
{
    /// <summary>The smallest size. Limits of 1 or less are ignored. If the limits contradict each other, the upper one counts.</summary>
    [Stored("minSize")] public Vector2 m_MinSize;

    [Stored("maxSize")] public Vector2 m_MaxSize;
    [Stored("fitParentHorizontal")] public bool m_FitParentHorizontal;
    [Stored("fitParentVertical")] public bool m_FitParentVertical;
    [Stored("paddingToParent")] public RectOffset m_PaddingToParent;

    [Stored("horizontalFit")] FitMode m_HorizontalFit;
    [Stored("verticalFit")] FitMode m_VerticalFit;

    public FitMode horizontalFit { get => m_HorizontalFit; set => Set(ref m_HorizontalFit, value); }

    public FitMode verticalFit { get => m_VerticalFit; set => Set(ref m_VerticalFit, value); }

    public RectTransform? ParentRect => Transform.Parent as RectTransform;

    /// <summary>The nearest layout group on the object or above it; by default its own rectangle.</summary>
    public RectTransform layoutRootRect => RectTransform.Of(GetComponentInParent<LayoutGroup>().OrNull() ?? (Component)this);

    RectTransform Rect => RectTransform.Of(this);

    public void SetHorizontalLayout() => Fit(0, m_HorizontalFit, m_FitParentHorizontal, m_PaddingToParent.Horizontal);

    public void SetVerticalLayout() => Fit(1, m_VerticalFit, m_FitParentVertical, m_PaddingToParent.Vertical);

    /// <summary>Updates the layout immediately. During a layout pass it requests another one, to avoid recursion.</summary>
    public void SetDirty()
    {
        if (!IsOn) return;
        Action<RectTransform> rebuild = LayoutRebuilder.IsRebuilding ? LayoutRebuilder.MarkDirty : LayoutRebuilder.RebuildNow;
        rebuild(Rect);
        if (layoutRootRect != Rect) rebuild(layoutRootRect);
    }

    protected override void OnEnabled() => SetDirty();

    protected override void OnDisabled() => LayoutRebuilder.MarkDirty(Rect);

    protected override void OnRectChanged() => SetDirty();

    void Set(ref FitMode mode, FitMode value)
    {
        if (mode == value) return;
        mode = value;
        SetDirty();
    }

    void Fit(int axis, FitMode mode, bool fitsParent, float padding)
    {
        if (mode == FitMode.Unconstrained) return;
        var size = WantedSize.Of(Rect, axis).For(mode);
        if (m_MinSize[axis] > 1) size = Math.Max(size, m_MinSize[axis]);
        if (m_MaxSize[axis] > 1) size = Math.Min(size, m_MaxSize[axis]);
        if (fitsParent) ParentRect.OrNull()?.SetSize(axis, size + padding); // first, since a stretched child's size follows its parent's
        Rect.SetSize(axis, size);
    }
}
