namespace OrrinEngine;

/// <summary>Base of components that arrange their children. Axis 0 is horizontal and 1 vertical; distances are measured from the left and the top.</summary>
public abstract class LayoutGroup : SceneBehaviour, ILayoutElement, ILayoutGroup
{
    [Stored] RectOffset padding;
    [Stored] Alignment childAlignment;

    Vector2 totalMin = Vector2.Zero;
    Vector2 totalPreferred = Vector2.Zero;
    Vector2 totalFlexible = Vector2.Zero;

    public RectOffset Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Alignment of the children when they don't fill the group.</summary>
    public Alignment ChildAlignment { get => childAlignment; set => Set(ref childAlignment, value); }

    public virtual float MinWidth => totalMin.X;

    public virtual float PreferredWidth => totalPreferred.X;

    public virtual float FlexibleWidth => totalFlexible.X;

    public virtual float MinHeight => totalMin.Y;

    public virtual float PreferredHeight => totalPreferred.Y;

    public virtual float FlexibleHeight => totalFlexible.Y;

    public virtual int LayoutPriority => 0;

    public RectTransform RectTransform => RectTransform.Of(this);

    /// <summary>The active children that take part in the layout, in order. The first layout pass collects them.</summary>
    protected List<RectTransform> Children { get; } = new(8);

    /// <summary>Collects the children. Derived groups then add up their widths.</summary>
    public virtual void CalculateHorizontalLayout()
    {
        Children.Clear();
        for (var i = 0; i < RectTransform.ChildCount; i++)
            if (RectTransform.Child(i) is RectTransform child && child.WorldObject.ActiveInScene && !IgnoresLayout(child))
                Children.Add(child);
    }

    public abstract void CalculateVerticalLayout();

    public abstract void SetHorizontalLayout();

    public abstract void SetVerticalLayout();

    protected internal override void OnEnabled() => MarkDirty();

    protected internal override void OnDisabled() => LayoutRebuilder.MarkDirty(RectTransform);

    protected internal override void OnRectChanged() => MarkDirty();

    protected internal override void OnChildrenChanged() => MarkDirty();

    /// <summary>Requests a new layout in this frame.</summary>
    protected void MarkDirty()
    {
        if (IsOn) LayoutRebuilder.MarkDirty(RectTransform);
    }

    /// <summary>Changes a setting and requests a new layout if the value is new.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
    }

    protected float TotalMin(int axis) => totalMin[axis];

    protected float TotalPreferred(int axis) => totalPreferred[axis];

    protected float TotalFlexible(int axis) => totalFlexible[axis];

    /// <summary>Sets the group's own minimum, preferred and flexible size along an axis, padding included.</summary>
    protected void SetTotals(int axis, float min, float preferred, float flexible)
    {
        totalMin[axis] = min;
        totalPreferred[axis] = preferred;
        totalFlexible[axis] = flexible;
    }

    protected float PaddingOn(int axis) => axis == 0 ? padding.Horizontal : padding.Vertical;

    /// <summary>The alignment along an axis: 0 for left or top, 0.5 for the middle, 1 for right or bottom.</summary>
    protected float AlignmentOn(int axis) => (axis == 0 ? (int)childAlignment % 3 : (int)childAlignment / 3) * 0.5f;

    /// <summary>Where a block of the given length begins, considering padding and alignment.</summary>
    protected float StartOf(int axis, float length)
    {
        var room = RectTransform.Rect.Size[axis] - PaddingOn(axis) - length;
        return (axis == 0 ? padding.Left : padding.Top) + room * AlignmentOn(axis);
    }

    /// <summary>Moves a child's left or upper edge without changing its size.</summary>
    protected static void Place(RectTransform child, int axis, float start) => child.Place(axis, start, child.Rect.Size[axis]);

    static bool IgnoresLayout(RectTransform child)
    {
        var components = child.WorldObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ILayoutIgnorer { IgnoreLayout: true } and not SceneBehaviour { IsOn: false })
                return true;

        return false;
    }
}
