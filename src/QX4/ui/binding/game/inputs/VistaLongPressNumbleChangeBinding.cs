namespace UIBinding;

/// <summary>Calls its command with 1 again and again while it is held, and then once with 0.</summary>
public class VistaLongPressNumbleChangeBinding : ParamsActionBinding, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>Seconds between two steps.</summary>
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

    /// <summary>A hidden widget hears of no release.</summary>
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
