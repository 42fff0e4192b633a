/*
 * Follows fingers that move the same way and judges the stroke when one lifts. OnBegin and
 * OnRecognize keep Move current as the whole way from the start position. A sharp turn or an extra
 * finger fails it at once; otherwise length, speed and direction decide at the end.
 */
namespace OrrinEngine;

/// <summary>Recognises a quick, straight stroke when the finger is lifted. Calls "OnSwipe".</summary>
public sealed class SwipeRecognizer : GestureRecognizer<SwipeGesture>
{
    [Stored] public SwipeDirection ValidDirections { get; set; } = SwipeDirection.All;

    /// <summary>
    /// Measured in DistanceUnit, unlike MinVelocity, which stays in pixels.
    /// </summary>
    [Stored] public float MinDistance { get; set; } = 1;

    /// <summary>Lowest speed in pixels per second.</summary>
    [Stored] public float MinVelocity { get; set; } = 200;

    /// <summary>Largest change of direction on the way, in degrees.</summary>
    [Stored] public float MaxDeviation { get; set; } = 25;

    protected override string DefaultEventMessageName => "OnSwipe";

    protected override bool CanBegin(SwipeGesture gesture, FingerList touches) =>
        base.CanBegin(gesture, touches) && touches.AllMoving && touches.MovingInSameDirection(0.35f);

    protected override void OnBegin(SwipeGesture gesture, FingerList touches)
    {
        base.OnBegin(gesture, touches);
        gesture.Move = gesture.Position - gesture.StartPosition;
    }

    protected override Recognition OnRecognize(SwipeGesture gesture, FingerList touches)
    {
        if (touches.Count > RequiredFingerCount) return Recognition.Failed;
        if (touches.Count == RequiredFingerCount)
        {
            gesture.Position = touches.AveragePosition;
            var before = gesture.Move;
            gesture.Move = gesture.Position - gesture.StartPosition;
            // Turns count only once the way was longer than MinDistance, because tiny movements
            // change direction easily.
            var isLong = before.Length() > ToPixels(MinDistance);
            return isLong && Angle(before, gesture.Move) > MaxDeviation ? Recognition.Failed : Recognition.InProgress;
        }

        // Move is still that of the last frame with all fingers down; 300 pixels in 0.5 seconds
        // give 600.
        gesture.Velocity = gesture.ElapsedTime > 0 ? gesture.Move.Length() / gesture.ElapsedTime : 0;
        gesture.Direction = Gestures.GetSwipeDirection(gesture.Move);
        var isSwipe = gesture.Move.Length() >= ToPixels(MinDistance) && gesture.Velocity >= MinVelocity && (gesture.Direction & ValidDirections) != 0;
        return isSwipe ? Recognition.Recognized : Recognition.Failed;
    }

    /// <summary>
    /// Cross and dot product give 0 to 180 degrees, whatever the vectors' lengths.
    /// </summary>
    static float Angle(Vector2 a, Vector2 b) =>
        MathF.Abs(MathF.Atan2(a.X * b.Y - a.Y * b.X, Vector2.Dot(a, b))) * Mathx.RadToDeg;
}
