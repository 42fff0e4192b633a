namespace Zarn;

/// <summary>Steering on touch screens, with the on-screen stick or by tilting the device, depending on the player's settings.</summary>
public class InputSystemQX : IInputSystem
{
    public readonly InputAcceleration inputAcceleration = new();
    public Vector2 joystickInput;
    public Vector2 maxAcceleration;
    public TouchJoyStick? JoyStick;
    public Vector2 output;

    /// <summary>True while the input only sets the direction of the nose. The wings are then levelled as if the stick were released.</summary>
    public virtual bool LeavesWingsAlone => false;

    static bool UsesStick => ProfileProxyCache.LocalUserProfile_IsControlPad;

    public virtual void Init(WorldObject player) { }

    public virtual void DoUpdate()
    {
        if (!UsesStick)
        {
            inputAcceleration.DoUpdate();
            return;
        }

        if (!JoyStick.Exists()) JoyStick = WorldObject.FindComponent<TouchJoyStick>();
        if (JoyStick.Exists()) joystickInput = FromStick(JoyStick.Output);
    }

    public virtual Vector2 GetInput() => output = UsesStick ? joystickInput : inputAcceleration.currentAcceleration;

    public void SetParams(float sensitivity, Vector2 maxAcceleration, int inputSmoothCacheCnt)
    {
        this.maxAcceleration = maxAcceleration;
        if (!UsesStick) inputAcceleration.SetParams(sensitivity, maxAcceleration, inputSmoothCacheCnt);
    }

    public void SetNeutralVector() => inputAcceleration.SetNeutralVector();

    public Vector2 GetMaxAcceleration() => maxAcceleration;

    public virtual void Reset() => inputAcceleration.ResetInput();

    /// <summary>Converts stick input to steering. Up raises the nose, unless the player has inverted it.</summary>
    protected static Vector2 FromStick(Vector2 stick) =>
        new(ProfileProxyCache.LocalUserProfile_IsRevertY ? stick.Y : -stick.Y, stick.X);
}
