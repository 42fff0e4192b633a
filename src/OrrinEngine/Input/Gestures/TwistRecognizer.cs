/*
 * Sums how far the line from the first finger to the second turns. CanBegin measures the turn
 * since the fingers' start positions, and OnBegin then takes the current angle as base.
 * OnRecognize adds each frame's turn and stores the new angle for the next, until the finger count
 * changes.
 */
namespace OrrinEngine;

/// <summary>Recognises two fingers that rotate around each other. Calls "OnTwist".</summary>
public sealed class TwistRecognizer : ContinuousGestureRecognizer<TwistGesture>
{
    float angle;

    public TwistRecognizer() => RequiredFingerCount = 2;

    /// <summary>Rotation in degrees before the gesture begins.</summary>
    [Stored] public float MinRotation { get; set; } = 5;

    protected override string DefaultEventMessageName => "OnTwist";

    protected override bool CanBegin(TwistGesture gesture, FingerList touches) =>
        base.CanBegin(gesture, touches) &&
        MathF.Abs(Mathx.DeltaAngle(AngleOf(touches[1].StartPosition - touches[0].StartPosition), AngleOf(touches))) >= MinRotation;

    protected override void OnBegin(TwistGesture gesture, FingerList touches)
    {
        base.OnBegin(gesture, touches);
        // The turn that set off the gesture isn't counted: TotalRotation begins at 0 from this
        // angle.
        angle = AngleOf(touches);
        (gesture.DeltaRotation, gesture.TotalRotation) = (0, 0);
    }

    protected override Recognition OnRecognize(TwistGesture gesture, FingerList touches)
    {
        gesture.DeltaRotation = 0;
        if (touches.Count != RequiredFingerCount) return Recognition.Recognized;
        var now = AngleOf(touches);
        // AngleOf gives -180 to 180, so a plain subtraction would jump by about 360 where the line
        // crosses that border.
        gesture.DeltaRotation = Mathx.DeltaAngle(angle, now);
        gesture.TotalRotation += gesture.DeltaRotation;
        gesture.Position = touches.AveragePosition;
        angle = now;
        return Recognition.InProgress;
    }

    protected override bool HasChanged(TwistGesture gesture) => gesture.DeltaRotation != 0;

    static float AngleOf(FingerList touches) => AngleOf(touches[1].Position - touches[0].Position);

    static float AngleOf(Vector2 way) => MathF.Atan2(way.Y, way.X) * Mathx.RadToDeg;
}
