namespace OrrinEngine;

/// <summary>Recognises a finger that stays in place for a while. Calls "OnLongPress" while the finger is still down.</summary>
public sealed class LongPressRecognizer : GestureRecognizer<LongPressGesture>
{
    /// <summary>Required duration in real seconds.</summary>
    [Stored] public float Duration { get; set; } = 0.6f;

    [Stored] public float MoveTolerance { get; set; } = 0.5f;

    protected override string DefaultEventMessageName => "OnLongPress";

    protected override bool CanBegin(LongPressGesture gesture, FingerList touches) => base.CanBegin(gesture, touches) && touches.HasNewcomer;

    protected override Recognition OnRecognize(LongPressGesture gesture, FingerList touches)
    {
        if (touches.Count != RequiredFingerCount || touches.AverageDistanceFromStart > ToPixels(MoveTolerance)) return Recognition.Failed;
        gesture.Position = touches.AveragePosition;
        return gesture.ElapsedTime >= Duration ? Recognition.Recognized : Recognition.InProgress;
    }
}
