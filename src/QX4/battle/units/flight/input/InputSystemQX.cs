namespace Zarn;

/// <summary>Steering on a touch screen: by the stick on it or by tilting it, as the player's profile says.</summary>
public class InputSystemQX : IInputSystem
{
    public readonly InputAcceleration inputAcceleration = new();
    public Vector2 joystickInput;
    public Vector2 maxAcceleration;
    public TouchJoyStick? JoyStick;
    public Vector2 output;

    /// <summary>The pilot only says where the nose is to go: the wings may be levelled while he steers.</summary>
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

    /// <summary>Up lifts the nose unless the player wants it the other way.</summary>
    protected static Vector2 FromStick(Vector2 stick) =>
        new(ProfileProxyCache.LocalUserProfile_IsRevertY ? stick.Y : -stick.Y, stick.X);
}
