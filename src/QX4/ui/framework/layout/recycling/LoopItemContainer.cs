namespace ZarnGUI;

/// <summary>
/// Base of lists that show any number of items with a fixed ring of item objects. It sits on a scroll view's content and holds the
/// settings and the callbacks to the script that owns the data.
/// </summary>
/// <remarks>A line is a row of cells in a vertical list and a column in a horizontal one. A slot is an item object's place among the children.</remarks>
public abstract class LoopItemContainer : LayoutGroup
{
    /// <summary>Added to the view's length when the ring is sized.</summary>
    public const int DefaultExtends = 10;

    const string DefaultPrefix = "Temp_";
    const float ScrollSeconds = 0.5f;

    /// <summary>Set by <see cref="Init"/>. Reports go out only while it is set.</summary>
    public bool Inited;

    /// <summary>The item template; it gives the cells their size.</summary>
    [Stored] public RectTransform? Template;

    [Stored] public ScrollRect? ScrollRect;

    /// <summary>For each slot, the index of the item that it shows. <see cref="InitGoFunc"/> appends the entries.</summary>
    public List<int> itemRealIndex = [];

    /// <summary>Subtracted from the viewport's position in the content.</summary>
    [Stored] public Vector2 viewPortOffset;

    /// <summary>Fills an item object. Arguments: its hash code in brackets, its line's offset in the window (in items), the item's index.</summary>
    public Action<string, int, int>? OnUpdateItem;

    public Action? OnEnableFunc;
    public Action? OnDisableFunc;
    public Action? OnDestroyFunc;

    /// <summary>Must create one item object below the content and append one entry to <see cref="itemRealIndex"/>.</summary>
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

    /// <summary>Lines of item objects: the size of the ring.</summary>
    public int InitLine { get; set; }

    /// <summary>Takes the view's length from the next two settings, for a viewport whose size is not final at creation.</summary>
    [Stored] public bool FixViewportSize { get; set; }

    [Stored] public bool UseScreenSize { get; set; }

    [Stored] public float CustomViewportSize { get; set; }

    public abstract int ItemsCount { get; }

    /// <summary>The number of item objects in a full ring.</summary>
    public abstract int InitialCount { get; set; }

    public abstract bool IsHorizontal { get; }

    /// <summary>The length that the ring has to cover.</summary>
    public abstract float Extents { get; }

    public abstract GetItemsCountDel? GetItemsCount { get; set; }

    /// <summary>The viewport's top left corner in the content's space.</summary>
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

    /// <summary>An item object's name is this, followed by the index of its item.</summary>
    public string PrefixName => Template.Exists() && prefixName == DefaultPrefix ? prefixName = Template.Name + "_" : prefixName;

    protected int ScrollAxis => IsHorizontal ? 0 : 1;

    RectTransform RootCanvasRect => rootCanvasRect.Exists() ? rootCanvasRect : rootCanvasRect = RectTransform.Of(ScreenHelper.Inst.RootCanvas!);

    /// <summary>Has the item objects created and lays them out. Pass <see cref="InitialCount"/> to get a full ring however short the data is.</summary>
    public abstract void Init(int idx);

    /// <summary>Starts again, after the script has destroyed the item objects.</summary>
    public abstract void ReInit(int idx);

    /// <summary>Fills every slot again at the current scroll position. Call it after the data has changed.</summary>
    public abstract void LayoutRefresh();

    /// <summary>Places and reports the items that have come into view.</summary>
    public abstract void ScrollWrapper();

    /// <summary>The first line in view and the one after the last.</summary>
    public abstract void GetStartEndIndex(float childSize, float startPadding, out int startIndex, out int endIndex);

    /// <summary>The length that so many lines take, padding included.</summary>
    public abstract float ContentSize(int axis, int itemsCnt);

    public virtual void LayoutReset(bool resetPos) { }

    public virtual void UpdateItem(RectTransform item, int index, int realIndex)
    {
        if (!Inited || Children.Count < InitialCount) return;
        if (!keys.TryGetValue(item, out var key)) keys[item] = key = $"({item.WorldObject.GetHashCode()})";
        OnUpdateItem?.Invoke(key, index, realIndex);
    }

    public virtual void InitGo(int index) => InitGoFunc?.Invoke(index);

    /// <summary>The range in view when it was last computed.</summary>
    public int[] GetShowItemIndexRange() => [startItemIdx, endItemIdx];

    /// <summary>Whether a line is at least partly in view.</summary>
    public bool ItemVisible(int idx)
    {
        GetStartEndIndex(CellSize[ScrollAxis], LeadingPadding(ScrollAxis), out var start, out var end);
        return start <= idx && idx < end;
    }

    /// <summary>Scrolls smoothly until a line is in view.</summary>
    /// <param name="maxCnt">The number of lines.</param>
    /// <param name="moveIfInView">False leaves the list alone when the line already starts within the view.</param>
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
