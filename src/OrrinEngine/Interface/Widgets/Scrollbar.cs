namespace OrrinEngine;

/// <summary>A scroll bar: shows which part of the content is visible, and can be dragged.</summary>
public class Scrollbar : Selectable, IDragPrepareHandler, IDragHandler
{
    const float KeyStep = 0.1f;

    /// <summary>The share of the track that the handle keeps in a long list, so that it can be seen and grabbed.</summary>
    const float ShortestHandle = 0.06f;

    [Stored] RectTransform? handleRect;
    [Stored] SlideDirection direction;
    [Stored] float value;
    [Stored] float size = 0.2f;
    [Stored] int numberOfSteps;
    float grip; // where on the handle it was taken, as a share of the track

    public Scrollbar() => Navigable = false; // the view follows the selection

    [Stored] public UiEvent<float> OnValueChanged { get; set; } = new();

    /// <summary>The handle. It moves within its parent, and <see cref="Size"/> sets its length.</summary>
    public RectTransform? HandleRect { get => handleRect; set => Change(ref handleRect, value); }

    public SlideDirection Direction
    {
        get => direction;
        set
        {
            SlideTrack.Turn(handleRect, direction, value);
            Change(ref direction, value);
        }
    }

    /// <summary>Position from 0 to 1. A change raises the event.</summary>
    public float Value
    {
        get => numberOfSteps > 1 ? MathF.Round(value * (numberOfSteps - 1)) / (numberOfSteps - 1) : value;
        set => Set(value, notify: true);
    }

    /// <summary>The handle's length as a share of the track.</summary>
    public float Size { get => size; set => Change(ref size, Math.Clamp(value, 0, 1)); }

    /// <summary>Number of positions at which the handle can rest; below 2, it can rest anywhere.</summary>
    public int NumberOfSteps { get => numberOfSteps; set => Change(ref numberOfSteps, value); }

    float HandleLength => Math.Max(size, ShortestHandle);

    public void SetWithoutNotify(float value) => Set(value, notify: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!Takes(pointer) || ShareAt(pointer) is not { } share) return;
        var start = Value * (1 - HandleLength);
        grip = share - start;
        if (grip >= 0 && grip <= HandleLength) return;
        grip = HandleLength / 2;
        Drag(share);
    }

    public virtual void OnDragPrepared(PointerEvent pointer) => pointer.UseDragThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (Takes(pointer) && ShareAt(pointer) is { } share) Drag(share);
    }

    public override void OnMove(MoveDirection key)
    {
        var step = SlideTrack.StepOf(direction, key);
        if (step == 0 || !IsInteractable())
            base.OnMove(key);
        else
            Value = Value + step * (numberOfSteps > 1 ? 1f / (numberOfSteps - 1) : KeyStep);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    protected virtual void ShowValue()
    {
        if (!handleRect.Exists()) return;
        var start = Value * (1 - HandleLength);
        SlideTrack.Span(handleRect, direction, start, start + HandleLength);
    }

    void Drag(float share)
    {
        if (size < 1) Value = (share - grip) / (1 - HandleLength);
    }

    void Set(float next, bool notify)
    {
        var before = Value;
        value = Math.Clamp(next, 0, 1);
        if (Value == before) return;
        ShowValue();
        if (notify) OnValueChanged.Raise(Value);
    }

    void Change<T>(ref T field, T next)
    {
        if (EqualityComparer<T>.Default.Equals(field, next)) return;
        field = next;
        if (IsOn) ShowValue();
    }

    bool Takes(PointerEvent pointer) => pointer.Button == MouseButton.Left && IsOn && IsInteractable();

    float? ShareAt(PointerEvent pointer) =>
        handleRect.Exists() && handleRect.Parent is RectTransform track ? SlideTrack.ShareAt(track, direction, pointer) : null;
}
