namespace OrrinEngine;

/// <summary>A gesture that lasts for some time, such as a drag.</summary>
public class ContinuousGesture : Gesture
{
    public GesturePhase Phase { get; internal set; }
}
