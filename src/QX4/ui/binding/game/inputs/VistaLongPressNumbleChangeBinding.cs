namespace UIBinding;

/// <summary>Calls its command with 1 repeatedly while it is pressed, and once with 0 at the end.</summary>
public class VistaLongPressNumbleChangeBinding : ParamsActionBinding, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>Seconds between two calls.</summary>
    [Stored] public float minLongPressTime = 0.5f;

    float sustain;
    bool isPress;
    bool pressState;

    public virtual void OnPointerDown(PointerEvent pointer) => isPress = true;

    public virtual void OnPointerUp(PointerEvent pointer) => isPress = false;

    protected override void OnUpdate()
    {
        if (isPress) sustain += Time.Delta;
        Report();
    }

    /// <summary>Ends the press, because a hidden widget doesn't receive the release.</summary>
    protected override void OnDisabled()
    {
        isPress = false;
        Report();
    }

    void Report()
    {
        if (Action == null || !(isPress ? sustain > minLongPressTime : pressState)) return;
        (pressState, sustain) = (isPress, 0);
        Action([isPress ? 1 : 0]);
    }
}
