namespace Zarn;

/// <summary>
/// Flies the local player's plane: turns it by the stick, sets its speed, lets it fly manoeuvres and holds it within the
/// battle area. <see cref="Zarn.ExecuteOrder"/> connects its nodes and steps it.
/// </summary>
public partial class FlyController : SceneBehaviour
{
    /// <summary>Smoothing of the turn right after a manoeuvre, in seconds; it becomes more direct again within a second.</summary>
    const float SoftDirectionTime = 0.2f;

    // From the outside in: the root moves through the world, the model leans in it, and the camera hangs beside the model.
    public Transform planeTrans;
    public Transform modelTrans;
    public Transform cameraTrans;
    public Transform cameraAeroTrans;
    public Transform modelAeroTrans;
    public Transform cameraParentTrans;
    public AeroController aero;

    public InputSystemQX inputSystem = Host.IsDesktop ? new DesktopInputSystem() : new InputSystemQX();
    public readonly FlySystem flySystem = new();
    public readonly BalanceSystem balanceSystem = new();
    public readonly AutoPilotSystem pilotSystem = new();
    public readonly PowerSystem powerSystem = new();
    public readonly CameraFollowSystem followSystem = new();
    public readonly AeroManager aeroManager = new();

    [Stored] public bool autoFindBalance = true;
    [Stored] public bool powerOn = true;

    /// <summary>A manoeuvre has the plane.</summary>
    public bool isAerobatic;

    /// <summary>A manoeuvre has given the plane back, but still brings camera and model to rest.</summary>
    public bool aerobaticLastStep;

    /// <summary>The next manoeuvre has to be prepared first.</summary>
    public bool aerobaticFlag = true;

    public AerobaticType aerobaticType;

    public readonly FlyParams flyParams = new();
    public readonly HorizRollArgs horizRollArgs = new();
    public readonly FlipFlopArgs flipFlopArgs = new();
    public readonly ClimboutArgs climboutArgs = new();

    public PlayerPlaneHierarchyKeeper Keeper;
    public DFMStateMachine? dfmStateMachine;

    /// <summary>This frame's stick: x is pitch (+ nose down), y turn (+ right), each from -1 to 1.</summary>
    public Vector2 currentAcceleration;

    public PowerState powerState;

    // Limits of lean and camera. They are 0 after a reset and grow back to those of the tuning.
    public float cameraMaxPositionX;
    public float modelUpMaxAngleX;
    public float modelDownMaxAngleX;
    public float cameraUpAngleX;
    public float cameraDownAngleX;
    public float modelMaxAngleZ;
    public float directionSmoothTime;

    [Stored] public float aeroHorizRoolLerpScale = 2; // templates may name it; nothing reads it

    /// <summary>How fast the plane turns, in degrees a second.</summary>
    public float agility = 36;

    /// <summary>Its normal speed.</summary>
    public float planeSpeed = 160;

    public ISpeedingEffect speedingEffect { get; private set; }

    public IEnergyProvider EnergyProvider { get; private set; }

    /// <summary>Only planes that may take off and land have one.</summary>
    public TakeOffAndLandController? TolCtrl => field.Exists() ? field : field = GetComponent<TakeOffAndLandController>();

    public bool CanTakeoffOrLand { get; private set; }

    /// <summary>True in the air; on the ground <see cref="TolCtrl"/> has the plane.</summary>
    public bool InControlling { get; private set; }

    /// <summary>It flies straight on through the opening of the escort mode.</summary>
    public bool IsFlyingInMovie { get; set; }

    /// <summary>Metres a second.</summary>
    public float FlyingInMovieSpeed { get; set; }

    /// <summary>In the air, and neither a manoeuvre nor the auto-pilot has the plane.</summary>
    public bool CanStartAero => InControlling && !isAerobatic && !pilotSystem.isAutoPiloting;

    /// <summary>The stick does nothing while the plane flies by itself.</summary>
    public bool IsSteeringSuspended => pilotSystem.isAutoPiloting || IsInLoop;

    /// <summary>In a manoeuvre that turns the whole plane.</summary>
    public bool IsInLoop => isAerobatic && aerobaticType is AerobaticType.Climbout or AerobaticType.FlipFlop;

    /// <summary>The angle above -180 and up to 180; hardly any angle counts as none.</summary>
    public static float CorrectRot(float rot)
    {
        var angle = Mathfx.NormalizeAngleHalf(rot);
        return MathF.Abs(angle) <= 0.05f ? 0 : angle;
    }

    /// <summary>The plane has taken off.</summary>
    public void TakeControl(float speed)
    {
        InControlling = true;
        speedingEffect.StartSpeedUpEffect();
        powerSystem.TakeOff(speed);
        if (powerState == PowerState.SpeedUp) followSystem.speedUpStartTime = Time.Now;
    }

    /// <summary>Gives the plane to the ground.</summary>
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

    /// <summary>Begins a manoeuvre if the plane is free for it.</summary>
    public void StartAero(int type)
    {
        if (!CanStartAero) return;
        isAerobatic = true;
        aerobaticType = (AerobaticType)type;
    }

    public void OnStartAerobatic(int type) => StartAero(type);

    /// <summary>The manoeuvre gives the plane back and goes on with its last step.</summary>
    public void setSpecialReset() => (isAerobatic, aerobaticLastStep, aerobaticFlag) = (false, true, true);

    /// <summary>Lets lean, camera and turning begin softly, as after a manoeuvre.</summary>
    public void SoftenLimits()
    {
        ClearLimits();
        directionSmoothTime = SoftDirectionTime;
    }

    public void SetNeutralVector() => inputSystem.SetNeutralVector();

    /// <summary>The plane flies at its own speed from the start.</summary>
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

    /// <summary>Nobody flies it to its end on the ground: model and camera would stay as they are, or stay behind.</summary>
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
        (isAerobatic, aerobaticFlag, aerobaticType) = (false, true, AerobaticType.None);
    }

    void ClearLimits() =>
        (cameraMaxPositionX, modelUpMaxAngleX, modelDownMaxAngleX, cameraUpAngleX, cameraDownAngleX, modelMaxAngleZ) = (0, 0, 0, 0, 0, 0);
}
