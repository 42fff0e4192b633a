using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>The state of keyboard, mouse, touches and gamepad in this frame. Screen positions are pixels from the bottom left.</summary>
public static class Input
{
    const float RepeatDelay = 0.4f;
    const float RepeatInterval = 0.035f;

    /// <summary>The pinch that one notch of the wheel stands for, in pixels between two fingers.</summary>
    const float PixelsPerNotch = 60;

    /// <summary>How far from its middle a worn stick may rest.</summary>
    const float StickDeadZone = 0.12f;

    /// <summary>How far a stick is pushed when a hand is on it.</summary>
    const float StickInUse = 0.5f;

    /// <summary>How long Alt counts once it is down. After Alt and Tab, window managers on Linux can keep its release from the window.</summary>
    const float AltSeconds = 2;

    static readonly Key[] allKeys = Enum.GetValues<Key>();
    static readonly MouseButton[] allMouseButtons = Enum.GetValues<MouseButton>();
    static readonly GamepadButton[] allGamepadButtons = Enum.GetValues<GamepadButton>();

    static readonly ButtonStates keys = new((int)Key.Menu + 1);
    static readonly ButtonStates mouseButtons = new((int)MouseButton.Forward + 1);
    static readonly ButtonStates gamepadButtons = new((int)GamepadButton.RightStick + 1);
    static readonly float[] axes = new float[(int)GamepadAxis.RightTrigger + 1];
    static readonly List<char> text = [];

    [KeptState("Refilled in every frame.")]
    static readonly List<Key> pressed = [];

    static readonly List<KeyStroke> strokes = [];

    [KeptState("Refilled in every frame.")]
    static readonly List<(int Finger, Vector2 Position)> fingers = [];

    static readonly List<Touch> touches = [];

    [KeptState("Refilled in every frame.")]
    static readonly List<Touch> lastTouches = [];

    static IInputSource source = new ManualInput();
    static bool isPointerCaptured;
    static Key heldKey;

    [KeptState("Refilled in every frame.")]
    static float nextRepeat;

    static bool isRepeating;

    [KeptState("Read only while the key is down.")]
    static float altSince;

    /// <summary>The source of all input: the window's devices, or a <see cref="ManualInput"/> in tests.</summary>
    public static IInputSource Source
    {
        get => source;
        set
        {
            source = value;
            source.CapturePointer(isPointerCaptured);
        }
    }

    public static Vector2 PointerPosition { get; private set; }

    /// <summary>The pointer's movement since the last frame, in pixels.</summary>
    public static Vector2 PointerMove { get; private set; }

    /// <summary>Notches turned in this frame: y away from the user, x to the right.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The wheel's movement as a pinch: the change of distance between two fingers, in pixels.</summary>
    public static float WheelPinch => Wheel.Y * PixelsPerNotch;

    /// <summary>What was typed in this frame, accents and input methods applied.</summary>
    public static ReadOnlySpan<char> Text => CollectionsMarshal.AsSpan(text);

    /// <summary>All fingers on the screen, including those lifted in this frame. The mouse counts as finger 0 while its left button is held.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>True if the gamepad was used last. Hints should then name its buttons instead of keys.</summary>
    public static bool UsesGamepad { get; private set; }

    /// <summary>The device's acceleration in g, along the screen's axes; zero without a sensor.</summary>
    public static Vector3 Acceleration => source.Acceleration;

    /// <summary>The text on the system's clipboard.</summary>
    public static string Clipboard { get => source.Clipboard; set => source.Clipboard = value; }

    /// <summary>Hides the pointer and reports only its movement, for flying with the mouse. A captured pointer clicks nothing.</summary>
    public static bool IsPointerCaptured
    {
        get => isPointerCaptured;
        set
        {
            if (isPointerCaptured == value) return;
            isPointerCaptured = value;
            source.CapturePointer(value);
        }
    }

    public static bool HasShift => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    public static bool HasControl => IsDown(Key.LeftControl) || IsDown(Key.RightControl);

    /// <summary>True while Alt changes what another key does.</summary>
    public static bool HasAlt => IsDown(Key.RightAlt) || (IsDown(Key.LeftAlt) && Time.UnscaledNow < altSince + AltSeconds);

    public static bool IsDown(Key key) => keys.IsDown((int)key);

    public static bool WasPressed(Key key) => keys.WasPressed((int)key);

    public static bool WasReleased(Key key) => keys.WasReleased((int)key);

    /// <summary>True when the key was pressed in this frame, or is held and repeats as in a text field.</summary>
    public static bool WasTyped(Key key) => WasPressed(key) || (isRepeating && key == heldKey);

    public static bool IsDown(MouseButton button) => mouseButtons.IsDown((int)button);

    public static bool WasPressed(MouseButton button) => mouseButtons.WasPressed((int)button);

    public static bool WasReleased(MouseButton button) => mouseButtons.WasReleased((int)button);

    public static bool IsDown(GamepadButton button) => gamepadButtons.IsDown((int)button);

    public static bool WasPressed(GamepadButton button) => gamepadButtons.WasPressed((int)button);

    public static bool WasReleased(GamepadButton button) => gamepadButtons.WasReleased((int)button);

    /// <summary>How far a stick or trigger is moved. Sticks have a dead zone, so a worn one at rest reads 0.</summary>
    public static float Axis(GamepadAxis axis) => axes[(int)axis];

    /// <summary>False while fingers on a touch screen were used last: there is no pointer to hover then.</summary>
    internal static bool HasMouse { get; private set; } = true;

    /// <summary>The text and the other keys of this frame in their order, for fields that edit text.</summary>
    internal static ReadOnlySpan<KeyStroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    /// <summary>Keeps the text that a widget has used from the others in this frame.</summary>
    internal static void DropText()
    {
        text.Clear();
        strokes.RemoveAll(static stroke => stroke.Length > 0);
    }

    /// <summary>Leaves only what was typed after the Tab key, which belongs to the next widget.</summary>
    internal static void DropStrokesBeforeTab() => strokes.RemoveRange(0, strokes.FindIndex(static stroke => stroke.Key == Key.Tab) + 1);

    /// <summary>Reads the devices for a new frame.</summary>
    internal static void Poll()
    {
        source.Refresh();
        var (hadControl, hadShift) = (HasControl, HasShift);
        ReadButtons();
        ReadStick(GamepadAxis.LeftX, GamepadAxis.LeftY);
        ReadStick(GamepadAxis.RightX, GamepadAxis.RightY);
        for (var trigger = GamepadAxis.LeftTrigger; trigger <= GamepadAxis.RightTrigger; trigger++) axes[(int)trigger] = source.Axis(trigger);
        RepeatHeldKey();
        ReadStrokes(hadControl, hadShift);
        PointerMove = source.PointerMove;
        PointerPosition = source.PointerPosition;
        Wheel = source.Wheel;
        ReadTouches();
        NoteDevice();
    }

    [ResetState]
    static void Reset()
    {
        isPointerCaptured = false;
        Source = new ManualInput();
        keys.Clear();
        mouseButtons.Clear();
        gamepadButtons.Clear();
        Array.Clear(axes);
        text.Clear();
        strokes.Clear();
        touches.Clear();
        PointerPosition = default;
        PointerMove = default;
        Wheel = default;
        heldKey = Key.None;
        isRepeating = false;
        HasMouse = true;
        UsesGamepad = false;
    }

    static void ReadButtons()
    {
        keys.Turn();
        foreach (var key in allKeys) keys.Set((int)key, source.IsDown(key));
        if (WasPressed(Key.LeftAlt)) altSince = Time.UnscaledNow;
        mouseButtons.Turn();
        foreach (var button in allMouseButtons) mouseButtons.Set((int)button, source.IsDown(button));
        gamepadButtons.Turn();
        foreach (var button in allGamepadButtons) gamepadButtons.Set((int)button, source.IsDown(button));
    }

    /// <summary>The dead zone is round, and the amount grows from 0 at its edge. A zone for each axis would hold fine aiming to the axes.</summary>
    static void ReadStick(GamepadAxis x, GamepadAxis y)
    {
        var stick = new Vector2(source.Axis(x), source.Axis(y));
        var length = stick.Length();
        stick = length <= StickDeadZone ? default : stick / length * MathF.Min(1, (length - StickDeadZone) / (1 - StickDeadZone));
        (axes[(int)x], axes[(int)y]) = (stick.X, stick.Y);
    }

    static void NoteDevice()
    {
        var sticks = new Vector4(Axis(GamepadAxis.LeftX), Axis(GamepadAxis.LeftY), Axis(GamepadAxis.RightX), Axis(GamepadAxis.RightY));
        if (sticks.Length() > StickInUse || Array.Exists(allGamepadButtons, IsDown)) UsesGamepad = true;
        else if (!source.HasGamepad || PointerMove != default || touches.Count > 0 || WasPressed(heldKey)) UsesGamepad = false;
    }

    static void RepeatHeldKey()
    {
        isRepeating = false;
        foreach (var key in allKeys)
        {
            if (!WasPressed(key)) continue;
            heldKey = key;
            nextRepeat = Time.UnscaledNow + RepeatDelay;
        }

        if (!IsDown(heldKey) || Time.UnscaledNow < nextRepeat) return;
        isRepeating = true;
        nextRepeat = Time.UnscaledNow + RepeatInterval;
    }

    static void ReadStrokes(bool hadControl, bool hadShift)
    {
        text.Clear();
        pressed.Clear();
        strokes.Clear();
        source.ReadText(text);
        source.ReadPressed(pressed);
        KeyStroke.Merge(pressed, text.Count, hadControl, hadShift, strokes);
        if (isRepeating && (HasControl || !KeyStroke.Prints(heldKey))) strokes.Add(new KeyStroke(heldKey, HasControl, HasShift));
    }

    static void ReadTouches()
    {
        lastTouches.Clear();
        lastTouches.AddRange(touches);
        touches.Clear();
        fingers.Clear();
        source.ReadFingers(fingers);
        HasMouse = fingers.Count == 0 && (HasMouse || PointerMove != default || IsDown(MouseButton.Left));
        if (fingers.Count == 0 && IsDown(MouseButton.Left) && !isPointerCaptured) fingers.Add((0, PointerPosition));

        foreach (var (finger, position) in fingers)
        {
            var last = FindLast(finger);
            var move = last is { } before ? position - before.Position : default;
            var phase = last == null ? TouchPhase.Began : move == default ? TouchPhase.Stationary : TouchPhase.Moved;
            touches.Add(new Touch(finger, phase, position, move));
        }

        foreach (var last in lastTouches)
            if (last.IsDown && !IsOnScreen(last.Finger))
                touches.Add(last with { Phase = isPointerCaptured ? TouchPhase.Cancelled : TouchPhase.Ended, Move = default });
    }

    static Touch? FindLast(int finger)
    {
        foreach (var touch in lastTouches)
            if (touch.Finger == finger && touch.IsDown)
                return touch;

        return null;
    }

    static bool IsOnScreen(int finger)
    {
        foreach (var touch in touches)
            if (touch.Finger == finger)
                return true;

        return false;
    }
}
