namespace OrrinEngine;

/// <summary>Gamepad buttons by their place: South is the lowest of the four on the right.</summary>
public enum GamepadButton
{
    Up = 1, Right, Down, Left,
    North, East, South, West,
    LeftShoulder, LeftTrigger, RightShoulder, RightTrigger,
    Select, Home, Start,
    LeftStick, RightStick,
}
