namespace OrrinEngine;

public sealed class DragGesture : ContinuousGesture
{
    /// <summary>Its way since the last frame, in pixels.</summary>
    public Vector2 DeltaMove { get; internal set; }

    /// <summary>Its way since its start, in pixels.</summary>
    public Vector2 TotalMove => Position - StartPosition;
}
