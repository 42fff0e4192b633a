using Raylib_cs;

namespace OrrinEngine;

/// <summary>The devices of the window. Touch screens come as the mouse here.</summary>
sealed class WindowInput : IInputSource
{
    /// <summary>Keys that went down since the last frame, maybe up again already.</summary>
    readonly List<Key> tapped = [];
    readonly WindowMouse mouse = new();
    readonly WindowGamepad gamepad = new();
    bool isCaptured;
    Vector2 placeBefore; // to which the pointer returns when it is let go
    int framesToSkip; // the pointer jumps when it is caught and let go, and when the window changes its size or gets the focus back

    public Vector2 PointerPosition =>
        new Vector2(mouse.Position.X, Raylib.GetScreenHeight() - mouse.Position.Y) * Screen.Width / Math.Max(Raylib.GetScreenWidth(), 1); // window units to pixels

    public Vector2 PointerMove { get; private set; }

    public Vector2 Wheel => Raylib.GetMouseWheelMoveV();

    public bool HasGamepad => gamepad.IsPlugged;

    public Vector3 Acceleration => Vector3.Zero;

    public string Clipboard { get => Raylib.GetClipboardText_(); set => Raylib.SetClipboardText(value); }

    public void Refresh()
    {
        tapped.Clear();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed()) tapped.Add((Key)key);

        bool hasFocus = Raylib.IsWindowFocused();
        gamepad.Refresh(hasFocus);
        mouse.Refresh();
        var move = Raylib.GetMouseDelta();
        if (Raylib.IsWindowResized() || (isCaptured && !hasFocus)) framesToSkip = 3; // without the focus the pointer belongs to another program
        PointerMove = framesToSkip > 0 ? Vector2.Zero : new Vector2(move.X, -move.Y);
        framesToSkip = Math.Max(framesToSkip - 1, 0);
    }

    public bool IsDown(Key key) => key != Key.None && (Raylib.IsKeyDown((KeyboardKey)key) || tapped.Contains(key));

    public bool IsDown(MouseButton button) => mouse.IsDown(button);

    public bool IsDown(GamepadButton button) => gamepad.IsDown(button);

    public float Axis(GamepadAxis axis) => gamepad.Axis(axis);

    public void ReadPressed(List<Key> pressed) => pressed.AddRange(tapped);

    public void ReadText(List<char> typed)
    {
        Span<char> units = stackalloc char[2];
        for (var code = Raylib.GetCharPressed(); code != 0; code = Raylib.GetCharPressed())
        {
            if (!System.Text.Rune.TryCreate(code, out var rune)) continue;
            typed.AddRange(units[..rune.EncodeToUtf16(units)]);
        }
    }

    public void ReadFingers(List<(int Finger, Vector2 Position)> fingers) { }

    public void CapturePointer(bool captured)
    {
        if (isCaptured == captured) return;
        isCaptured = captured;
        framesToSkip = 1;
        if (captured)
        {
            placeBefore = Raylib.GetMousePosition();
            Raylib.DisableCursor();
            return;
        }

        // GLFW overlooks a later movement that ends on exactly the pixel to which it has put the pointer. Beside the old place that disturbs nobody; on it,
        // the button that was pressed before the capture could not be reached in one jump.
        Raylib.EnableCursor();
        Raylib.SetMousePosition((int)placeBefore.X, (int)placeBefore.Y + 1);
    }
}
