namespace OrrinEngine;

/// <summary>Which buttons of a device are down in this frame and were in the last one.</summary>
sealed class ButtonStates(int count)
{
    bool[] now = new bool[count];
    bool[] before = new bool[count];

    public bool IsDown(int button) => now[button];

    public bool WasPressed(int button) => now[button] && !before[button];

    public bool WasReleased(int button) => !now[button] && before[button];

    /// <summary>Begins the next frame. Every button then has to be set anew.</summary>
    public void Turn() => (now, before) = (before, now);

    public void Set(int button, bool down) => now[button] = down;

    public void Clear()
    {
        Array.Clear(now);
        Array.Clear(before);
    }
}
