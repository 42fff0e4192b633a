namespace Zarn;

/// <summary>The keys and gamepad buttons of each action. The sticks of a gamepad steer as well.</summary>
public static class PilotKeys
{
    static readonly (Key Main, Key Other, GamepadButton Button)[] keys =
    [
        (Key.W, Key.Up, GamepadButton.Up),
        (Key.S, Key.Down, GamepadButton.Down),
        (Key.A, Key.Left, GamepadButton.Left),
        (Key.D, Key.Right, GamepadButton.Right),
        (Key.LeftShift, Key.RightShift, GamepadButton.RightTrigger),
        (Key.LeftControl, Key.RightControl, GamepadButton.LeftTrigger),
        (Key.Q, Key.None, GamepadButton.LeftShoulder),
        (Key.E, Key.None, GamepadButton.RightShoulder),
        (Key.R, Key.None, GamepadButton.East),
        (Key.F, Key.None, GamepadButton.North),
        (Key.V, Key.None, GamepadButton.RightStick),
        (Key.C, Key.None, GamepadButton.LeftStick),
    ];

    /// <summary>For scripts, to which keys and buttons are the same kind of number.</summary>
    public static bool WasPausePressed => Input.WasPressed(Key.Escape) || Input.WasPressed(GamepadButton.Start);

    /// <summary>The key to tell a player.</summary>
    public static Key KeyOf(PilotAction action) => keys[(int)action].Main;

    /// <summary>What stands on that key, or on the button while the player holds a gamepad.</summary>
    public static string NameOf(PilotAction action) => Input.UsesGamepad ? NameOf(ButtonOf(action)) : NameOf(KeyOf(action));

    public static GamepadButton ButtonOf(PilotAction action) => keys[(int)action].Button;

    /// <summary>False while somebody types.</summary>
    public static bool IsDown(PilotAction action)
    {
        var (main, other, button) = keys[(int)action];
        return !EventSystem.IsTyping && (Input.IsDown(main) || Input.IsDown(other) || Input.IsDown(button));
    }

    /// <inheritdoc cref="IsDown"/>
    public static bool WasPressed(PilotAction action)
    {
        var (main, other, button) = keys[(int)action];
        return !EventSystem.IsTyping && (Input.WasPressed(main) || Input.WasPressed(other) || Input.WasPressed(button));
    }

    static string NameOf(Key key) => key switch
    {
        Key.LeftShift => "Shift",
        Key.LeftControl => "Ctrl",
        _ => $"{key}",
    };

    static string NameOf(GamepadButton button) => button switch
    {
        GamepadButton.North => "Y",
        GamepadButton.East => "B",
        GamepadButton.LeftShoulder => "LB",
        GamepadButton.RightShoulder => "RB",
        GamepadButton.LeftTrigger => "LT",
        GamepadButton.RightTrigger => "RT",
        GamepadButton.LeftStick => "LS",
        GamepadButton.RightStick => "RS",
        _ => $"{button}",
    };
}
