namespace OrrinEngine;

/// <summary>The devices, as they are at the moment. <see cref="Input"/> asks once a frame.</summary>
public interface IInputSource
{
    /// <summary>In pixels from the bottom left.</summary>
    Vector2 PointerPosition { get; }

    /// <summary>The pointer's way since the last frame; also comes while it is captured.</summary>
    Vector2 PointerMove { get; }

    /// <summary>Notches turned since the last frame: y away from the user, x to the right.</summary>
    Vector2 Wheel { get; }

    bool HasGamepad { get; }

    /// <summary>In g, along the screen's axes. Zero where there is no sensor.</summary>
    Vector3 Acceleration { get; }

    string Clipboard { get; set; }

    /// <summary>Called once in each frame, before the other members are read.</summary>
    void Refresh();

    bool IsDown(Key key);

    bool IsDown(MouseButton button);

    bool IsDown(GamepadButton button);

    float Axis(GamepadAxis axis);

    /// <summary>Adds the keys that went down since the last frame, in their order, each as often as it did.</summary>
    void ReadPressed(List<Key> pressed);

    /// <summary>Adds what was typed since the last frame, after dead keys and input methods.</summary>
    void ReadText(List<char> typed);

    /// <summary>Adds the fingers that are on a touch screen, which is not the mouse.</summary>
    void ReadFingers(List<(int Finger, Vector2 Position)> fingers);

    /// <summary>Hides the pointer and lets it move without end, or gives it back.</summary>
    void CapturePointer(bool captured);
}
