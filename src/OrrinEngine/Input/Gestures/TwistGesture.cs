namespace OrrinEngine;

public sealed class TwistGesture : ContinuousGesture
{
    /// <summary>Degrees turned since the last frame, counter-clockwise.</summary>
    public float DeltaRotation { get; internal set; }

    /// <summary>Degrees turned since its start, counter-clockwise.</summary>
    public float TotalRotation { get; internal set; }
}
