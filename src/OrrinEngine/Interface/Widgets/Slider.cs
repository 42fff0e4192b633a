namespace OrrinEngine;

/// <summary>A slider: the player chooses a number by dragging a handle.</summary>
public class Slider : Selectable, IDragPrepareHandler, IDragHandler
{
    /// <summary>Share of the range that a key press moves.</summary>
    const float KeyStep = 0.05f;

    [Stored] RectTransform? fillRect;
    [Stored] RectTransform? handleRect;
    [Stored] SlideDirection direction;
    [Stored] float minValue;
    [Stored] float maxValue = 1;
    [Stored] bool wholeNumbers;
    [Stored] float value;
    float grip; // how far from the handle's middle it was taken, as a share of the track

    [Stored] public UiEvent<float> OnValueChanged { get; set; } = new();

    /// <summary>The filled part of the track, from its start to the handle.</summary>
    public RectTransform? FillRect { get => fillRect; set => Change(ref fillRect, value); }

    /// <summary>The handle. It moves within its parent.</summary>
    public RectTransform? HandleRect { get => handleRect; set => Change(ref handleRect, value); }

    public SlideDirection Direction
    {
        get => direction;
        set
        {
            SlideTrack.Turn(fillRect, direction, value);
            SlideTrack.Turn(handleRect, direction, value);
            Change(ref direction, value);
        }
    }

    public float MinValue { get => minValue; set => Change(ref minValue, value); }

    public float MaxValue { get => maxValue; set => Change(ref maxValue, value); }

    public bool WholeNumbers { get => wholeNumbers; set => Change(ref wholeNumbers, value); }

    /// <summary>The chosen number, limited to the range. A change raises the event.</summary>
    public virtual float Value
    {
        get => value;
        set => Set(value, notify: true);
    }

    /// <summary>The value as a share of its range.</summary>
    public float NormalizedValue
    {
        get => maxValue == minValue ? 0 : Math.Clamp((value - minValue) / (maxValue - minValue), 0, 1);
        set => Value = minValue + (maxValue - minValue) * value;
    }

    public void SetWithoutNotify(float value) => Set(value, notify: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!Takes(pointer) || ShareAt(pointer) is not { } share) return;
        grip = 0;
        if (handleRect.Exists() && handleRect.ContainsScreenPoint(pointer.Position, pointer.PressCamera))
            grip = share - NormalizedValue;
        else
            NormalizedValue = share;
    }

    public virtual void OnDragPrepared(PointerEvent pointer) => pointer.UseDragThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (Takes(pointer) && ShareAt(pointer) is { } share) NormalizedValue = share - grip;
    }

    /// <summary>Handles navigation keys: those along the track move the handle, others move the selection.</summary>
    public override void OnMove(MoveDirection key)
    {
        var step = SlideTrack.StepOf(direction, key);
        if (step == 0 || !IsInteractable())
            base.OnMove(key);
        else
            Value = value + step * (wholeNumbers ? 1 : (maxValue - minValue) * KeyStep);
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        value = Limit(value);
        ShowValue();
    }

    /// <summary>Updates the fill and the handle from the value.</summary>
    protected virtual void ShowValue()
    {
        var share = NormalizedValue;
        if (handleRect.Exists()) SlideTrack.Span(handleRect, direction, share, share);
        if (!fillRect.Exists()) return;
        if (fillRect.GetComponent<Image>().OrNull() is { Kind: ImageKind.Filled } image)
            image.FillAmount = share;
        else
            SlideTrack.Span(fillRect, direction, 0, share);
    }

    void Set(float next, bool notify)
    {
        next = Limit(next);
        if (value == next) return;
        value = next;
        ShowValue();
        if (notify) OnValueChanged.Raise(next);
    }

    float Limit(float next)
    {
        next = Math.Clamp(next, minValue, Math.Max(minValue, maxValue));
        return wholeNumbers ? MathF.Round(next) : next;
    }

    void Change<T>(ref T field, T next)
    {
        field = next;
        if (!IsOn) return;
        Set(value, notify: true);
        ShowValue();
    }

    bool Takes(PointerEvent pointer) => pointer.Button == MouseButton.Left && IsOn && IsInteractable();

    float? ShareAt(PointerEvent pointer)
    {
        var track = (handleRect.OrNull() ?? fillRect).OrNull()?.Parent as RectTransform;
        return SlideTrack.ShareAt(track.OrNull() ?? RectTransform, direction, pointer);
    }
}
