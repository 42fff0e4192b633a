namespace OrrinEngine;

/// <summary>A source of input: the real devices or simulated ones. <see cref="Input"/> reads it once a frame.</summary>
public interface IInputSource
{
    /// <summary>The pointer's position in pixels from the bottom left.</summary>
    Vector2 PointerPosition { get; }

    /// <summary>The pointer's movement since the last frame, also while it is captured.</summary>
    Vector2 PointerMove { get; }

    /// <summary>Notches turned since the last frame: y away from the user, x to the right.</summary>
    Vector2 Wheel { get; }

    /// <summary>A gamepad that the player has used is still plugged in.</summary>
    bool HasGamepad { get; }

    /// <summary>The device's acceleration in g, along the screen's axes; zero without a sensor.</summary>
    Vector3 Acceleration { get; }

    string Clipboard { get; set; }

    /// <summary>Called once in each frame, before the other members are read.</summary>
    void Refresh();

    bool IsDown(Key key);

    bool IsDown(MouseButton button);

    bool IsDown(GamepadButton button);

    /// <summary>The axis as the device reports it, without a dead zone.</summary>
    float Axis(GamepadAxis axis);

    /// <summary>Adds the keys pressed since the last frame, in order. A key pressed twice is added twice.</summary>
    void ReadPressed(List<Key> pressed);

    /// <summary>Adds what was typed since the last frame, after dead keys and input methods.</summary>
    void ReadText(List<char> typed);

    /// <summary>Adds the fingers that are on a touch screen, which is not the mouse.</summary>
    void ReadFingers(List<(int Finger, Vector2 Position)> fingers);

    /// <summary>Captures the pointer (hidden, with unlimited movement) or releases it.</summary>
    void CapturePointer(bool captured);
}
