/*
 * Holds the state of pretend keyboard, mouse, gamepad and touch devices, which the public methods
 * change and the engine reads through IInputSource. Held keys, buttons, axes and fingers can be
 * read at once and last until changed. Pointer movement and wheel turns add up as pending until
 * Refresh hands them over for one frame. Key presses and typed characters queue until ReadPressed
 * and ReadText empty their lists, so each is delivered once.
 */
namespace OrrinEngine;

/// <summary>Simulated input devices for tests and scripts. What they press stays down until they release it.</summary>
public sealed class ManualInput : IInputSource
{
    readonly HashSet<Key> keys = [];
    /// <summary>
    /// Presses in order, kept apart from the held keys so that a key pressed and released before
    /// the next read is still reported.
    /// </summary>
    readonly List<Key> pressedKeys = [];
    readonly HashSet<MouseButton> mouseButtons = [];
    readonly HashSet<GamepadButton> gamepadButtons = [];
    readonly float[] axes = new float[6];
    readonly List<(int Finger, Vector2 Position)> fingers = [];
    readonly List<char> typed = [];
    Vector2 pendingMove;
    Vector2 pendingWheel;

    public Vector2 PointerPosition { get; private set; }

    public Vector2 PointerMove { get; private set; }

    public Vector2 Wheel { get; private set; }

    public bool HasGamepad { get; private set; }

    public Vector3 Acceleration { get; set; }

    public string Clipboard { get; set; } = "";

    public bool IsPointerCaptured { get; private set; }

    public void Press(Key key)
    {
        // Add returns false for a key that is already down, so it is listed again only after a
        // release.
        if (keys.Add(key)) pressedKeys.Add(key);
    }

    public void Release(Key key) => keys.Remove(key);

    public void Press(MouseButton button) => mouseButtons.Add(button);

    public void Release(MouseButton button) => mouseButtons.Remove(button);

    public void Press(GamepadButton button)
    {
        HasGamepad = true;
        gamepadButtons.Add(button);
    }

    public void Release(GamepadButton button) => gamepadButtons.Remove(button);

    public void Push(GamepadAxis axis, float amount)
    {
        HasGamepad = true;
        axes[(int)axis] = amount;
    }

    public void UnplugGamepad()
    {
        HasGamepad = false;
        gamepadButtons.Clear();
        Array.Clear(axes);
    }

    /// <summary>
    /// Subtracts what is already pending: from 10 with 20 pending, a target of 100 adds 70, and
    /// Refresh lands on 100.
    /// </summary>
    public void MovePointerTo(Vector2 position) => MovePointerBy(position - PointerPosition - pendingMove);

    public void MovePointerBy(Vector2 way) => pendingMove += way;

    public void TurnWheel(float notches) => pendingWheel.Y += notches;

    public void Type(string text) => typed.AddRange(text);

    /// <summary>Puts a finger on the touch screen or moves it.</summary>
    public void Touch(int finger, Vector2 position)
    {
        // Removing the finger first keeps one entry per number; a moved finger goes to the end of
        // the list.
        Lift(finger);
        fingers.Add((finger, position));
    }

    public void Lift(int finger) => fingers.RemoveAll(f => f.Finger == finger);

    void IInputSource.Refresh()
    {
        PointerMove = pendingMove;
        // A captured pointer stays in place but still reports its movement.
        if (!IsPointerCaptured) PointerPosition += pendingMove;
        Wheel = pendingWheel;
        pendingMove = pendingWheel = default;
    }

    bool IInputSource.IsDown(Key key) => keys.Contains(key);

    bool IInputSource.IsDown(MouseButton button) => mouseButtons.Contains(button);

    bool IInputSource.IsDown(GamepadButton button) => gamepadButtons.Contains(button);

    float IInputSource.Axis(GamepadAxis axis) => axes[(int)axis];

    void IInputSource.ReadPressed(List<Key> pressed)
    {
        pressed.AddRange(pressedKeys);
        pressedKeys.Clear();
    }

    void IInputSource.ReadText(List<char> text)
    {
        text.AddRange(typed);
        typed.Clear();
    }

    void IInputSource.ReadFingers(List<(int Finger, Vector2 Position)> found) => found.AddRange(fingers);

    void IInputSource.CapturePointer(bool captured) => IsPointerCaptured = captured;
}
