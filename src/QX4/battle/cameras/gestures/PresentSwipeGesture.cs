namespace Zarn;

/// <summary>A stroke in one direction, tracked while the finger moves.</summary>
public class PresentSwipeGesture : Gesture
{
    /// <summary>Movement from the start in pixels.</summary>
    public Vector2 Move { get; set; }

    /// <summary>The position at which the finger touched the screen.</summary>
    public Vector2 InitPosition { get; set; }

    /// <summary>The position in the last frame.</summary>
    public Vector2 PrePosition { get; set; }

    /// <summary>True if the finger continues after a stroke. The next stroke starts at its current position.</summary>
    public bool HoldOn { get; set; }

    // Pixels a second: in the last frame, and since the start.
    public float FrameVelocity { get; set; }
    public float LastFrameVelocity { get; set; }
    public float Velocity { get; set; }

    public SwipeDirection Direction { get; set; }

    /// <summary>The horizontal direction, right or left, also for diagonal strokes.</summary>
    public SwipeDirection SubHorizDirection { get; set; }

    /// <summary>Number of frames with movement.</summary>
    public int MoveCounter { get; set; }

    /// <summary>Total change of direction in degrees.</summary>
    public float Deviation { get; set; }
}
