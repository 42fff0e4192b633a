using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Controls the player's plane on the ground: it rolls, steers and brakes, takes off at sufficient speed, and lands when it comes in low and level
/// over a runway. Lengths are in metres, times in seconds, angles in degrees.
/// </summary>
public partial class TakeOffAndLandController : SceneBehaviour
{
    [Stored] public Transform fighterX; // shows how a parked plane stands
    [Stored] public Transform cameraTweenTarget; // is lower on the ground
    [Stored] public float hitTerrainAngle = 30; // nose up or down at which a landing is still one
    [Stored] public float rotateSpeedFactor = 0.25f; // of the turn rate, for steering on the ground
    [Stored] public float maxSpeedOnTerrain = 100;
    [Stored] public float takeOffSpeed = 30;
    [Stored] public float takeOffTime = 3; // smoothing towards the greatest speed
    [Stored] public float stopTime = 1.5f; // smoothing of the brakes
    [Stored] public float landStopTime = 5;
    [Stored] public float landTerrainTime = 0.3f; // of touching down
    [Stored] public float landToleranceHeight = 1; // that still counts as on the ground
    [Stored] public float manualDampSpeed = 50; // what braking by hand takes from the smoothing
    [Stored] public float risePlaneAngle = 5;
    [Stored] public float risePlaneSpeedFactor = 10; // metres a second that it climbs when it lifts off
    [Stored] public float risePlaneRotateSpeedFactor = 20; // degrees a second
    [Stored] public float stopThreshold = 0.01f; // speed at which a landing is over
    [Stored] public float stopThresholdOnTakeoff = 0.1f;
    [Stored] public float cameraPosDuration = 1;
    [Stored] public float cameraRelativeFallPosYInLocal = -1.5f;

    /// <summary>How much higher or lower than its table says a plane stands, by its id.</summary>
    static readonly Dictionary<int, float> specialPlaneOffsetYDict = new()
    {
        [214] = 0.11f,
        [309] = -0.06f,
        [310] = -0.51f,
        [317] = -0.1f,
        [320] = 1.1f,
        [410] = -0.63f,
        [411] = -0.64f,
        [417] = 0.84f,
        [420] = 0.317f,
    };

    readonly RayHit[] hitInfos = new RayHit[5];
    bool landingOpen;
    float planeHeight; // from the plane's middle down to its wheels
    float terrainHeight; // of the ground below it
    float stopEulerX; // pitch of the parked plane
    WorldObject? takeOffBlock;
    List<Vector3>? autoLandPoints;

    /// <summary>True if the plane is on a runway. Without one it doesn't move.</summary>
    public bool CanWork { get; set; }

    /// <summary>True if the landing gear is extended for a landing.</summary>
    public bool LandingOpen
    {
        get => landingOpen;
        set
        {
            landingOpen = value;
            if (!value) return;
            ExpandWheel();
            Messenger.Broadcast("EnterLandingMode", MessengerMode.DontRequireListener);
        }
    }

    /// <summary>True if the plane is over a runway.</summary>
    public bool EnterLandWay { get; set; }

    public TakeOffState State { get; private set; }

    public bool IsLandedOnTerrain => BattleContext.GameMode == GameMode.NEXO_FREE_FLIGHT
        ? State is TakeOffState.Stop or TakeOffState.SlideOnTerrain
        : EnterLandWay && State == TakeOffState.SlideOnTerrain;

    /// <summary>True if the plane is on the ground and controlled by this class.</summary>
    public bool InControlling => State != TakeOffState.OutControl;

    public bool CanAnimRudder => State != TakeOffState.CollideTerrain;

    public FlyController FlyCtrl => field.Exists() ? field : field = GetComponent<FlyController>()!;

    /// <summary>The plane's height when its wheels touch the ground.</summary>
    public float LandHeight => planeHeight + terrainHeight;

    public bool CanTakeoff => currentSpeed > takeOffSpeed && Transform.Position.Y > LandHeight + landToleranceHeight
                              && (IsCareer || !isStopping);

    public bool AllowAutoLand => autoLandPoints != null && CfgDataCollection.GetPlanePilotCfgData().CanAutoLand(Transform.Position, autoLandPoints);

    /// <summary>True if the plane can land: it is low and level over a runway.</summary>
    public bool CanLand => EnterLandWay && CalcDownTerrainHeight() && Transform.Position.Y <= LandHeight + landToleranceHeight && IsValidDirection;

    public bool IsValidDirection => MathF.Abs(90 - Mathx.Angle(Transform.Forward, Vector3.UnitY)) < hitTerrainAngle;

    static bool IsCareer => BattleContext.GameMode == GameMode.CareerR;

    PlayerPlaneHierarchyKeeper PlaneKeeper => FlyCtrl.Keeper;

    public void Init()
    {
        Ready();
        InitAutoLandCondition();
    }

    /// <summary>Parks the plane on the runway, or starts it in the air.</summary>
    public void Ready()
    {
        cameraOriginLocalPosY = cameraTweenTarget.LocalPosition.Y;
        cameraFallTargetPosY = cameraOriginLocalPosY + cameraRelativeFallPosYInLocal;
        InitPlaneHeight(BattleContext.CurrentPlaneId);
        if (IsCareer)
        {
            CorrectPlanePosition();
            State = TakeOffState.Stop;
            CreateTakeOffBlock();
        }
        else
        {
            DropControl();
            CreateRunwayCollider();
        }

        LandingOpen = false;
    }

    /// <summary>Moves a parked plane into the air, for another attempt at landing.</summary>
    public void StartInAir(Vector3 position, float speed)
    {
        (Transform.Position, currentSpeed) = (position, speed);
        cameraTweenTarget.LocalPosition = cameraTweenTarget.LocalPosition with { Y = cameraOriginLocalPosY };
        HideTakeOffBlock();
        DropControl();
    }

    public void InitAutoLandCondition() =>
        autoLandPoints = CfgDataCollection.GetPlanePilotCfgData().GetAutoLandPointList(BattleContext.TerrainName);

    public void InitPlaneHeight(int planeId)
    {
        var looks = CfgDataCollection.GetPlaneMiscCfgData();
        planeHeight = 2 + (specialPlaneOffsetYDict.TryGetValue(planeId, out var offset) ? offset : looks.GetPlaneDisplayPosition(planeId).Y);
        stopEulerX = looks.GetPlaneDisplayRotation(planeId).X;
        fighterX.LocalEuler = new Vector3(stopEulerX, 0, 0);
    }

    public void CorrectPlanePosition()
    {
        if (CalcDownTerrainHeight()) SetHeight(LandHeight);
    }

    /// <summary>Measures the height of the ground below. False if there is none.</summary>
    public bool CalcDownTerrainHeight()
    {
        var count = Physics.Raycast(Transform.Position, -Vector3.UnitY, hitInfos, 1000, Layers.Mask("Terrain"));
        terrainHeight = count > 0 ? hitInfos[0].Point.Y : -planeHeight;
        return count > 0;
    }

    public void CreateTakeOffBlock() => takeOffBlock = Create($"FlyTakeOffBlock_{BattleContext.TerrainName}");

    public void HideTakeOffBlock()
    {
        if (takeOffBlock.Exists()) takeOffBlock.SetActive(false);
    }

    public void CreateRunwayCollider() => Create($"RunwayCollider_{BattleContext.TerrainName}");

    /// <summary>Takes control from the flight controller.</summary>
    public void TakeControl(float speed, bool landing)
    {
        currentSpeed = speed;
        if (landing)
        {
            State = TakeOffState.CollideTerrain;
            ExpandWheel();
            FallCamera();
        }
        else
        {
            cameraTweenTarget.LocalPosition = cameraTweenTarget.LocalPosition with { Y = cameraFallTargetPosY };
        }
    }

    /// <summary>Passes control to the flight controller.</summary>
    public void DropControl()
    {
        if (preState == TakeOffState.SlideOnTerrain) BattleMiscProxy.OnTakeOff();
        State = TakeOffState.OutControl;
        (EnterLandWay, landingOpen) = (false, false);
        FlyCtrl.TakeControl(currentSpeed);
        fighterX.TweenLocalRotation(Quaternion.Identity, 0.5f);
        FoldWheel();
        RiseCamera();
    }

    protected override void OnCreated() => Messenger<UnitManager>.AddListener("UnitDestroy", OnUnitDestroy);

    protected override void OnDestroyed()
    {
        Messenger<UnitManager>.RemoveListener("UnitDestroy", OnUnitDestroy);
        Engine.Destroy(takeOffBlock); // the next plane brings its own
    }

    static WorldObject? Create(string name) =>
        Loader.GameEctPrefabLoader(name).OrNull() is { } template ? Engine.Instantiate(template) : null;

    void OnUnitDestroy(UnitManager unit)
    {
        if (unit.WorldObject != WorldObject) return;
        FoldWheelInstantly();
        landingOpen = preCanLand = collideTweening = false;
        SetEngines(true);
    }

    void SetHeight(float height) => Transform.Position = Transform.Position with { Y = height };

    void SetEngines(bool on)
    {
        if (PlaneKeeper.Model.Exists()) AppearanceControl.ActiveEngineInMenu(PlaneKeeper.Model, on);
    }
}
