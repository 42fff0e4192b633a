using Zarn.QX4;

namespace Zarn;

/// <summary>The cockpit view, for planes that have one. It shows the cockpit while its camera is current, and turns the pilot's head.</summary>
[ExecutionOrder(StepOrder.Camera + 10)] // after the rig has moved
public partial class EngineRoomCamCtrl : SceneBehaviour
{
    [Stored] public EngineRoomCameraSystem camSystem;

    /// <summary>The transform that turns the head sideways. The camera below it tilts.</summary>
    [Stored] public Transform FixedTrans;

    /// <summary>The camera that draws the cockpit over the world, with its own clip planes.</summary>
    [Stored] public Camera? engineCamera;

    // How far the head turns, in degrees: to either side, down, and up (counted from 360).
    [Stored] public float MaxFovY = 80;
    [Stored] public float LimitLookDownAngleX = 60;
    [Stored] public float LimitLookUpAngleX = 300;

    /// <summary>Seconds in which the head turns back.</summary>
    [Stored] public float BackingTime = 0.5f;
    [Stored] public AnimationCurve BackingCurve = AnimationCurve.EaseInOut();

    // How fast it follows the hand.
    [Stored] public float angleXSpeed = 8;
    [Stored] public float angleYSpeed = 8;

    /// <summary>The share of the screen's width that turns the head completely to a side.</summary>
    [Stored] public float viewSpeedRate = 0.1f;

    /// <summary>Distance in metres that the camera moves forward when the head is turned completely to a side.</summary>
    [Stored] public float maxCameraLocalPosZ = 0.5f;

    /// <summary>The world camera's near plane while the head is turned to a side, which prevents it from cutting into intakes and wings.</summary>
    [Stored] public float nearAside = 0.9f;

    Camera worldCamera;
    float nearAhead;
    bool isWorking;
    float targetAngleX;
    float targetAngleY;
    float backingStartTime;
    Vector3 engineRoomPosition;
    Vector3 engineRoomScale;
    int currentPlaneId;
    SimpleSpin? modelSpin; // the propeller, while it is held

    public EngineRoomCameraState State { get; private set; }

    /// <summary>True if the player's plane has a cockpit.</summary>
    public bool IsPlaneSuport => Plane.OrNull()?.PrefabHierarchyKeeper.OrNull()?.HasEngineRoom ?? false;

    static PlayerPlaneHierarchyKeeper? Plane =>
        BattleContext.PlayerUnitManager.Exists() ? BattleContext.PlayerUnitManager.Keeper as PlayerPlaneHierarchyKeeper : null;

    /// <summary>The new angle, or the old one if the new one is in the sector that can't be reached.</summary>
    /// <param name="step">The change of the angle. It is ignored if it would jump over the sector.</param>
    public static float Look(float angle, float step, float sectorStart, float sectorEnd, float before)
    {
        if (MathF.Abs(step) > (step <= 0 ? 180 - sectorStart : sectorEnd - 180)) step = 0;
        var turned = Mathx.Repeat(angle + step, 360);
        return turned >= sectorStart && turned <= sectorEnd ? before : turned;
    }

    /// <summary>True if a direction from the pilot's eye, in the cockpit's own frame, ends at the instrument panel, which is lower at the sides.</summary>
    public static bool MeetsInstruments(Vector3 direction)
    {
        var (aside, down) = (MathF.Abs(direction.X) / direction.Z, -direction.Y / direction.Z);
        return direction.Z > 0 && down > 0.22f + 0.6f * MathF.Max(aside - 0.7f, 0);
    }

    /// <summary>True if the cockpit view is current and its instrument panel hides a world position.</summary>
    public bool Hides(Vector3 point) =>
        isWorking && Plane.Exists() && Plane.Model.Exists()
        && MeetsInstruments(Plane.Model.InverseTransformDirection(point - camSystem.CamTrans.Position));

    /// <summary>Turns the head by a movement in pixels.</summary>
    public void ViewFreely(Vector2 screenMove)
    {
        var viewSpeed = viewSpeedRate > 0 ? MaxFovY / (viewSpeedRate * Screen.Width) : 0; // degrees a pixel
        targetAngleY = Look(FixedTrans.LocalEuler.Y, screenMove.X * viewSpeed, MaxFovY, 360 - MaxFovY, targetAngleY);
        targetAngleX = Look(camSystem.CamTrans.LocalEuler.X, -screenMove.Y * viewSpeed, LimitLookDownAngleX, LimitLookUpAngleX, targetAngleX);
    }

    public void SetCameraState(EngineRoomCameraState state)
    {
        // Any unit's death closes the free look, open or not. A head that looks ahead has no way back, and turning would halt a roll.
        if (state == EngineRoomCameraState.Backing && State == EngineRoomCameraState.None) return;
        State = state;
        if (state == EngineRoomCameraState.Backing) backingStartTime = Time.Now;
    }

    /// <summary>Prepares a roll, with the head turned straight ahead.</summary>
    public void PrepareAero()
    {
        if (State != EngineRoomCameraState.None) LookAhead();
        camSystem.PrepareAero();
    }

    public void OnAeroUpdate()
    {
        if (State == EngineRoomCameraState.None) camSystem.OnAeroUpdate();
    }

    protected override void OnCreated()
    {
        worldCamera = camSystem.CamTrans.GetComponent<Camera>()!;
        worldCamera.CullingMask &= ~(1 << LayerMgr.Layer_EngineRoom);
        nearAhead = worldCamera.Near;
        Messenger.AddListener("MSG_SwitchCamera", OnSwitchCamera);
    }

    protected override void OnDestroyed()
    {
        Messenger.RemoveListener("MSG_SwitchCamera", OnSwitchCamera);
        ReleaseLookdownTexture();
    }

    protected override void OnLateUpdate()
    {
        if (!isWorking || !Plane.Exists()) return;
        if (currentPlaneId != Plane.PlaneId) OnPlaneChange();
        if (State == EngineRoomCameraState.FreeView)
            OnFreeView();
        else if (State == EngineRoomCameraState.Backing)
            OnBacking();

        worldCamera.Near = Mathx.Lerp(nearAside, nearAhead, MathF.Pow(MathF.Cos(FixedTrans.LocalEuler.Y * Mathx.DegToRad), 2));
        UpdateLookdownCameraPos(Plane.FlyController);
        if ((Plane.PrefabHierarchyKeeper.OrNull()?.EngineRoomDisplayCtrl).OrNull() is { } room) PlaceInterior(room.Transform);
    }

    /// <summary>
    /// Kilometres from the world's origin, floats are a millimetre apart, which makes dials at arm's length flicker and wobble.
    /// So the interior and its camera stand at the origin, turned as the plane is.
    /// </summary>
    void PlaceInterior(Transform room)
    {
        if (!engineCamera.Exists()) return;
        var eye = camSystem.CamTrans.MatrixTo(room.Parent!).Translation - engineRoomPosition;
        room.Position = Vector3.Zero;
        engineCamera.Transform.SetPose(room.Position + room.TransformDirection(eye), camSystem.CamTrans.Rotation);
    }

    void OnSwitchCamera()
    {
        if (!Plane.Exists()) return;
        isWorking = CameraManager.IsCameraActive(CameraType.EngineRoomCam);
        if (engineCamera.Exists()) engineCamera.Enabled = isWorking;
        if (Plane.PrefabHierarchyKeeper.Exists()) Plane.PrefabHierarchyKeeper.ShowEngineRoom(isWorking);
        if (isWorking)
        {
            InitLookdownCamera();
            ResetState();
        }
        else
        {
            modelSpin.OrNull()?.Resume();
            modelSpin = null;
            camSystem.DeInitPos();
        }

        if (lookdownCam.Exists()) lookdownCam.Enabled = isWorking && hasLookdownDisplay;
    }

    void ResetState()
    {
        OnPlaneChange();
        LookAhead();
        modelSpin = Plane!.Model.OrNull()?.GetComponentInParent<SimpleSpin>();
        modelSpin.OrNull()?.Pause();
    }

    void OnPlaneChange()
    {
        currentPlaneId = Plane!.PlaneId;
        var planes = CfgDataCollection.GetPlanePilotCfgData();
        planes.GetEngineRoomPosAndScale(currentPlaneId, out engineRoomPosition, out engineRoomScale);
        if (Plane.Model.Exists()) camSystem.InitPos(Plane.Model, planes.GetEngineRoomCameraLocalPos(currentPlaneId));
    }

    void LookAhead()
    {
        FixedTrans.LocalRotation = camSystem.CamTrans.LocalRotation = Quaternion.Identity;
        State = EngineRoomCameraState.None;
    }

    void OnFreeView()
    {
        var (head, eye) = (FixedTrans, camSystem.CamTrans);
        head.LocalEuler = head.LocalEuler with { Y = Mathx.LerpAngle(head.LocalEuler.Y, targetAngleY, Time.Delta * angleYSpeed) };
        eye.LocalEuler = eye.LocalEuler with { X = Mathx.LerpAngle(eye.LocalEuler.X, targetAngleX, Time.Delta * angleXSpeed) };

        var aside = Mathx.Angle(Transform.Forward, head.Forward with { Y = Transform.Forward.Y });
        eye.LocalPosition = eye.LocalPosition with { Z = Mathx.Clamp01(aside / MaxFovY) * maxCameraLocalPosZ * engineRoomScale.Z };
    }

    void OnBacking()
    {
        var (head, eye) = (FixedTrans, camSystem.CamTrans);
        var part = (Time.Now - backingStartTime) / BackingTime;
        if (part >= 1)
        {
            (targetAngleX, targetAngleY) = (0, 0);
            eye.LocalPosition = Vector3.Zero;
            LookAhead();
            return;
        }

        var way = BackingCurve.Evaluate(MathF.Max(part, 0));
        head.LocalRotation = Mathx.Nlerp(head.LocalRotation, Mathx.Euler(0, 0, head.LocalEuler.Z), way);
        eye.LocalRotation = Mathx.Nlerp(eye.LocalRotation, Quaternion.Identity, way);
        eye.LocalPosition = Vector3.Lerp(eye.LocalPosition, Vector3.Zero, Mathx.Clamp01(way));
    }
}
