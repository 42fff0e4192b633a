namespace OrrinEngine;

/// <summary>Where the player wants to go on with the keyboard or the gamepad.</summary>
public enum MoveDirection
{
    Left,
    Right,
    Up,
    Down,

    /// <summary>The next one in reading order (Tab).</summary>
    Next,
    Previous,
}
