namespace OrrinEngine;

/// <summary>Overrides an object's layout sizes, or excludes it from the layout. A negative size leaves the answer to other components.</summary>
public class LayoutElement : SceneBehaviour, ILayoutElement, ILayoutIgnorer
{
    [Stored] bool ignoreLayout;
    [Stored] float minWidth = -1;
    [Stored] float minHeight = -1;
    [Stored] float preferredWidth = -1;
    [Stored] float preferredHeight = -1;
    [Stored] float flexibleWidth = -1;
    [Stored] float flexibleHeight = -1;
    [Stored] int layoutPriority = 1;

    public virtual bool IgnoreLayout { get => ignoreLayout; set => Set(ref ignoreLayout, value); }

    public virtual float MinWidth { get => minWidth; set => Set(ref minWidth, value); }

    public virtual float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    public virtual float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }

    public virtual float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    public virtual float FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }

    public virtual float FlexibleHeight { get => flexibleHeight; set => Set(ref flexibleHeight, value); }

    /// <summary>Components with a higher priority override others on the object.</summary>
    public virtual int LayoutPriority { get => layoutPriority; set => Set(ref layoutPriority, value); }

    /// <summary>Called before the widths are read.</summary>
    public virtual void CalculateHorizontalLayout() { }

    /// <summary>Called after the widths were set and before the heights are read.</summary>
    public virtual void CalculateVerticalLayout() { }

    protected internal override void OnEnabled() => MarkDirty();

    protected internal override void OnDisabled() => MarkDirty();

    protected void MarkDirty() => LayoutRebuilder.MarkDirty(Transform as RectTransform);

    /// <summary>Changes a setting and requests a new layout if the value is new.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
    }
}
