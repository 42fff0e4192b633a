namespace UIBinding;

/// <summary>Shows a long list with a few recycled item views in a scroll view's content.</summary>
/// <remarks>The content's pivot is where the list starts, and the viewport's pivot is its centre.</remarks>
public abstract class LoopItemWrapper : SceneBehaviour
{
    public const int MinIndex = 0;

    /// <param name="index">The place of the view's row among the rows of the pool, counted in views.</param>
    /// <param name="realIndex">The item that the view is to show.</param>
    public delegate void OnInitializeItem(ItemModelView modelView, int index, int realIndex);

    [Stored] public WorldObject? Template;

    /// <summary>The scroll view; by default the nearest one.</summary>
    [Stored] public ScrollRect? ScrollRect;

    /// <summary>The number of views. It has to fill the viewport and two more rows.</summary>
    [Stored] public int InitialCount = 8;

    [Stored] public int Columns = 1;
    [Stored] public Vector2 ItemSize = new(20, 20);

    /// <summary>Gap between rows.</summary>
    [Stored] public float Spacing;

    /// <summary>The number of items.</summary>
    [Stored] public int MaxIndex;

    public OnInitializeItem? onInitializeItem;
    public readonly Dictionary<Transform, ItemModelView> ItemContextMaps = [];

    protected readonly List<Transform> Children = [];
    protected bool Inited;

    /// <summary>The item that each child shows.</summary>
    private protected readonly List<int> childrenRealIndices = [];

    public bool IsHorizontal => !ScrollRect.Exists() || ScrollRect.Horizontal;

    public RectTransform? Content { get; set; }

    public RectTransform? Viewport { get; set; }

    /// <summary>Half the length of all views together.</summary>
    public float Extents { get; set; }

    /// <summary>The viewport's centre in the content's local space.</summary>
    public Vector3 CenterofViewport => Content!.InverseTransformPoint(Viewport!.Position);

    public string PrefixName => field ??= Template.Exists() ? $"{Template.Name}_" : "temp_";

    private protected int Axis => IsHorizontal ? 0 : 1;

    /// <summary>1 if later items lie to the right, -1 if they lie below.</summary>
    private protected int Direction => IsHorizontal ? 1 : -1;

    /// <summary>Creates the views, if they don't exist.</summary>
    public void Init()
    {
        if (Inited) return;
        while (Children.Count < InitialCount) AddChild();
        childrenRealIndices.Clear();
        childrenRealIndices.AddRange(Enumerable.Range(0, Children.Count));
        ResetChildPositions();
        Inited = true;
    }

    /// <summary>Resizes the content for a number of items and scrolls to the first one.</summary>
    public void SetMaxIndex(int max)
    {
        MaxIndex = max;
        if (!Content.Exists()) return;
        var size = ItemSize * Columns;
        size[Axis] = LengthOf(max);
        Content.SizeDelta = size;
        ReInit();
    }

    public void ReInit()
    {
        if (!ScrollRect.Exists()) return;
        ScrollRect.StopMovement();
        Inited = false;
        Init();
        ScrollRect.NormalizedPosition = IsHorizontal ? new(0, 0.5f) : new(0.5f, 1);
    }

    public void ResetChildPositions()
    {
        for (var child = 0; child < Children.Count; child++) Place(child, child, child - child % Columns);
    }

    /// <summary>The view that currently shows an item; null if there is none.</summary>
    public ItemModelView? GetModeView(int position) =>
        childrenRealIndices.IndexOf(position) is >= 0 and var child ? ItemContextMaps[Children[child]] : null;

    public void OnValueChanged(Vector2 value) => WrapContent();

    /// <summary>Moves views that have left the viewport to the other end. A <see cref="MaxIndex"/> of 0 means no limit.</summary>
    public virtual void WrapContent()
    {
        var centre = CenterofViewport[Axis];
        for (var child = 0; child < Children.Count; child++)
        {
            var distance = (Children[child].LocalPosition[Axis] - centre) * Direction;
            if (MathF.Abs(distance) <= Extents + ItemSize[Axis] / 2) continue;
            var item = childrenRealIndices[child] - Math.Sign(distance) * InitialCount;
            if (MaxIndex == 0 || item >= MinIndex && item < MaxIndex) Place(child, item, child - child % Columns);
        }
    }

    public void UpdateItem(Transform item, int index, int realIndex) => onInitializeItem?.Invoke(ItemContextMaps[item], index, realIndex);

    /// <summary>Adjusts a list that has grown or shrunk while it is shown.</summary>
    internal virtual void Refit(int count) => SetMaxIndex(count);

    protected override void OnValidate() => (MaxIndex, Columns) = (Math.Max(0, MaxIndex), Math.Max(1, Columns));

    protected override void OnCreated()
    {
        if (!ScrollRect.Exists()) ScrollRect = GetComponentInParent<ScrollRect>(includeInactive: true);
        if (!ScrollRect.Exists()) return;
        Content = ScrollRect.Content;
        Viewport = ScrollRect.ViewRect;
        Extents = LengthOf(InitialCount) / 2;
        ScrollRect.OnValueChanged.AddListener(OnValueChanged);
        SetMaxIndex(MaxIndex);
    }

    protected override void OnDestroyed()
    {
        if (ScrollRect.Exists()) ScrollRect.OnValueChanged.RemoveListener(OnValueChanged);
    }

    /// <summary>Puts a child where an item belongs, and has it show that item.</summary>
    private protected void Place(int child, int item, int index)
    {
        var row = (int)Math.Floor((double)item / Columns);
        var position = new Vector3(ItemSize * (item - row * Columns), 0);
        position[Axis] = Direction * ((row + 0.5f) * ItemSize[Axis] + row * Spacing);
        Children[child].LocalPosition = position;
        childrenRealIndices[child] = item;
        UpdateItem(Children[child], index, item);
    }

    float LengthOf(int items) => (items + Columns - 1) / Columns * (ItemSize[Axis] + Spacing) - Spacing;

    void AddChild()
    {
        Template.OrNull()?.GetOrAddComponent<ItemModelView>(); // before the copy's bindings look for their model view
        var copy = Template.Exists() ? Engine.Instantiate(Template, Transform) : new WorldObject(parent: Transform);
        (copy.Name, copy.Transform.LocalScale) = ($"{PrefixName}{Children.Count}", Vector3.One);
        ItemContextMaps[copy.Transform] = copy.GetOrAddComponent<ItemModelView>();
        Children.Add(copy.Transform);
    }
}
