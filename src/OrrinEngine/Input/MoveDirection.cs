namespace OrrinEngine;

/// <summary>The direction of a step in keyboard or gamepad navigation.</summary>
public enum MoveDirection
{
    Left,
    Right,
    Up,
    Down,

    /// <summary>The next widget in reading order (Tab).</summary>
    Next,
    Previous,
}
