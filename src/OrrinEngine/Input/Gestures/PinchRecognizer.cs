/*
 * Measures how the gap between two fingers changes from frame to frame. OnBegin stores the first
 * gap, and OnRecognize compares each new one with the last until the finger count changes.
 * OnUpdate handles the fingers first and then the wheel, both on the same Gesture object.
 */
namespace OrrinEngine;

/// <summary>Recognises two fingers that move apart or together. Each turn of the mouse wheel counts as a short pinch. Calls "OnPinch".</summary>
public sealed class PinchRecognizer : ContinuousGestureRecognizer<PinchGesture>
{
    public PinchRecognizer() => RequiredFingerCount = 2;

    protected override string DefaultEventMessageName => "OnPinch";

    protected internal override void OnUpdate()
    {
        base.OnUpdate();
        // A running finger pinch still needs the shared Gesture, so the wheel is ignored
        // meanwhile.
        if (Input.WheelPinch == 0 || Gesture.Phase is GesturePhase.Started or GesturePhase.Updated) return;
        if (!Gestures.Accepts(0, Input.PointerPosition)) return;
        Gesture.StartPosition = Gesture.Position = Input.PointerPosition;
        (Gesture.Gap, Gesture.Delta) = (0, 0);
        // The wheel's pinch passes through its phases within one frame: one notch gives deltas of
        // 0, 60 and 0.
        Tell(GesturePhase.Started);
        Gesture.Delta = Input.WheelPinch;
        Tell(GesturePhase.Updated);
        Gesture.Delta = 0;
        Tell(GesturePhase.Ended);
    }

    protected override bool CanBegin(PinchGesture gesture, FingerList touches) =>
        base.CanBegin(gesture, touches) && (touches.MovingInOppositeDirections(0.35f) || touches[0].IsMoving != touches[1].IsMoving);

    protected override void OnBegin(PinchGesture gesture, FingerList touches)
    {
        base.OnBegin(gesture, touches);
        (gesture.Gap, gesture.Delta) = (GapOf(touches), 0);
    }

    protected override Recognition OnRecognize(PinchGesture gesture, FingerList touches)
    {
        // Cleared first, so that the frame in which a finger lifts doesn't repeat the previous
        // delta.
        gesture.Delta = 0;
        if (touches.Count != RequiredFingerCount) return Recognition.Recognized;
        var gap = GapOf(touches);
        gesture.Delta = gap - gesture.Gap;
        gesture.Gap = gap;
        gesture.Position = touches.AveragePosition;
        return Recognition.InProgress;
    }

    protected override bool HasChanged(PinchGesture gesture) => gesture.Delta != 0;

    static float GapOf(FingerList touches) => Vector2.Distance(touches[0].Position, touches[1].Position);
}
