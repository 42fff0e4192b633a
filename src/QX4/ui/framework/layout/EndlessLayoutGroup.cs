using UIBinding;
using Zarn;

/// <summary>
/// An endless strip of equal cells in a scroll view, such as an altitude scale. A few copies of a template are recycled for the visible cells. Cell 0
/// is at the strip's beginning.
/// </summary>
public class EndlessLayoutGroup : LayoutGroup
{
    /// <summary>A distance that is out of sight on any canvas.</summary>
    const float FarAway = 10000;

    [Stored] public ScrollRect? scrollRect;
    [Stored] public RectTransform? viewport;
    [Stored] public RectTransform? content;

    /// <summary>The template of the cells, which also determines their size.</summary>
    [Stored] public RectTransform? template;

    [Stored] public Vector2 cellSize;

    /// <summary>Gap between cells, to the right and downwards.</summary>
    [Stored] public Vector2 spacing;

    /// <summary>Called whenever the strip has moved.</summary>
    public EndlessUpdateItems? endlessUpdateItems;

    /// <summary>The number of copies.</summary>
    public int initCnt;

    public Dictionary<RectTransform, ItemModelView?> itemContextMaps = [];

    /// <summary>The model of each copy, created by <see cref="InitItemContext{T}"/>.</summary>
    public List<ItemContext> itemContexts = [];

    readonly Dictionary<int, int> flagDic = [];

    /// <summary>The axis of the strip: 0 for horizontal, 1 for vertical.</summary>
    public int Axis => IsHorizontal ? 0 : 1;

    public float ViewLength => Math.Max(0, viewport!.Rect.Size[Axis]);

    /// <summary>The viewport's upper left corner in the content's space, despite the name.</summary>
    public Vector2 CenterOfViewport
    {
        get
        {
            var corner = content!.LocalPosition;
            return -new Vector2(corner.X, corner.Y) / new Vector2(content.LocalScale.X, content.LocalScale.Y);
        }
    }

    public float UnitLength => MathF.Abs(cellSize[Axis] + spacing[Axis]);

    bool IsHorizontal => scrollRect!.Horizontal;

    public void SetScrollDistance(float dis)
    {
        var position = content!.AnchoredPosition;
        position[Axis] = dis;
        if (position != content.AnchoredPosition) content.AnchoredPosition = position;
    }

    public void InitItemContext<T>() where T : ItemContext, new()
    {
        for (var i = 0; i < initCnt; i++) itemContexts.Add(new T());
    }

    public override void CalculateVerticalLayout() { }

    public override void SetHorizontalLayout() { }

    public override void SetVerticalLayout() { }

    protected override void OnCreated()
    {
        if (!content.Exists()) content = RectTransform;
        if (!viewport.Exists()) viewport = (RectTransform)Transform.Parent!;
        if (!scrollRect.Exists()) scrollRect = viewport.Parent.OrNull()?.GetComponent<ScrollRect>();
        if (!scrollRect.Exists()) throw new InvalidOperationException($"{Name} lies in no scroll view.");

        scrollRect.Movement = ScrollMovement.Unrestricted; // there is no end to spring back from
        ScrollRectExtend.AnchorAtStart(content, viewport, IsHorizontal);
        CalcBestFitInitCnt();
    }

    protected override void OnStart()
    {
        if (!scrollRect.Exists()) return;
        scrollRect.OnValueChanged.AddListener(OnValueChanged);
        InitItem();
    }

    protected override void OnDestroyed()
    {
        if (scrollRect.Exists()) scrollRect.OnValueChanged.RemoveListener(OnValueChanged);
    }

    void CalcBestFitInitCnt()
    {
        if (!template.Exists()) return;
        cellSize = template.SizeDelta;
        if (UnitLength > 0) initCnt = (int)(ViewLength / UnitLength) + 1;
    }

    void InitItem()
    {
        CalculateHorizontalLayout();
        if (Children.Count < initCnt) InitChildGo();
        CalculateHorizontalLayout();
        SetChildrenAlongAxis(0);
        SetChildrenAlongAxis(1);
    }

    void InitChildGo()
    {
        for (var i = 0; i < initCnt; i++)
        {
            var copy = Engine.Instantiate(template!, RectTransform);
            copy.WorldObject.SetActive(true);
            itemContextMaps[copy] = copy.GetComponent<ItemModelView>();
        }
    }

    void OnValueChanged(Vector2 position) => SetChildrenAlongAxis(Axis);

    void SetChildrenAlongAxis(int axis)
    {
        if (initCnt == 0 || Children.Count == 0) return;
        if (axis != Axis)
        {
            foreach (var child in Children) child.Place(axis, 0, cellSize[axis]);
            return;
        }

        flagDic.Clear();
        var before = axis == 0 ? Padding.Left : Padding.Top;
        var unit = cellSize[axis] + spacing[axis];
        var (start, end) = GetStartEndIndex(before, unit);
        for (var i = start; i < end; i++)
        {
            var slot = (i % initCnt + initCnt) % initCnt;
            if (slot >= Children.Count) continue;
            flagDic[slot] = i;
            Children[slot].Place(axis, before + unit * i, cellSize[axis]);
        }

        for (var slot = 0; slot < Math.Min(initCnt, Children.Count); slot++)
        {
            if (flagDic.TryGetValue(slot, out var index)) Children[slot].Name = Figures.Of(index);
            else ThrowFarAway(Children[slot]);
        }

        endlessUpdateItems?.Invoke(Children, flagDic);
    }

    /// <summary>The first cell in sight and the one after the last.</summary>
    (int Start, int End) GetStartEndIndex(float before, float unit)
    {
        var corner = CenterOfViewport;
        var offset = (IsHorizontal ? corner.X : -corner.Y) - before;
        return ((int)MathF.Floor(offset / unit), (int)MathF.Ceiling((offset + ViewLength) / unit));
    }

    void ThrowFarAway(RectTransform copy)
    {
        var place = copy.LocalPosition;
        place[Axis] = IsHorizontal ? -FarAway : FarAway;
        copy.LocalPosition = place;
    }
}
