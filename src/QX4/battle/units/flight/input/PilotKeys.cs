namespace Zarn;

/// <summary>The keys, mouse buttons and gamepad buttons for each action. A gamepad's left stick steers.</summary>
public static class PilotKeys
{
    static readonly Dictionary<PilotAction, Binding> bindings = new()
    {
        [PilotAction.NoseUp] = new(Key.W, Key.Up),
        [PilotAction.NoseDown] = new(Key.S, Key.Down),
        [PilotAction.TurnLeft] = new(Key.A, Key.Left),
        [PilotAction.TurnRight] = new(Key.D, Key.Right),
        [PilotAction.SpeedUp] = new(Key.LeftShift, Key.RightShift, GamepadButton.LeftTrigger),
        [PilotAction.SpeedDown] = new(Key.LeftControl, Key.RightControl, GamepadButton.LeftShoulder),

        [PilotAction.Cannon] = new(Key.J, Button: GamepadButton.RightTrigger, Mouse: MouseButton.Left),
        [PilotAction.Missile] = new(Key.Space, Button: GamepadButton.RightShoulder, Mouse: MouseButton.Right),
        [PilotAction.Decoy] = new(Key.X, Button: GamepadButton.South),
        [PilotAction.DogFight] = new(Key.C, Button: GamepadButton.West),
        [PilotAction.NextTarget] = new(Key.Tab, Button: GamepadButton.North),
        [PilotAction.GroundMissile] = new(Key.G, Button: GamepadButton.Down),

        [PilotAction.RollLeft] = new(Key.Q, Button: GamepadButton.LeftStick),
        [PilotAction.RollRight] = new(Key.E, Button: GamepadButton.RightStick),
        [PilotAction.TurnBack] = new(Key.R, Button: GamepadButton.East),
        [PilotAction.ClimbOut] = new(Key.F, Button: GamepadButton.Up),

        [PilotAction.MissileCamera] = new(Key.T, Button: GamepadButton.Left),
        [PilotAction.SwitchCamera] = new(Key.V, Button: GamepadButton.Right),
        [PilotAction.Smoke] = new(Key.Z, Button: GamepadButton.Select),

        [PilotAction.OrderAttack] = new(Key.Digit1, Button: GamepadButton.Left, IsOrder: true),
        [PilotAction.OrderCover] = new(Key.Digit2, Button: GamepadButton.Up, IsOrder: true),
        [PilotAction.OrderGather] = new(Key.Digit3, Button: GamepadButton.Right, IsOrder: true),
    };

    /// <summary>Cached here, because the runtime drops its own cache of names now and then, and filling it again takes 5 kB.</summary>
    static readonly Dictionary<Key, string> keyNames = Enum.GetValues<Key>().Distinct().ToDictionary(key => key, key => key.ToString());

    /// <summary>True when the player presses a key or button for the pause. For scripts, which can't distinguish keys from buttons.</summary>
    public static bool WasPausePressed => !EventSystem.IsTyping && Input.WasPressed(Key.Escape) || Input.WasPressed(GamepadButton.Start);

    /// <summary>True when the player presses a key or button to skip a cutscene.</summary>
    public static bool WasSkipPressed => !EventSystem.IsTyping && !Input.HasAlt && Input.WasPressed(Key.Enter) || Input.WasPressed(GamepadButton.South);

    /// <summary>
    /// True while the player presses any key or button of a flight. It counts on pages too, where it does something else. Those for the speed don't count:
    /// many players hold them on into the next flight.
    /// </summary>
    public static bool IsAnyDown => bindings.Any(static binding => binding.Key is not (PilotAction.SpeedUp or PilotAction.SpeedDown) && binding.Value.IsDown);

    public static Key KeyOf(PilotAction action) => bindings[action].Main;

    public static MouseButton? MouseButtonOf(PilotAction action) => bindings[action].Mouse;

    /// <summary>A short label for a key hint: the gamepad's button if the player uses one, otherwise the mouse button or key.</summary>
    public static string NameOf(PilotAction action) => bindings[action] switch
    {
        { IsOrder: true, Button: var button } when Input.UsesGamepad => $"{NameOf(GamepadButton.Select)} {NameOf(button)}",
        { Button: var button } when Input.UsesGamepad => NameOf(button),
        { Mouse: { } mouse } => LanguageManager.GetValue(mouse == MouseButton.Left ? "LeftMouseButton" : "RightMouseButton"),
        { Main: var key } => NameOf(key),
    };

    /// <summary>The label of an action's key, even if a mouse button also performs it.</summary>
    public static string KeyNameOf(PilotAction action) => NameOf(KeyOf(action));

    /// <summary>True while an action's key or button is pressed; false while the player types. Mouse buttons only count while the mouse steers.</summary>
    public static bool IsDown(PilotAction action) => Test(bindings[action], Input.IsDown, Input.IsDown, Input.IsDown);

    /// <inheritdoc cref="IsDown"/>
    public static bool WasPressed(PilotAction action) => Test(bindings[action], Input.WasPressed, Input.WasPressed, Input.WasPressed);

    static bool Test(Binding binding, Func<Key, bool> key, Func<GamepadButton, bool> gamepad, Func<MouseButton, bool> mouse) =>
        !EventSystem.IsTyping
        && (key(binding.Main) || key(binding.Other)
            || (binding.Button is { } button && binding.IsOrder == IsForOrders(button) && gamepad(button))
            || (binding.Mouse is { } click && Input.IsPointerCaptured && mouse(click)));

    /// <summary>True if a button gives an order to the wingmen. The gamepad has no free buttons, so Back turns the directional pad into three more.</summary>
    static bool IsForOrders(GamepadButton button) =>
        button is GamepadButton.Select or GamepadButton.Left or GamepadButton.Up or GamepadButton.Right
        && Input.IsDown(GamepadButton.Select) && WingmanOrders.CanGive;

    static string NameOf(Key key) => key switch
    {
        >= Key.Digit0 and <= Key.Digit9 => ((char)key).ToString(),
        Key.LeftShift => "Shift",
        Key.LeftControl => LanguageManager.GetValue("ControlKey"),
        Key.Space => LanguageManager.GetValue("SpaceBar"),
        _ => keyNames[key],
    };

    static string NameOf(GamepadButton? button) => button switch
    {
        GamepadButton.North => "Y",
        GamepadButton.East => "B",
        GamepadButton.South => "A",
        GamepadButton.West => "X",
        GamepadButton.LeftShoulder => "LB",
        GamepadButton.RightShoulder => "RB",
        GamepadButton.LeftTrigger => "LT",
        GamepadButton.RightTrigger => "RT",
        GamepadButton.LeftStick => "L3",
        GamepadButton.RightStick => "R3",
        GamepadButton.Up => "↑",
        GamepadButton.Down => "↓",
        GamepadButton.Left => "←",
        GamepadButton.Right => "→",
        GamepadButton.Select => "Back",
        _ => LanguageManager.GetValue("LeftStick"),
    };

    readonly record struct Binding(Key Main, Key Other = Key.None, GamepadButton? Button = null, MouseButton? Mouse = null, bool IsOrder = false)
    {
        public bool IsDown =>
            Input.IsDown(Main) || Input.IsDown(Other) || (Button is { } button && Input.IsDown(button)) || (Mouse is { } click && Input.IsDown(click));
    }
}
