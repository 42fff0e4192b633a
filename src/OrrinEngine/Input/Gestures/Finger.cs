namespace OrrinEngine;

/// <summary>A finger on the screen, from touch to release. Positions are pixels from the bottom left.</summary>
public sealed class Finger
{
    internal Finger(in Touch touch)
    {
        Index = touch.Finger;
        StartPosition = touch.Position;
        StartTime = Time.RealSinceStartup;
        Follow(touch);
    }

    public int Index { get; }

    public Vector2 StartPosition { get; }

    /// <summary>Real time of the touch, in seconds.</summary>
    public double StartTime { get; }

    public Vector2 Position { get; private set; }

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Move { get; private set; }

    public TouchPhase Phase { get; private set; }

    public bool IsMoving => Phase == TouchPhase.Moved;

    internal void Follow(in Touch touch)
    {
        Position = touch.Position;
        Move = touch.Move;
        Phase = touch.Phase;
    }
}
