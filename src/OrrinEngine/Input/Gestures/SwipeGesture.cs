namespace OrrinEngine;

public sealed class SwipeGesture : Gesture
{
    /// <summary>From its start to its end, in pixels.</summary>
    public Vector2 Move { get; internal set; }

    /// <summary>Pixels a second.</summary>
    public float Velocity { get; internal set; }

    public SwipeDirection Direction { get; internal set; }
}
