namespace OrrinEngine;

public sealed class DragGesture : ContinuousGesture
{
    /// <summary>How far the pointer has moved since the last frame, in pixels.</summary>
    public Vector2 DeltaMove { get; internal set; }
}
