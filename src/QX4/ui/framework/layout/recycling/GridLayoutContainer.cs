namespace ZarnGUI;

/// <summary>A recycling list or grid. A line always uses the same item objects: those of line number modulo <see cref="LoopItemContainer.InitLine"/>.</summary>
/// <remarks>While the game plays it ignores the layout system's passes and lays out only when it is told to, or scrolled.</remarks>
public partial class GridLayoutContainer : LoopItemContainer
{
    /// <summary>The distance outside the content at which unused item objects wait. Deactivating them would renumber the slots.</summary>
    const float FarAway = 10000;

    /// <summary>The number of items for which object names are made in advance, so that scrolling allocates nothing.</summary>
    const int MostPreparedNames = 20000;

    readonly List<string> names = [];

    public override RectTransform? Content { get; set; }

    public override RectTransform? Viewport { get; set; }

    public override GetItemsCountDel? GetItemsCount { get; set; }

    public override int InitialCount { get => m_InitialCount; set => m_InitialCount = value; }

    public override int ItemsCount => Host.IsPlaying ? GetItemsCount?.Invoke() ?? 0 : Children.Count;

    public override bool IsHorizontal => !ScrollRect.Exists() || ScrollRect.Horizontal;

    public override Vector3 CenterofViewport
    {
        get
        {
            if (!Content.Exists() || !Viewport.Exists()) return default;

            // The way through world space loses precision in long lists.
            var corner = Content.Parent == Viewport ? -Content.LocalPosition / Content.LocalScale : Content.InverseTransformPoint(Viewport.Position);
            return corner - new Vector3(viewPortOffset, 0);
        }
    }

    /// <summary>The item objects in the order of their slots.</summary>
    public List<RectTransform> RectChildren => Children;

    public override void Init(int idx)
    {
        if (Inited || !Host.IsPlaying) return;
        if (InitLine == 0 && Template.Exists()) CalcBestFitInitCnt();
        var count = Math.Min(Math.Max(ItemsCount, idx), InitialCount);
        for (var i = 0; i < count; i++) InitGo(i);
        Inited = true;
        LayoutRefresh();
    }

    public override void ReInit(int idx)
    {
        itemRealIndex.Clear();
        Inited = false;
        Init(idx);
    }

    /// <summary>Creates the item objects for one more line.</summary>
    public void AddItem()
    {
        if (InitLine == 0) RefreshData();
        var before = Children.Count;
        for (var i = 1; i <= ConstraintCount; i++) InitGo(before + i);
    }

    /// <summary>Recomputes the number of item objects for the current viewport, updates the layout and scrolls to the start.</summary>
    public void RefreshData()
    {
        SizeRing();
        LayoutReset(resetPos: true);
    }

    public override void LayoutRefresh()
    {
        ResetItemActive();
        LayoutReset(resetPos: false);
    }

    /// <summary>Does nothing in the running game. For editors.</summary>
    public void ClearAllItem()
    {
        if (Host.IsPlaying) return;
        for (var i = Transform.ChildCount - 1; i >= 0; i--) Engine.DestroyNow(Transform.Child(i).WorldObject);
    }

    public override void LayoutReset(bool resetPos)
    {
        if (!ScrollRect.Exists() || !Template.Exists()) return;
        if (InitLine == 0) CalcBestFitInitCnt();
        ScrollRect.StopMovement();
        base.CalculateHorizontalLayout();
        for (int i = names.Count, count = Math.Min(ItemsCount, MostPreparedNames); i < count; i++) names.Add(PrefixName + i);

        CalcAlongAxis(0);
        CalcAlongAxis(1);
        SetChildrenAlongAxis(0);
        SetChildrenAlongAxis(1);
        if (resetPos) ScrollToStart();
    }

    public override void ScrollWrapper()
    {
        if (!Host.IsPlaying || !Template.Exists() || InitLine <= 0) return;
        var cells = ComputeCells(ScrollAxis);
        GetStartEndIndex(cells.Size, cells.Start, out var first, out var end);
        DealStartAndEndIndex(ref first, ref end);
        end = Math.Min(end, first + InitLine * ConstraintCount);
        for (var item = first; item < end; item++)
        {
            var slot = SlotOf(item);
            if (slot < Children.Count && Children[slot].Exists() && ItemIn(slot) != item) Show(item, first, cells);
        }
    }

    public override void GetStartEndIndex(float childSize, float startPadding, out int startIndex, out int endIndex)
    {
        startIndex = endIndex = 0;
        var step = m_Spacing[ScrollAxis] + childSize;
        if (step <= 0) return;

        var scrolled = (IsHorizontal ? CenterofViewport.X : -CenterofViewport.Y) - startPadding;
        startIndex = Math.Max(0, (int)MathF.Floor(scrolled / step));
        endIndex = Math.Min((int)MathF.Ceiling((ViewLength + scrolled) / step), LineCount);
        startItemIdx = startIndex * step + childSize <= scrolled ? startIndex + 1 : startIndex;
        endItemIdx = Math.Max(ConstraintCount * (endIndex - 1), startIndex);
    }

    /// <summary>Converts a range of lines to a range of items.</summary>
    public void DealStartAndEndIndex(ref int startIndex, ref int endIndex) =>
        (startIndex, endIndex) = (startIndex * ConstraintCount, Math.Min(endIndex * ConstraintCount, ItemsCount));

    public override void CalculateHorizontalLayout()
    {
        if (!IsAuthoring) return;
        if (InitialCount == 0) CalcBestFitInitCnt();
        base.CalculateHorizontalLayout();
        CalcAlongAxis(0);
    }

    public override void CalculateVerticalLayout()
    {
        if (IsAuthoring) CalcAlongAxis(1);
    }

    public override void SetHorizontalLayout()
    {
        if (IsAuthoring) SetChildrenAlongAxis(0);
    }

    public override void SetVerticalLayout()
    {
        if (IsAuthoring) SetChildrenAlongAxis(1);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Template.Exists()) CalcBestFitInitCnt();
        else Log.Warning("Teamplate is null", this);
        if (ScrollRect.Exists()) ScrollToStart();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GetItemsCount = null;
    }

    bool IsAuthoring => !Host.IsPlaying && Template.Exists();

    int LineCount => (ItemsCount + ConstraintCount - 1) / ConstraintCount;

    int SlotOf(int item) => item % (InitLine * ConstraintCount);

    int ItemIn(int slot) => slot < itemRealIndex.Count ? itemRealIndex[slot] : -1;

    void ScrollToStart() => ScrollRect!.NormalizedPosition = IsHorizontal ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);

    /// <summary>On the scroll axis, binds every slot to the lines from the first one in view. Across it, puts every slot into its column.</summary>
    void SetChildrenAlongAxis(int axis)
    {
        var cells = ComputeCells(axis);
        if (axis != ScrollAxis)
        {
            for (var slot = 0; slot < Children.Count; slot++) Put(Children[slot], axis, slot % ConstraintCount, cells);
            return;
        }

        GetStartEndIndex(cells.Size, cells.Start, out var firstLine, out _);
        var first = firstLine * ConstraintCount;
        var count = ItemsCount;
        var ring = InitLine * ConstraintCount;
        for (var item = first; item < first + ring; item++)
        {
            var slot = SlotOf(item);
            if (slot >= Children.Count) continue;
            if (item < count) Show(item, first, cells);
            else if (ItemIn(slot) < 0 || ItemIn(slot) >= count || SlotOf(ItemIn(slot)) != slot) ThrowAway(Children[slot]);
        }

        for (var slot = ring; slot < Children.Count; slot++) ThrowAway(Children[slot]);
    }

    /// <summary>Moves an item's object to its line and tells the script. A failing script does not stop the pass.</summary>
    void Show(int item, int firstItem, Cells cells)
    {
        var (slot, column) = (SlotOf(item), item % ConstraintCount);
        var view = Children[slot];
        Put(view, ScrollAxis, item / ConstraintCount, cells);
        if (!Host.IsPlaying) return;

        var offset = item - column - firstItem;
        try
        {
            view.Name = item < names.Count ? names[item] : PrefixName + item;
            itemRealIndex[slot] = item;
            UpdateItem(view, offset, item);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            Log.Error($"realIndex:{item}");
            Log.Error($"i:{offset}");
            Log.Error($"j:{column}");
            Log.Error($"itemRealIndex.Count:{itemRealIndex.Count}");
        }
    }

    void Put(RectTransform view, int axis, int cell, Cells cells)
    {
        var start = cells.Start + (cells.Size + m_Spacing[axis]) * cell;
        if (Controls(axis)) view.Place(axis, start, cells.Size);
        else Place(view, axis, start + cells.Offset);
    }

    void ResetItemActive()
    {
        for (var slot = ItemsCount; slot < Children.Count; slot++) ThrowAway(Children[slot]);
    }

    void ThrowAway(RectTransform view)
    {
        if (view.Exists()) view.LocalPosition = IsHorizontal ? view.LocalPosition with { X = -FarAway } : view.LocalPosition with { Y = FarAway };
    }
}
