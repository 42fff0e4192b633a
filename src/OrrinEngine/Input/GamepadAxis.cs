namespace OrrinEngine;

/// <summary>Gamepad axes. Sticks range from −1 (left, down) to 1 (right, up), triggers from 0 to 1.</summary>
public enum GamepadAxis
{
    LeftX,
    LeftY,
    RightX,
    RightY,
    LeftTrigger,
    RightTrigger,
}
