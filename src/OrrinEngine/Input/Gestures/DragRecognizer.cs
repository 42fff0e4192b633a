/*
 * Reports how far the fingers' average position moves per frame. CanBegin guards the start, then
 * OnRecognize measures each step from the previous position until the finger count changes.
 * HasChanged holds back frames without movement.
 */
namespace OrrinEngine;

/// <summary>Recognises fingers that move over the screen together. Calls "OnDrag".</summary>
public sealed class DragRecognizer : ContinuousGestureRecognizer<DragGesture>
{
    /// <summary>Distance that a finger must move before the drag begins.</summary>
    [Stored] public float MoveTolerance { get; set; } = 0.1f;

    protected override string DefaultEventMessageName => "OnDrag";

    /// <summary>
    /// Several fingers must each move within about 49° of the first (cosine at least 0.65); a
    /// resting one counts as 0 and prevents the start.
    /// </summary>
    protected override bool CanBegin(DragGesture gesture, FingerList touches) =>
        base.CanBegin(gesture, touches) && touches.AverageDistanceFromStart >= ToPixels(MoveTolerance) &&
        (touches.Count == 1 || touches.MovingInSameDirection(0.35f));

    protected override void OnBegin(DragGesture gesture, FingerList touches)
    {
        base.OnBegin(gesture, touches);
        gesture.DeltaMove = Vector2.Zero;
    }

    protected override Recognition OnRecognize(DragGesture gesture, FingerList touches)
    {
        gesture.DeltaMove = Vector2.Zero;
        // Leaves before averaging: with fingers at x 100 and 200, lifting one would shift the
        // average by 50.
        if (touches.Count != RequiredFingerCount) return Recognition.Recognized;
        var position = touches.AveragePosition;
        gesture.DeltaMove = position - gesture.Position;
        gesture.Position = position;
        return Recognition.InProgress;
    }

    protected override bool HasChanged(DragGesture gesture) => gesture.DeltaMove != Vector2.Zero;
}
