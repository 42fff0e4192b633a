namespace Zarn;

/// <summary>A stroke in one direction, followed while the finger moves.</summary>
public class PresentSwipeGesture : Gesture
{
    /// <summary>From its start, in pixels.</summary>
    public Vector2 Move { get; set; }

    /// <summary>Where the finger touched the screen.</summary>
    public Vector2 InitPosition { get; set; }

    /// <summary>In the last frame.</summary>
    public Vector2 PrePosition { get; set; }

    /// <summary>The finger went on after a stroke: the next one begins where it is.</summary>
    public bool HoldOn { get; set; }

    // Pixels a second: in the last frame, and since the start.
    public float FrameVelocity { get; set; }
    public float LastFrameVelocity { get; set; }
    public float Velocity { get; set; }

    public SwipeDirection Direction { get; set; }

    /// <summary>Right or left, for diagonals too.</summary>
    public SwipeDirection SubHorizDirection { get; set; }

    /// <summary>Frames in which it moved.</summary>
    public int MoveCounter { get; set; }

    /// <summary>Degrees by which its way has turned so far.</summary>
    public float Deviation { get; set; }
}
