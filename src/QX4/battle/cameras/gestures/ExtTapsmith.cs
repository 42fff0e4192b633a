namespace Zarn;

/// <summary>
/// Forwards the gestures of the recognisers on the same object to all listeners. Touches that begin on the interface or on the stick that steers the
/// plane are ignored.
/// </summary>
public class ExtTapsmith : SceneBehaviour
{
    public static OnTapDelegate? OnTapEvt;
    public static OnTapDelegate? OnDoubleTapEvt;
    public static OnSwipeDelegate? OnSwipeEvt;
    public static OnDragDelegate? OnDragEvt;
    public static OnLongPressDelegate? OnLongPressEvt;
    public static OnPinchDelegate? OnPinchEvt;
    public static OnTwistDelegate? OnTwistEvt;
    public static OnPresentSwipeDelegate? OnPresentSwipeEvt;

    public delegate void OnTapDelegate(TapGesture gesture);

    public delegate void OnSwipeDelegate(SwipeGesture gesture);

    public delegate void OnDragDelegate(DragGesture gesture);

    public delegate void OnLongPressDelegate(LongPressGesture gesture);

    public delegate void OnPinchDelegate(PinchGesture gesture);

    public delegate void OnTwistDelegate(TwistGesture gesture);

    public delegate void OnPresentSwipeDelegate(PresentSwipeGesture gesture);

    static ExtTapsmith() => Reset();

    /// <summary>True if a touch may start a gesture, which is only possible in its first frame and outside widgets and the on-screen stick.</summary>
    public static bool IsTouchedGUI(int fingerIndex, Vector2 position)
    {
        if (!Input.WasPressed(MouseButton.Left))
        {
            var touches = Input.Touches;
            if (fingerIndex >= touches.Length || touches[fingerIndex].Phase != TouchPhase.Began) return false;
        }

        return !EventSystem.IsOverInterface(fingerIndex) && !TouchJoyStick.Covers(position);
    }

    /// <summary>True if a finger is over a widget.</summary>
    /// <param name="fingerId">Below 0 stands for any finger.</param>
    public static bool IsTouchedUI(int fingerId)
    {
        if (fingerId >= 0) return EventSystem.IsOverInterface(fingerId);
        foreach (var touch in Input.Touches)
            if (EventSystem.IsOverInterface(touch.Finger))
                return true;

        return false;
    }

    /// <summary>Does nothing. For older scripts that still call it.</summary>
    [PublicApi]
    public static void AddActionToDelegate() { }

    protected override void OnCreated() => Gestures.Filter = IsTouchedGUI;

    // Called by the recognisers, by name.
    void OnTap(TapGesture gesture) => OnTapEvt?.Invoke(gesture);

    void OnDoubleTap(TapGesture gesture) => OnDoubleTapEvt?.Invoke(gesture);

    void OnSwipe(SwipeGesture gesture) => OnSwipeEvt?.Invoke(gesture);

    void OnDrag(DragGesture gesture) => OnDragEvt?.Invoke(gesture);

    void OnLongPress(LongPressGesture gesture) => OnLongPressEvt?.Invoke(gesture);

    void OnPinch(PinchGesture gesture) => OnPinchEvt?.Invoke(gesture);

    void OnTwist(TwistGesture gesture) => OnTwistEvt?.Invoke(gesture);

    void OnPresentSwipe(PresentSwipeGesture gesture) => OnPresentSwipeEvt?.Invoke(gesture);

    /// <summary>Sets empty handlers. Scripts that replace a handler call the one before, so there has to be one.</summary>
    [ResetState]
    static void Reset()
    {
        OnTapEvt = static _ => { };
        OnDoubleTapEvt = static _ => { };
        OnSwipeEvt = static _ => { };
        OnDragEvt = static _ => { };
        OnLongPressEvt = static _ => { };
        OnPinchEvt = static _ => { };
        OnTwistEvt = static _ => { };
        OnPresentSwipeEvt = static _ => { };
    }
}
