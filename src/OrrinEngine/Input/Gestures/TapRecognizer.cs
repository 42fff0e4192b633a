namespace OrrinEngine;

/// <summary>Recognises one or several quick taps in the same place. Calls "OnTap", or "OnDoubleTap" if it waits for two.</summary>
public sealed class TapRecognizer : GestureRecognizer<TapGesture>
{
    Vector2 lastPosition;
    double lastTime = double.NegativeInfinity;
    int taps;

    [Stored] public int RequiredTaps { get; set; } = 1;

    /// <summary>How far the finger may move during the tap.</summary>
    [Stored] public float MoveTolerance { get; set; } = 0.5f;

    /// <summary>Longest time that the finger may stay down, in real seconds.</summary>
    [Stored] public float MaxDuration { get; set; } = 0.5f;

    /// <summary>Longest pause between two taps, in real seconds.</summary>
    [Stored] public float MaxDelay { get; set; } = 0.35f;

    protected override string DefaultEventMessageName => RequiredTaps == 2 ? "OnDoubleTap" : "OnTap";

    protected override bool CanBegin(TapGesture gesture, FingerList touches) => base.CanBegin(gesture, touches) && touches.HasNewcomer;

    protected override Recognition OnRecognize(TapGesture gesture, FingerList touches)
    {
        if (touches.Count > RequiredFingerCount || gesture.ElapsedTime > MaxDuration) return Recognition.Failed;
        if (touches.Count == RequiredFingerCount)
        {
            gesture.Position = touches.AveragePosition;
            return touches.AverageDistanceFromStart > ToPixels(MoveTolerance) ? Recognition.Failed : Recognition.InProgress;
        }

        if (touches.Count > 0) return Recognition.InProgress; // the other fingers follow
        var now = Time.RealSinceStartup;
        var follows = now - lastTime <= MaxDelay + MaxDuration && gesture.StartTime - lastTime <= MaxDelay &&
            Vector2.Distance(gesture.Position, lastPosition) <= 2 * ToPixels(MoveTolerance);
        taps = follows ? taps + 1 : 1;
        (lastTime, lastPosition) = (now, gesture.Position);
        if (taps < RequiredTaps) return Recognition.Failed;
        gesture.Taps = taps;
        taps = 0;
        return Recognition.Recognized;
    }
}
