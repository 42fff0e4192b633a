namespace UIBinding;

/// <summary>Calls its command with 1 when a press was held for a while without moving, and with 0 when it ends.</summary>
public class VistaLongPressBinding : ParamsActionBinding, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    public const float LongPressThreshold = 0.1f;

    /// <summary>The minimum duration if the pressing finger was lifted while another one still touches the screen.</summary>
    public const float MaxLongPressThreshold = 0.618f;

    /// <summary>Largest movement of the pointer in centimetres.</summary>
    public const float DisTolerance = 0.5f;

    enum State { Idle, Pending, Running }

    /// <summary>Minimum duration in seconds, if it is longer than <see cref="LongPressThreshold"/>.</summary>
    [Stored] public float minLongPressTime;

    State state;
    float sustain;
    float realLongPressThreshold;
    Vector2 startPosition;
    PointerEvent? ped;

    bool HasMoved => Vector2.Distance(ped!.Position, startPosition) / Screen.Dpi * 2.54f > DisTolerance;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        ped = pointer;
        startPosition = pointer.Position;
        realLongPressThreshold = LongPressThreshold;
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

    /// <summary>Ends the press, because a hidden widget doesn't receive the release.</summary>
    protected override void OnDisabled() => SwitchState(State.Idle);

    void SwitchState(State next)
    {
        var wasRunning = state == State.Running;
        (state, sustain) = (next, 0);
        if (wasRunning || next == State.Running) Action?.Invoke([wasRunning ? 0 : 1]);
    }
}
