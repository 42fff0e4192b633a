namespace OrrinEngine;

public sealed class DragGesture : ContinuousGesture
{
    /// <summary>Its way since the last frame, in pixels.</summary>
    public Vector2 DeltaMove { get; internal set; }
}
