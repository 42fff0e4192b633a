namespace Zarn;

/// <summary>
/// Recognises straight strokes, either when the finger is lifted or after a certain distance. In the latter case one touch can make several. Calls
/// "OnPresentSwipe".
/// </summary>
public class PresentSwipeRecognizer : GestureRecognizer<PresentSwipeGesture>
{
    const float StraightPixels = 50; // from here on the way must be straight
    const int StraightSteps = 3;

    [Stored] public SwipeDirection ValidDirections = SwipeDirection.All;
    [Stored] public float MinDistance = 0.5f;

    /// <summary>The distance after which a stroke is complete although the finger continues; 0 waits until it is lifted.</summary>
    [Stored] public float MaxDistance;

    [Stored] public float MinVelocity = 5;

    /// <summary>Largest total change of direction in degrees.</summary>
    [Stored] public float MaxDeviation = 25;

    float minDistanceInPixels;
    float maxDistanceInPixels;

    protected override string DefaultEventMessageName => "OnPresentSwipe";

    /// <summary>The nearer one of right and left; right for vertical directions.</summary>
    public static SwipeDirection GetSwipeHorizDirection(Vector2 dir, float tolerance = 0) =>
        dir.X < 0 ? SwipeDirection.Left : SwipeDirection.Right;

    /// <summary>Updates the distances in pixels, after a change of the settings or the screen.</summary>
    public void UpdateParam() => (minDistanceInPixels, maxDistanceInPixels) = (ToPixels(MinDistance), ToPixels(MaxDistance));

    [PublicApi]
    public bool IsValidDirection(SwipeDirection direction) => direction != SwipeDirection.None && (direction & ~ValidDirections) == 0;

    protected override void OnCreated() => UpdateParam();

    protected override void OnUpdate()
    {
        if (Gestures.Fingers.Count == 0) Gesture.HoldOn = false; // lifted between two strokes
        base.OnUpdate();
    }

    protected override bool CanBegin(PresentSwipeGesture gesture, FingerList touches) =>
        base.CanBegin(gesture, touches) && touches.AverageDistanceFromStart >= 0.5f && touches.AllMoving && touches.MovingInSameDirection(0.35f);

    protected override void OnBegin(PresentSwipeGesture gesture, FingerList touches)
    {
        gesture.Position = gesture.PrePosition = touches.AveragePosition;
        gesture.InitPosition = touches.AverageStartPosition;
        gesture.StartPosition = gesture.HoldOn ? gesture.Position : gesture.InitPosition;
        gesture.MoveCounter = 0;
        gesture.Deviation = 0;
        gesture.Velocity = 0;
        (gesture.FrameVelocity, gesture.LastFrameVelocity) = (0, 0);
        (gesture.Direction, gesture.Move) = (SwipeDirection.None, Vector2.Zero);
    }

    protected override Recognition OnRecognize(PresentSwipeGesture gesture, FingerList touches)
    {
        if (touches.Count == RequiredFingerCount) return Follow(gesture, touches.AveragePosition);
        gesture.HoldOn = false;
        var isLong = gesture.Move.Length() >= MathF.Max(minDistanceInPixels, 1);
        return touches.Count < RequiredFingerCount && isLong ? Finish(gesture) : Recognition.Failed;
    }

    static float Turn(Vector2 from, Vector2 to) => MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * Mathx.RadToDeg;

    Recognition Follow(PresentSwipeGesture gesture, Vector2 position)
    {
        var before = gesture.Move;
        gesture.Position = position;
        gesture.Move = position - gesture.StartPosition;
        var distance = gesture.Move.Length();
        if (distance > maxDistanceInPixels && maxDistanceInPixels > minDistanceInPixels)
        {
            gesture.HoldOn = true;
            return Finish(gesture);
        }

        if (distance > StraightPixels && gesture.MoveCounter >= StraightSteps)
        {
            gesture.Deviation += Turn(before, gesture.Move);
            if (MathF.Abs(gesture.Deviation) > MaxDeviation) return Recognition.Failed;
        }

        var frame = Time.UnscaledDelta;
        gesture.FrameVelocity = gesture.LastFrameVelocity = frame > 0 ? Vector2.Distance(position, gesture.PrePosition) / frame : 0;
        gesture.Velocity = gesture.ElapsedTime > 0 ? distance / gesture.ElapsedTime : 0;
        gesture.PrePosition = position;
        gesture.MoveCounter++;
        return Recognition.InProgress;
    }

    static Recognition Finish(PresentSwipeGesture gesture)
    {
        gesture.Direction = Gestures.GetSwipeDirection(gesture.Move);
        gesture.SubHorizDirection = GetSwipeHorizDirection(gesture.Move);
        return Recognition.Recognized;
    }
}
