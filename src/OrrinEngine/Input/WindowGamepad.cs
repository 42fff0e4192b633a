using Raylib_cs;

namespace OrrinEngine;

/// <summary>The gamepad that was used last. Throttles, pedals and other joysticks without a known layout are never used.</summary>
sealed class WindowGamepad
{
    const int Slots = 4; // that Raylib reads
    const int None = -1;

    /// <summary>A trigger counts as pressed from 30 of its 255 steps on. Raylib's own limit is beyond half-way.</summary>
    const float TriggerPull = 29.5f / 255;

    /// <summary>How far a stick has to move for its gamepad to be taken up. Worn ones tremble.</summary>
    const float StickMove = 0.3f;

    static readonly GamepadButton[] allButtons = Enum.GetValues<GamepadButton>();

    readonly Pose[] poses = new Pose[Slots];
    int current = None;
    uint heldBefore; // buttons that went down while another window had the focus, until they are let go
    bool isFocused;

    public bool IsPlugged => current != None;

    /// <param name="hasFocus">Whether the window has the focus. Without it, the player is using the gamepad for another program.</param>
    public void Refresh(bool hasFocus)
    {
        isFocused = hasFocus;
        for (var i = 0; i < Slots; i++)
            if (NoteUse(i))
                current = i;

        if (IsPlugged && !poses[current].IsPlugged) current = None;
        if (IsPlugged) heldBefore = poses[current].Buttons & (hasFocus ? heldBefore : uint.MaxValue);
    }

    public bool IsDown(GamepadButton button) => IsPlugged && isFocused && (poses[current].Buttons & ~heldBefore & Bit(button)) != 0;

    public float Axis(GamepadAxis axis) => IsPlugged && isFocused ? Axis(current, axis) : 0;

    /// <summary>True if a button went down or a stick moved since the last call. What is held while the gamepad is plugged in doesn't count.</summary>
    bool NoteUse(int slot)
    {
        ref var last = ref poses[slot];
        if (!Raylib.IsGamepadAvailable(slot))
        {
            last = default;
            return false;
        }

        var now = new Pose(true, ReadButtons(slot), ReadSticks(slot));
        var hasMoved = Vector4.Distance(now.Sticks, last.Sticks) > StickMove;
        var wasUsed = last.IsPlugged && (hasMoved || (now.Buttons & ~last.Buttons) != 0);
        last = hasMoved || !last.IsPlugged ? now : now with { Sticks = last.Sticks };
        return wasUsed;
    }

    static uint ReadButtons(int slot)
    {
        var buttons = 0u;
        foreach (var button in allButtons)
            if (IsDown(slot, button))
                buttons |= Bit(button);

        return buttons;
    }

    static Vector4 ReadSticks(int slot) => new(
        Axis(slot, GamepadAxis.LeftX), Axis(slot, GamepadAxis.LeftY), Axis(slot, GamepadAxis.RightX), Axis(slot, GamepadAxis.RightY));

    static bool IsDown(int slot, GamepadButton button) => button switch
    {
        GamepadButton.LeftTrigger => Axis(slot, GamepadAxis.LeftTrigger) > TriggerPull,
        GamepadButton.RightTrigger => Axis(slot, GamepadAxis.RightTrigger) > TriggerPull,
        _ => Raylib.IsGamepadButtonDown(slot, (Raylib_cs.GamepadButton)button),
    };

    static float Axis(int slot, GamepadAxis axis)
    {
        var amount = Raylib.GetGamepadAxisMovement(slot, (Raylib_cs.GamepadAxis)axis);
        return axis switch
        {
            GamepadAxis.LeftY or GamepadAxis.RightY => -amount,
            GamepadAxis.LeftTrigger or GamepadAxis.RightTrigger => amount == 0 ? 0 : (amount + 1) / 2, // triggers rest at -1; a 0 stands for a missing one
            _ => amount,
        };
    }

    static uint Bit(GamepadButton button) => 1u << (int)button;

    record struct Pose(bool IsPlugged, uint Buttons, Vector4 Sticks);
}
