namespace Zarn;

/// <summary>Steering with keyboard, gamepad and mouse. All are active at any time, and the one that is used controls the plane.</summary>
public class DesktopInputSystem : InputSystemQX
{
    const float Upright = 0.4f; // how far the plane's top points up; below it the pilot may be flying a loop

    // Degrees from the nose to the mark. A loop keeps it farther ahead than small corrections do, and these don't stop the levelling.
    const float Correction = 5;
    const float CorrectionWhileLevelling = 15;
    const float StickCorrection = 0.6f; // of its full deflection, which a tapped key doesn't reach

    readonly KeyStick keyStick = new();
    Vector2 stick; // of the keys and the gamepad
    FlyController controller;
    bool wasInLoop;

    /// <summary>Factor on the mouse's movement, from the player's settings.</summary>
    public static float MouseSensitivity { get; set; } = 1;

    /// <summary>The aim mark that the mouse moves.</summary>
    public AimMark Aim { get; } = new();

    public override bool LeavesWingsAlone => controller.planeTrans.Up.Y > Upright || IsOnlyCorrecting;

    bool IsOnlyCorrecting => Aim.IsActive
        ? Mathx.Angle(Aim.Goal, controller.planeTrans.Forward) < (controller.balanceSystem.findBalance ? CorrectionWhileLevelling : Correction)
        : stick.Length() < StickCorrection;

    public override void Init(WorldObject player)
    {
        controller = player.GetComponent<FlyController>()!;
        player.GetOrAddComponent<PilotCommands>();
        Reset();
    }

    public override void DoUpdate()
    {
        keyStick.Step(ReadKeys(), Time.Delta);
        stick = keyStick.Value + ReadGamepad();
        var plane = controller.planeTrans;

        // The mouse has no mark on the ground, where a low one would end the take-off, nor in a dog fight, where it would pull the plane back.
        if (stick != default || controller.IsSteeringSuspended || !controller.InControlling || DFMStateMachine.IsRunning)
        {
            wasInLoop = controller.IsInLoop;
            Aim.RestOn(plane.Forward);
            joystickInput = FromStick(Vector2.Clamp(stick, -Vector2.One, Vector2.One));
            return;
        }

        if (wasInLoop) Aim.PointAt(HorizonAhead(plane)); // a steep plane levels out unless the pilot steers
        wasInLoop = false;
        Aim.Move(ReadMouse(), plane.Rotation);
        joystickInput = Aim.IsActive ? AimMark.Steer(Aim.Goal, plane.Rotation, controller.flySystem.currentDirection, controller.flyParams) : default;
    }

    public override Vector2 GetInput() => output = joystickInput;

    public override void Reset()
    {
        base.Reset();
        keyStick.Release();
        (stick, joystickInput) = (default, default);
        Aim.RestOn(controller.planeTrans.Forward);
    }

    /// <summary>The horizontal direction ahead. For a vertical plane it is the direction in which pulling the stick leads.</summary>
    static Vector3 HorizonAhead(Transform plane)
    {
        var ahead = plane.Forward with { Y = 0 };
        return Vector3.Normalize(ahead.Length() > 0.01f ? ahead : plane.Up with { Y = 0 });
    }

    static Vector2 ReadKeys() => new(
        Axis(PilotAction.TurnRight, PilotAction.TurnLeft),
        Axis(PilotAction.NoseUp, PilotAction.NoseDown));

    static float Axis(PilotAction plus, PilotAction minus) => (PilotKeys.IsDown(plus) ? 1 : 0) - (PilotKeys.IsDown(minus) ? 1 : 0);

    static Vector2 ReadMouse()
    {
        if (!Input.IsPointerCaptured || SecondCameraUtil.HasMouse) return default;
        var way = Input.PointerMove * MouseSensitivity;
        return ProfileProxyCache.LocalUserProfile_IsRevertY ? way with { Y = -way.Y } : way;
    }

    static Vector2 ReadGamepad() => new(Input.Axis(GamepadAxis.LeftX), Input.Axis(GamepadAxis.LeftY));

    [ResetState]
    static void ResetSettings() => MouseSensitivity = 1;
}
