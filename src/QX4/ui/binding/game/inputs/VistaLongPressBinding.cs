namespace UIBinding;

/// <summary>Calls its command with 1 when a press has been held still for a moment, and with 0 when that ends.</summary>
public class VistaLongPressBinding : ParamsActionBinding, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    public const float LongPressThreshold = 0.1f;

    /// <summary>Applies when the pressing finger was lifted but another one still touches the screen.</summary>
    public const float MaxLongPressThreshold = 0.618f;

    /// <summary>Centimetres that the pointer may move.</summary>
    public const float DisTolerance = 0.5f;

    enum State { Idle, Pending, Running }

    /// <summary>Seconds; for a longer wait than <see cref="LongPressThreshold"/>.</summary>
    [Stored] public float minLongPressTime;

    State state;
    float sustain;
    float realLongPressThreshold;
    Vector2 startPosition;
    PointerEvent? ped;

    bool HasMoved => Vector2.Distance(ped!.Position, startPosition) / Screen.Dpi * 2.54f > DisTolerance;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        (ped, startPosition, realLongPressThreshold) = (pointer, pointer.Position, LongPressThreshold);
        SwitchState(State.Pending);
    }

    public virtual void OnPointerUp(PointerEvent pointer) => realLongPressThreshold = MaxLongPressThreshold;

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        if (state == State.Running) SwitchState(State.Idle);
    }

    protected override void OnUpdate()
    {
        if (state == State.Idle) return;
        sustain += Time.Delta;
        if (HasMoved || Input.Touches.IsEmpty) SwitchState(State.Idle);
        else if (state == State.Pending && sustain > Math.Max(realLongPressThreshold, minLongPressTime)) SwitchState(State.Running);
    }

    /// <summary>A hidden widget hears of no release.</summary>
    protected override void OnDisabled() => SwitchState(State.Idle);

    void SwitchState(State next)
    {
        var wasRunning = state == State.Running;
        (state, sustain) = (next, 0);
        if (wasRunning || next == State.Running) Action?.Invoke([wasRunning ? 0 : 1]);
    }
}
