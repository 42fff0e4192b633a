namespace ZarnGUI;

/// <summary>
/// Base of lists that show any number of items with a fixed number of recycled item objects. It belongs on a scroll view's content. The script that
/// owns the data sets its callbacks.
/// </summary>
/// <remarks>A line is a row of cells in a vertical list and a column in a horizontal one. A slot is an item object's place among the children.</remarks>
public abstract class LoopItemContainer : LayoutGroup
{
    /// <summary>Extra length when the number of item objects is computed.</summary>
    public const int DefaultExtends = 10;

    const string DefaultPrefix = "Temp_";
    const float ScrollSeconds = 0.5f;

    /// <summary>True after <see cref="Init"/>. Before that, no callbacks are called.</summary>
    public bool Inited;

    /// <summary>The item template, which also determines the cells' size.</summary>
    [Stored] public RectTransform? Template;

    [Stored] public ScrollRect? ScrollRect;

    /// <summary>The index of the item that each slot shows. <see cref="InitGoFunc"/> adds the entries.</summary>
    public List<int> itemRealIndex = [];

    /// <summary>Offset that is subtracted from the viewport's position in the content.</summary>
    [Stored] public Vector2 viewPortOffset;

    /// <summary>
    /// Fills an item object. The arguments are its hash code in brackets, its line's offset in the visible range (counted in items), and the item's
    /// index.
    /// </summary>
    public Action<string, int, int>? OnUpdateItem;

    public Action? OnEnableFunc;
    public Action? OnDisableFunc;
    public Action? OnDestroyFunc;

    /// <summary>Creates an item object below the content. It also has to add an entry to <see cref="itemRealIndex"/>.</summary>
    public Action<int>? InitGoFunc;

    [Stored("spacing")] protected Vector2 m_Spacing;
    [Stored("initialCount")] protected int m_InitialCount = 8;
    [Stored("constraint")] protected Constraint m_Constraint = Constraint.FixedCount;
    [Stored("constraintCount")] protected int m_constraintCount = 1;

    protected int startItemIdx;
    protected int endItemIdx;

    readonly Dictionary<RectTransform, string> keys = [];
    string prefixName = DefaultPrefix;
    RectTransform? rootCanvasRect;

    /// <summary>The number of lines of item objects.</summary>
    public int InitLine { get; set; }

    /// <summary>Uses the next two settings instead of the viewport's length, if its size isn't final at creation.</summary>
    [Stored] public bool FixViewportSize { get; set; }

    [Stored] public bool UseScreenSize { get; set; }

    [Stored] public float CustomViewportSize { get; set; }

    public abstract int ItemsCount { get; }

    /// <summary>The total number of item objects.</summary>
    public abstract int InitialCount { get; set; }

    public abstract bool IsHorizontal { get; }

    /// <summary>The length that the item objects have to cover.</summary>
    public abstract float Extents { get; }

    public abstract GetItemsCountDel? GetItemsCount { get; set; }

    /// <summary>The viewport's top left corner in the content's space, despite the name.</summary>
    public abstract Vector3 CenterofViewport { get; }

    public abstract RectTransform? Content { get; set; }

    public abstract RectTransform? Viewport { get; set; }

    public abstract Vector2 CellSize { get; }

    /// <summary>The viewport's length along the scroll axis.</summary>
    public float ViewLength => Math.Max(0, (FixViewportSize, UseScreenSize) switch
    {
        (false, _) => Viewport.Exists() ? Viewport.Rect.Size[ScrollAxis] : 0,
        (true, true) => RootCanvasRect.Rect.Size[ScrollAxis],
        (true, false) => CustomViewportSize,
    });

    /// <summary>The prefix of item objects' names, which is followed by the item's index.</summary>
    public string PrefixName => Template.Exists() && prefixName == DefaultPrefix ? prefixName = Template.Name + "_" : prefixName;

    protected int ScrollAxis => IsHorizontal ? 0 : 1;

    RectTransform RootCanvasRect => rootCanvasRect.Exists() ? rootCanvasRect : rootCanvasRect = RectTransform.Of(ScreenHelper.Inst.RootCanvas!);

    /// <summary>Creates and arranges the item objects. Pass <see cref="InitialCount"/> to create all of them even if there is little data.</summary>
    public abstract void Init(int idx);

    /// <summary>Initialises the list again after the script has destroyed the item objects.</summary>
    public abstract void ReInit(int idx);

    /// <summary>Updates all visible items. Call it after the data has changed.</summary>
    public abstract void LayoutRefresh();

    /// <summary>Positions items that have become visible, and calls the callbacks for them.</summary>
    public abstract void ScrollWrapper();

    /// <summary>The range of visible lines. The end is exclusive.</summary>
    public abstract void GetStartEndIndex(float childSize, float startPadding, out int startIndex, out int endIndex);

    /// <summary>The length of a number of lines, including padding.</summary>
    public abstract float ContentSize(int axis, int itemsCnt);

    public virtual void LayoutReset(bool resetPos) { }

    public virtual void UpdateItem(RectTransform item, int index, int realIndex)
    {
        if (!Inited || Children.Count < InitialCount) return;
        if (!keys.TryGetValue(item, out var key)) keys[item] = key = $"({item.WorldObject.GetHashCode()})";
        OnUpdateItem?.Invoke(key, index, realIndex);
    }

    public virtual void InitGo(int index) => InitGoFunc?.Invoke(index);

    /// <summary>The visible range when it was last computed.</summary>
    public int[] GetShowItemIndexRange() => [startItemIdx, endItemIdx];

    /// <summary>True if a line is at least partly visible.</summary>
    public bool ItemVisible(int idx)
    {
        GetStartEndIndex(CellSize[ScrollAxis], LeadingPadding(ScrollAxis), out var start, out var end);
        return start <= idx && idx < end;
    }

    /// <summary>Scrolls smoothly until a line is visible.</summary>
    /// <param name="maxCnt">The number of lines.</param>
    /// <param name="moveIfInView">False does nothing if the line's beginning is visible already.</param>
    public void ScrollToItem(int idx, int maxCnt, bool moveIfInView, Action? completeHandle)
    {
        if (!ScrollRect.Exists()) return;
        var axis = ScrollAxis;
        var distance = (m_Spacing[axis] + CellSize[axis]) * idx + LeadingPadding(axis);
        if (!moveIfInView && InViewPortArea(distance))
        {
            completeHandle?.Invoke();
            return;
        }

        var share = distance < ViewLength ? 0 : Math.Clamp(distance / (ContentSize(axis, maxCnt) - ViewLength), 0, 1);
        ScrollRect.ScrollTo((Axis)axis, share, ScrollSeconds).OnComplete(completeHandle);
    }

    protected override void OnCreated()
    {
        if (!ScrollRect.Exists()) ScrollRect = GetComponentInParent<ScrollRect>(includeInactive: true);
        if (!ScrollRect.Exists()) return;

        itemRealIndex.Clear();
        var (content, viewport) = (ScrollRect.Content.OrNull() ?? RectTransform, ScrollRect.ViewRect);
        (Content, Viewport) = (content, viewport);
        ScrollRectExtend.AnchorAtStart(content, viewport, ScrollRect.Horizontal);
        ScrollRect.OnValueChanged.AddListener(OnValueChanged);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnEnableFunc?.Invoke();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        OnDisableFunc?.Invoke();
    }

    protected override void OnChildrenChanged()
    {
        base.OnChildrenChanged();
        keys.Clear();
    }

    protected override void OnDestroyed()
    {
        OnDestroyFunc?.Invoke();
        if (ScrollRect.Exists()) ScrollRect.OnValueChanged.RemoveListener(OnValueChanged);
        OnUpdateItem = null;
    }

    protected float LeadingPadding(int axis) => axis == 0 ? Padding.Left : Padding.Top;

    void OnValueChanged(Vector2 position) => ScrollWrapper();

    bool InViewPortArea(float distance)
    {
        var scrolled = MathF.Abs(Content!.AnchoredPosition[ScrollAxis]);
        return scrolled <= distance && distance <= scrolled + ViewLength;
    }
}
