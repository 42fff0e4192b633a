namespace Zarn;

/// <summary>
/// The flight model of the local player's plane: steering, speed, manoeuvres and the limits of the battle area. <see cref="Zarn.ExecuteOrder"/>
/// connects its nodes and updates it.
/// </summary>
public partial class FlyController : SceneBehaviour
{
    /// <summary>Smoothing of the turn right after a manoeuvre, in seconds; it becomes more direct again within a second.</summary>
    const float SoftDirectionTime = 0.2f;

    public InputSystemQX inputSystem = Host.IsDesktop ? new DesktopInputSystem() : new InputSystemQX();
    public readonly FlySystem flySystem = new();
    public readonly BalanceSystem balanceSystem = new();
    public readonly AutoPilotSystem pilotSystem = new();
    public readonly PowerSystem powerSystem = new();
    public readonly CameraFollowSystem followSystem = new();
    public readonly AeroManager aeroManager = new();

    [Stored] public bool autoFindBalance = true;
    [Stored] public bool powerOn = true;

    public readonly FlyParams flyParams = new();
    public readonly HorizRollArgs horizRollArgs = new();
    public readonly FlipFlopArgs flipFlopArgs = new();
    public readonly ClimboutArgs climboutArgs = new();

    [Stored] public float aeroHorizRoolLerpScale = 2; // templates may name it; nothing reads it

    /// <summary>Turn rate in degrees per second.</summary>
    public float agility = 36;

    /// <summary>Normal speed in metres per second.</summary>
    public float planeSpeed = 160;

    // From the outside in: the root moves through the world, the model leans in it, and the camera hangs beside the model.
    public Transform planeTrans { get; private set; }

    public Transform modelTrans { get; private set; }

    public Transform cameraTrans { get; private set; }

    public Transform cameraAeroTrans { get; private set; }

    public Transform modelAeroTrans { get; private set; }

    public Transform cameraParentTrans { get; private set; }

    public PlayerPlaneHierarchyKeeper Keeper { get; private set; }

    public AeroController aero { get; private set; }

    public DFMStateMachine? dfmStateMachine { get; private set; }

    // A manoeuvre runs through these states:
    //                                                      isAerobatic  aerobaticLastStep  aerobaticFlag
    //   none                                               false        false              true
    //   requested, and prepared in the next frame          true         either             true
    //   in control of the plane                            true         false              false
    //   over for the player, while the camera swings back  false        true               true

    /// <summary>True from the request of a manoeuvre until it returns control to the player.</summary>
    public bool isAerobatic { get; private set; }

    /// <summary>True after a manoeuvre has returned control, while it still moves camera and model back to their normal position.</summary>
    public bool aerobaticLastStep { get; private set; }

    /// <summary>True if the next manoeuvre has to be prepared before it starts.</summary>
    public bool aerobaticFlag { get; private set; } = true;

    /// <summary>The latest manoeuvre. It stays when the manoeuvre is over, until the plane is lost or lands.</summary>
    public AerobaticType aerobaticType { get; private set; }

    /// <summary>The stick in this frame: x is pitch (+ nose down), y turn (+ right), each from -1 to 1.</summary>
    public Vector2 currentAcceleration { get; private set; }

    public PowerState powerState { get; private set; }

    // Limits of lean and camera. They are 0 after a reset and grow back to those of the tuning.
    public float cameraMaxPositionX { get; private set; }

    public float modelUpMaxAngleX { get; private set; }

    public float modelDownMaxAngleX { get; private set; }

    public float cameraUpAngleX { get; private set; }

    public float cameraDownAngleX { get; private set; }

    public float modelMaxAngleZ { get; private set; }

    /// <summary>Seconds in which the plane's turn follows the stick.</summary>
    public float directionSmoothTime { get; private set; }

    public ISpeedingEffect speedingEffect { get; private set; }

    public IEnergyProvider EnergyProvider { get; private set; }

    /// <summary>The controller for take-off and landing; null for planes that can't land.</summary>
    public TakeOffAndLandController? TolCtrl => field.Exists() ? field : field = GetComponent<TakeOffAndLandController>();

    public bool CanTakeoffOrLand { get; private set; }

    /// <summary>True if this class controls the plane, which is in the air. On the ground <see cref="TolCtrl"/> does.</summary>
    public bool InControlling { get; private set; }

    /// <summary>True during the opening cutscene of the escort mode, in which the plane flies straight ahead.</summary>
    public bool IsFlyingInMovie { get; set; }

    /// <summary>Speed during that cutscene in metres per second.</summary>
    public float FlyingInMovieSpeed { get; set; }

    /// <summary>True if a manoeuvre can start: the plane is in the air, and neither a manoeuvre nor the autopilot controls it.</summary>
    public bool CanStartAero => InControlling && !isAerobatic && !pilotSystem.isAutoPiloting;

    /// <summary>True while the stick has no effect because the plane flies by itself.</summary>
    public bool IsSteeringSuspended => pilotSystem.isAutoPiloting || IsInLoop;

    /// <summary>True during a manoeuvre that turns the whole plane.</summary>
    public bool IsInLoop => isAerobatic && aerobaticType is AerobaticType.Climbout or AerobaticType.FlipFlop;

    /// <summary>The angle in the range (-180, 180] degrees. Very small angles become 0.</summary>
    [PublicApi]
    public static float CorrectRot(float rot)
    {
        var angle = Mathfx.NormalizeAngleHalf(rot);
        return MathF.Abs(angle) <= 0.05f ? 0 : angle;
    }

    /// <summary>Takes the plane's nodes from its view. Call it before <see cref="DoStart"/>.</summary>
    public void Connect(PlayerPlaneHierarchyKeeper keeper)
    {
        Keeper = keeper;
        aero = keeper.AeroController;
        planeTrans = Transform;
        (modelTrans, modelAeroTrans) = (keeper.FighterRotate, keeper.AeroRotate);
        cameraTrans = keeper.MainCamera.Transform;
        cameraAeroTrans = keeper.CameraAero;
        cameraParentTrans = keeper.CameraOffset;
    }

    /// <summary>Takes control of the plane after the take-off.</summary>
    public void TakeControl(float speed)
    {
        InControlling = true;
        speedingEffect.StartSpeedUpEffect();
        powerSystem.TakeOff(speed);
        if (powerState == PowerState.SpeedUp) followSystem.speedUpStartTime = Time.Now;
    }

    /// <summary>Passes control to the ground controller.</summary>
    public void DropControl(float speed, bool landing)
    {
        InControlling = false;
        if (isAerobatic || aerobaticLastStep) BreakOffManoeuvre();
        speedingEffect.StopSpeedUpEffect();
        TolCtrl!.TakeControl(speed, landing);
    }

    public void PressSpeedUp()
    {
        if (powerState != PowerState.SpeedUp) followSystem.speedUpStartTime = Time.Now;
        powerState = PowerState.SpeedUp;
    }

    public void ReleaseSpeedUp() => powerState = PowerState.AdjustFromSpeedUp;

    public void PressSpeedDown() => powerState = PowerState.SpeedDown;

    public void ReleaseSpeedDown() => powerState = PowerState.AdjustFromSpeedDown;

    /// <summary>Starts a manoeuvre if possible.</summary>
    public void StartAero(int type)
    {
        if (!CanStartAero) return;
        isAerobatic = true;
        aerobaticType = (AerobaticType)type;
    }

    public void OnStartAerobatic(int type) => StartAero(type);

    /// <summary>Returns control to the player. The manoeuvre continues with its last step.</summary>
    public void setSpecialReset()
    {
        isAerobatic = false;
        aerobaticLastStep = true;
        aerobaticFlag = true;
    }

    /// <summary>Called by the manoeuvre when its last step is done.</summary>
    public void EndLastStep() => aerobaticLastStep = false;

    /// <summary>Makes the plane's lean, camera and turning start gently, for example after a manoeuvre.</summary>
    public void SoftenLimits()
    {
        ClearLimits();
        directionSmoothTime = SoftDirectionTime;
    }

    [PublicApi]
    public void SetNeutralVector() => inputSystem.SetNeutralVector();

    /// <summary>Resets speed and input after the plane was built, so that it starts at its normal speed.</summary>
    public void ResetAfterBuildUnit()
    {
        if (InControlling) powerSystem.ResetSpeed();
        inputSystem.Reset();
    }

    public void ResetAfterDestoryUnit()
    {
        powerState = PowerState.Normal;
        ForgetManoeuvre();
        if (pilotSystem.isAutoPiloting) pilotSystem.EndAutoPiloting();
        inputSystem.Reset();
        followSystem.Reset();
        flySystem.Reset();
        ClearLimits();
    }

    protected override void OnEnabled()
    {
        Messenger<int>.AddListener("StartAerobatic", OnStartAerobatic);
        Messenger<bool>.AddListener("UpSpeedAction", OnUpSpeedAction);
        Messenger<bool>.AddListener("DownSpeedAction", OnDownSpeedAction);
    }

    protected override void OnDisabled()
    {
        powerState = PowerState.Normal;
        Messenger<int>.RemoveListener("StartAerobatic", OnStartAerobatic);
        Messenger<bool>.RemoveListener("UpSpeedAction", OnUpSpeedAction);
        Messenger<bool>.RemoveListener("DownSpeedAction", OnDownSpeedAction);
    }

    protected override void OnDestroyed() => FlightAcceleration.ClearInputSystem();

    void OnUpSpeedAction(bool pressed)
    {
        if (pressed)
            PressSpeedUp();
        else
            ReleaseSpeedUp();
    }

    void OnDownSpeedAction(bool pressed)
    {
        if (pressed)
            PressSpeedDown();
        else
            ReleaseSpeedDown();
    }

    /// <summary>Ends a manoeuvre when the plane is on the ground. Otherwise model and camera would keep the pose that they had in it.</summary>
    void BreakOffManoeuvre()
    {
        aeroManager.horizRoll.SendMsgEndingForTrail(aerobaticType, 0);
        ForgetManoeuvre();
        cameraParentTrans.SetParent(planeTrans);
        aero.ResetAfterDestoryUnit();
        aero.ResetAfterBuildUnit();
    }

    void ForgetManoeuvre()
    {
        aeroManager.EndAll();
        isAerobatic = false;
        aerobaticFlag = true;
        aerobaticType = AerobaticType.None;
    }

    void ClearLimits()
    {
        cameraMaxPositionX = 0;
        modelUpMaxAngleX = 0;
        modelDownMaxAngleX = 0;
        cameraUpAngleX = 0;
        cameraDownAngleX = 0;
        modelMaxAngleZ = 0;
    }
}
