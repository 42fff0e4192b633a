namespace OrrinEngine;

public sealed class SwipeGesture : Gesture
{
    /// <summary>Movement from start to end, in pixels.</summary>
    public Vector2 Move { get; internal set; }

    /// <summary>Speed in pixels per second.</summary>
    public float Velocity { get; internal set; }

    public SwipeDirection Direction { get; internal set; }
}
