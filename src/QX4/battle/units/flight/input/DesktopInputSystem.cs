namespace Zarn;

/// <summary>Steering at a desk. Keys, gamepad and mouse all work at any time: the one that is used has the plane.</summary>
public class DesktopInputSystem : InputSystemQX
{
    const float GamepadDeadZone = 0.12f;

    readonly KeyStick keyStick = new();
    FlyController controller;

    /// <summary>What the mouse moves.</summary>
    public AimMark Aim { get; } = new();

    public override void Init(WorldObject player)
    {
        controller = player.GetComponent<FlyController>()!;
        player.GetOrAddComponent<PilotCommands>();
        Reset();
    }

    public override void DoUpdate()
    {
        keyStick.Step(ReadKeys(), Time.Delta);
        var stick = keyStick.Value + ReadGamepad();
        var nose = controller.planeTrans.Forward;
        if (stick != default || controller.IsSteeringSuspended)
        {
            Aim.RestOn(nose);
            joystickInput = FromStick(Vector2.Clamp(stick, -Vector2.One, Vector2.One));
            return;
        }

        Aim.Move(ReadMouse(), controller.cameraTrans, nose);
        joystickInput = Aim.IsActive
            ? AimMark.Steer(Aim.Direction, controller.planeTrans.Rotation, controller.flySystem.currentDirection, controller.flyParams)
            : default;
    }

    public override Vector2 GetInput() => output = joystickInput;

    public override void Reset()
    {
        base.Reset();
        keyStick.Release();
        joystickInput = default;
        Aim.RestOn(controller.planeTrans.Forward);
    }

    static Vector2 ReadKeys() => new(
        Axis(PilotAction.TurnRight, PilotAction.TurnLeft),
        Axis(PilotAction.NoseUp, PilotAction.NoseDown));

    static float Axis(PilotAction plus, PilotAction minus) => (PilotKeys.IsDown(plus) ? 1 : 0) - (PilotKeys.IsDown(minus) ? 1 : 0);

    static Vector2 ReadMouse()
    {
        if (!Input.IsPointerCaptured || SecondCameraUtil.HasMouse) return default;
        var way = Input.PointerMove;
        return ProfileProxyCache.LocalUserProfile_IsRevertY ? way with { Y = -way.Y } : way;
    }

    static Vector2 ReadGamepad()
    {
        var stick = new Vector2(Input.Axis(GamepadAxis.LeftX), Input.Axis(GamepadAxis.LeftY));
        var length = stick.Length();
        return length <= GamepadDeadZone ? default : stick / length * MathF.Min(1, (length - GamepadDeadZone) / (1 - GamepadDeadZone));
    }
}
