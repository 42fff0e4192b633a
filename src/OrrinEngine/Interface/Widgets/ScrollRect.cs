namespace OrrinEngine;

/// <summary>A scrollable view of larger content. Drags, the wheel and scroll bars move it.</summary>
/// <remarks>Its late step comes after all others, so it reports moves of the content made by code in the same frame.</remarks>
[ExecutionOrder(StepOrder.Scroll)]
public class ScrollRect : SceneBehaviour, IDragPrepareHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    [Stored] Scrollbar? horizontalScrollbar;
    [Stored] Scrollbar? verticalScrollbar;
    Vector2 pointerStart;
    Vector2 contentStart;
    Vector2 velocity;
    bool isDragging;
    (Vector2 Position, Rect View, Rect Content) reported;

    /// <summary>The part that is scrolled.</summary>
    [Stored] public RectTransform? Content { get; set; }

    /// <summary>The visible area; by default the scroll view's own rectangle.</summary>
    [Stored] public RectTransform? Viewport { get; set; }

    [Stored] public bool Horizontal { get; set; } = true;

    [Stored] public bool Vertical { get; set; } = true;

    [Stored] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>Approximate seconds for the content to spring back.</summary>
    [Stored] public float Elasticity { get; set; } = 0.1f;

    /// <summary>The content keeps moving after a drag and slows down.</summary>
    [Stored] public bool Inertia { get; set; } = true;

    /// <summary>The share of the speed that remains after each second of sliding.</summary>
    [Stored] public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Units that the content moves for each notch of the wheel.</summary>
    [Stored] public float ScrollSensitivity { get; set; } = 60;

    public Scrollbar? HorizontalScrollbar
    {
        get => horizontalScrollbar.OrNull();
        set => Replace(ref horizontalScrollbar, value, SetHorizontal);
    }

    public Scrollbar? VerticalScrollbar
    {
        get => verticalScrollbar.OrNull();
        set => Replace(ref verticalScrollbar, value, SetVertical);
    }

    /// <summary>Hides scroll bars while all of the content is visible.</summary>
    [Stored] public bool HideIdleScrollbars { get; set; } = true;

    /// <summary>Raised with the normalised position when the content was moved or resized, by the player or by code.</summary>
    [Stored] public UiEvent<Vector2> OnValueChanged { get; set; } = new();

    /// <summary>Scrolling speed in units per second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>
    /// Scroll position: 0 is the left or lower end, 1 the right or upper one. Values outside this range occur while the content is pulled beyond an
    /// end.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalNormalizedPosition, VerticalNormalizedPosition);
        set => (HorizontalNormalizedPosition, VerticalNormalizedPosition) = (value.X, value.Y);
    }

    public float HorizontalNormalizedPosition { get => GetNormalized(0); set => SetNormalized(0, value); }

    public float VerticalNormalizedPosition { get => GetNormalized(1); set => SetNormalized(1, value); }

    /// <summary>The visible area.</summary>
    public RectTransform ViewRect => Viewport.OrNull() ?? RectTransform.Of(this);

    public void StopMovement() => velocity = default;

    /// <summary>Scrolls just far enough to make a part of the content visible.</summary>
    public void Reveal(RectTransform part)
    {
        if (!Content.Exists() || !part.IsChildOf(Content)) return;
        var view = ViewRect.Rect;
        var box = BoxOf(part);
        var way = Vector2.Max(view.Min - box.Min, default) + Vector2.Min(view.Max - box.Max, default);
        StopMovement();
        MoveTo(Content.AnchoredPosition + way);
    }

    public virtual void OnDragPrepared(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) StopMovement();
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left || !IsOn || !Content.Exists()) return;
        isDragging = ViewRect.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out pointerStart);
        contentStart = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragging || pointer.Button != MouseButton.Left || !Content.Exists()) return;
        if (!ViewRect.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point)) return;
        var position = contentStart + point - pointerStart;
        var excess = WayBack(position - Content.AnchoredPosition);
        position += excess;
        if (Movement == ScrollMovement.Elastic) position -= Stretch(excess, ViewRect.Rect.Size);
        MoveTo(position);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left) isDragging = false;
    }

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (!IsOn || !Content.Exists()) return;
        var way = new Vector2(pointer.Scroll.X, -pointer.Scroll.Y) * ScrollSensitivity;
        if (Horizontal && !Vertical && way.X == 0) way = new Vector2(way.Y, 0);
        StopMovement();
        MoveTo(Content.AnchoredPosition + way + WayBack(way));
    }

    protected internal override void OnEnabled()
    {
        Listen(horizontalScrollbar, SetHorizontal);
        Listen(verticalScrollbar, SetVertical);
    }

    protected internal override void OnDisabled()
    {
        StopListening(horizontalScrollbar, SetHorizontal);
        StopListening(verticalScrollbar, SetVertical);
        isDragging = false;
        StopMovement();
    }

    protected internal override void OnLateUpdate()
    {
        if (!Content.Exists()) return;
        var delta = Time.UnscaledDelta;
        if (isDragging && Inertia)
            velocity = Vector2.Lerp(velocity, (Content.AnchoredPosition - reported.Position) / Math.Max(delta, 1e-5f), Math.Min(1, delta * 10));
        else if (!isDragging)
            Slide(delta);

        Report();
    }

    /// <summary>Moves the content along the axes that can scroll.</summary>
    protected virtual void MoveTo(Vector2 position)
    {
        var current = Content!.AnchoredPosition;
        if (!Horizontal) position.X = current.X;
        if (!Vertical) position.Y = current.Y;
        if (position != current) Content.AnchoredPosition = position;
    }

    void Replace(ref Scrollbar? bar, Scrollbar? next, Action<float> listener)
    {
        StopListening(bar, listener);
        bar = next;
        if (IsOn) Listen(next, listener);
        reported = default; // the new bar has to be told where the content is
    }

    static void Listen(Scrollbar? bar, Action<float> listener)
    {
        if (bar.Exists()) bar.OnValueChanged.AddListener(listener);
    }

    static void StopListening(Scrollbar? bar, Action<float> listener)
    {
        if (bar.Exists()) bar.OnValueChanged.RemoveListener(listener);
    }

    void SetHorizontal(float value) => HorizontalNormalizedPosition = value;

    void SetVertical(float value) => VerticalNormalizedPosition = value;

    /// <summary>Lets the content slide on, or back when it has gone too far.</summary>
    void Slide(float delta)
    {
        var excess = WayBack(default);
        if (excess == default && velocity == default) return;
        var current = Content!.AnchoredPosition;
        var position = current;
        for (var axis = 0; axis < 2; axis++)
        {
            if (Movement == ScrollMovement.Elastic && excess[axis] != 0)
            {
                var speed = velocity[axis];
                position[axis] = Mathx.SmoothDamp(current[axis], current[axis] + excess[axis], ref speed, Elasticity, delta);
                velocity[axis] = speed;
            }
            else
            {
                velocity[axis] = Inertia ? velocity[axis] * MathF.Pow(DecelerationRate, delta) : 0;
                position[axis] += velocity[axis] * delta;
            }

            if (MathF.Abs(velocity[axis]) < 1) velocity[axis] = 0;
        }

        if (Movement == ScrollMovement.Clamped) position += WayBack(position - current);
        MoveTo(position);
    }

    void Report()
    {
        var now = (Content!.AnchoredPosition, ViewRect.Rect, ContentBox());
        if (now == reported) return;
        reported = now;
        ShowOn(horizontalScrollbar, 0, Horizontal);
        ShowOn(verticalScrollbar, 1, Vertical);
        OnValueChanged.Raise(NormalizedPosition);
    }

    void ShowOn(Scrollbar? bar, int axis, bool scrolls)
    {
        if (!bar.Exists()) return;
        var hidden = HiddenLength(axis);
        if (HideIdleScrollbars) bar.WorldObject.SetActive(scrolls && hidden > 0.5f);
        var length = ViewRect.Rect.Size[axis];
        var position = GetNormalized(axis);
        var pulled = Math.Max(0, Math.Max(-position, position - 1)) * Math.Max(hidden, 0); // the handle gives way at an end
        bar.Size = length <= 0 ? 1 : (length - pulled) / Math.Max(length, length + hidden);
        bar.SetWithoutNotify(position);
    }

    float GetNormalized(int axis)
    {
        if (!Content.Exists()) return 0;
        var before = ViewRect.Rect.Min[axis] - ContentBox().Min[axis];
        var hidden = HiddenLength(axis);
        if (hidden <= 0.001f) return before > 0 ? 1 : 0;
        return before / hidden;
    }

    void SetNormalized(int axis, float value)
    {
        if (!Content.Exists()) return;
        LayoutRebuilder.RebuildIfPending(Content);
        var position = Content.AnchoredPosition;
        var way = ViewRect.Rect.Min[axis] - value * HiddenLength(axis) - ContentBox().Min[axis];
        if (MathF.Abs(way) < 0.01f) return;
        position[axis] += way;
        velocity[axis] = 0;
        Content.AnchoredPosition = position;
    }

    float HiddenLength(int axis) => ContentBox().Size[axis] - ViewRect.Rect.Size[axis];

    /// <summary>How far the content has to go back to fill the view again, once it has moved by some way.</summary>
    Vector2 WayBack(Vector2 way)
    {
        if (Movement == ScrollMovement.Unrestricted) return default;
        var view = ViewRect.Rect;
        var content = ContentBox();
        var back = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? !Horizontal : !Vertical) continue;
            var low = view.Min[axis] - content.Min[axis] - way[axis];
            var high = view.Max[axis] - content.Max[axis] - way[axis];
            back[axis] = low < -0.001f ? low : high > 0.001f ? high : 0;
        }

        return back;
    }

    /// <summary>The content as the view sees it. One that is too small counts as filling the view, with its pivot as its fixed point.</summary>
    Rect ContentBox()
    {
        var box = BoxOf(Content!);
        var missing = Vector2.Max(ViewRect.Rect.Size - box.Size, default);
        return new Rect(box.Min - missing * Content!.Pivot, box.Size + missing);
    }

    /// <summary>A part in the view's space, reckoned through the tree: in the world it would tremble with a moving canvas.</summary>
    Rect BoxOf(RectTransform part)
    {
        var toView = part.MatrixTo(ViewRect);
        var rect = part.Rect;
        var first = Vector2.Transform(rect.Min, toView);
        var (min, max) = (first, first);
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(rect.Max.X, rect.Min.Y), rect.Max, new(rect.Min.X, rect.Max.Y)])
        {
            var local = Vector2.Transform(corner, toView);
            min = Vector2.Min(min, local);
            max = Vector2.Max(max, local);
        }

        return new Rect(min, max - min);
    }

    /// <summary>How much of a pull beyond the end is seen: ever less, and never more than the view's own length.</summary>
    static Vector2 Stretch(Vector2 excess, Vector2 length)
    {
        var pull = Vector2.Abs(excess);
        var seen = (Vector2.One - Vector2.One / (pull * 0.55f / Vector2.Max(length, Vector2.One) + Vector2.One)) * length;
        return new Vector2(MathF.CopySign(seen.X, excess.X), MathF.CopySign(seen.Y, excess.Y));
    }
}
