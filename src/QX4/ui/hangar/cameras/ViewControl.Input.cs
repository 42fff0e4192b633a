namespace Zarn;

// Drags, and the momentum that they leave.
public partial class ViewControl
{
    const int InvalidFingerIdx = -2;
    const int CacheDeltaCnt = 10, ResetCacheAfterSequenceCnt = 5;

    /// <summary>The share of its momentum that the orbit keeps in each sixtieth of a second.</summary>
    const float Inertia = 0.9f;

    [Stored] public TouchScheme activeTouchScheme3 = TouchScheme.TouchScheme2;

    int fingerId = InvalidFingerIdx;
    int cacheDeltaIndex, sameDeltaSequence, lastDragFrame;
    Vector2 cacheSmoothDelta, lastInputDelta;

    public enum TouchScheme
    {
        /// <summary>Input scheme that polls the touches.</summary>
        TouchScheme1,

        /// <summary>Input scheme that listens to drag gestures.</summary>
        TouchScheme2,
    }

    public bool IsDraging { get; private set; }

    /// <summary>True if there is a touch, and none on the interface.</summary>
    [PublicApi]
    public bool IsTouched() => Input.Touches.Length > 0 && !IsTouchedGUI(0);

    /// <summary>True if any touch is on the interface, whatever the finger id.</summary>
    public bool IsTouchedGUI(int fingerId) => ExtTapsmith.IsTouchedUI(-1);

    /// <summary>Rotates the free orbit by degrees to the right and downwards, without momentum.</summary>
    public void Turn(Vector2 degrees) => (x, y) = (x + degrees.X, y - degrees.Y);

    public void OnFingerDrag(DragGesture gesture)
    {
        if (activeTouchScheme3 != TouchScheme.TouchScheme2) return;
        var canOrbit = vStatus == ViewStatus.Focused && orbitCamera.Exists() && orbitCam.Exists() && orbitCam.Enabled;
        IsDraging = canOrbit && gesture.Phase != GesturePhase.Ended && !IsTouchedGUI(0);
        if (!IsDraging || gesture.Phase != GesturePhase.Updated) return;
        lastDragFrame = Time.FrameCount;
        Drag(gesture.DeltaMove / Screen.Size * 360 * new Vector2(cameraOribitParams.xSpeedScale, cameraOribitParams.ySpeedScale));
    }

    protected override void OnEnabled() => ExtTapsmith.OnDragEvt += OnFingerDrag;

    protected override void OnDisabled() => ExtTapsmith.OnDragEvt -= OnFingerDrag;

    void ReadTouches()
    {
        if (activeTouchScheme3 == TouchScheme.TouchScheme1) PollTouches();
        else if (!IsDraging) Coast();
        else if (lastDragFrame != Time.FrameCount) Drag(Vector2.Zero); // a finger that rests loses its momentum
    }

    void PollTouches()
    {
        foreach (var touch in Input.Touches)
        {
            if (fingerId == InvalidFingerIdx && touch.Phase == TouchPhase.Began && !IsTouchedGUI(touch.Finger)) fingerId = touch.Finger;
            if (touch.Finger != fingerId || !touch.IsDown) continue;
            Drag(touch.Phase == TouchPhase.Began ? default : touch.Move * new Vector2(cameraOribitParams.xSpeed, cameraOribitParams.ySpeed) * Time.Delta);
            return;
        }

        fingerId = InvalidFingerIdx;
        Coast();
    }

    /// <summary>Turns, and keeps a running mean of the last moves as momentum. A steady move replaces the mean.</summary>
    void Drag(Vector2 degrees)
    {
        var change = Vector2.Abs(degrees - lastInputDelta);
        sameDeltaSequence = Math.Max(change.X, change.Y) <= 0.0001f ? sameDeltaSequence + 1 : 0;
        lastInputDelta = degrees;
        cacheDeltaIndex = sameDeltaSequence < ResetCacheAfterSequenceCnt ? Math.Min(cacheDeltaIndex + 1, CacheDeltaCnt) : 1;
        cacheSmoothDelta += (degrees - cacheSmoothDelta) / cacheDeltaIndex;
        Turn(degrees);
    }

    void Coast()
    {
        cacheDeltaIndex = 0;
        for (var axis = 0; axis < 2; axis++)
            cacheSmoothDelta[axis] *= MathF.Abs(cacheSmoothDelta[axis]) > 0.01f ? MathF.Pow(Inertia, Time.UnscaledDelta * 60) : 0;
        Turn(cacheSmoothDelta);
    }
}
