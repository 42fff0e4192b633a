namespace OrrinEngine;

/// <summary>A gesture that is told of from its beginning to its end.</summary>
public class ContinuousGesture : Gesture
{
    public GesturePhase Phase { get; internal set; }
}
