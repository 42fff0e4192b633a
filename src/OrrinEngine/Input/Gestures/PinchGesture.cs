namespace OrrinEngine;

public sealed class PinchGesture : ContinuousGesture
{
    /// <summary>Change of the distance between the fingers since the last frame, in pixels.</summary>
    public float Delta { get; internal set; }

    /// <summary>The distance between the fingers in pixels; 0 for the wheel.</summary>
    public float Gap { get; internal set; }
}
