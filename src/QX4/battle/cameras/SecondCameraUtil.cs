using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The free camera, which the player rotates around his plane by dragging. It keeps its angle to the plane, and moves closer if something is in the
/// way.
/// </summary>
[ExecutionOrder(StepOrder.Camera)]
public class SecondCameraUtil : SceneBehaviour
{
    const int NoDrag = int.MinValue;
    const float PadPixels = 240; // that a gamepad's stick is worth in a second

    static readonly int obstacles = Layers.Mask("Terrain", "Building", "Water");

    [Stored] public Transform? planeTf;
    [Stored] public Transform? secCameraTf;

    /// <summary>The part of the plane that banks, from which the angles are measured.</summary>
    [Stored] public Transform? rotateTf;

    /// <summary>Offset from the plane to the point at which the camera looks, along the world's axes.</summary>
    [Stored] public Vector3 focusOffset;

    /// <summary>Distance from that point in metres.</summary>
    [Stored] public float initDistance;

    /// <summary>The square of the smallest horizontal distance from the plane while that is on the ground.</summary>
    [Stored] public float minSqrDistance = 225;

    [Stored] public Vector3 initEuler;

    /// <summary>Sensitivity: x for tilting, y for turning.</summary>
    [Stored] public Vector2 speedScale = Vector2.One;

    readonly Vector3[] corners = new Vector3[4];
    readonly RayHit[] hits = new RayHit[8];
    Vector3 offsetEuler;
    Vector2 unitSpeed; // degrees a pixel
    int fingerId = NoDrag;
    FlyController? flyController;
    Camera? secCamera;

    /// <summary>True while the mouse rotates the view instead of steering the plane, which is while its middle button is pressed.</summary>
    public static bool HasMouse =>
        Input.IsPointerCaptured && Input.IsDown(MouseButton.Middle)
        && (CameraManager.IsCameraActive(CameraType.SecCam) || CameraManager.IsCameraActive(CameraType.EngineRoomCam));

    public Vector3 FocusPos => planeTf!.Position + focusOffset;

    public static Vector3 Euler2Vec(Vector3 euler, float distance) => Vector3.Transform(-Vector3.UnitZ, Mathx.Euler(euler)) * distance;

    /// <summary>The same angles in the range (-180, 180] degrees.</summary>
    [PublicApi]
    public static Vector3 NormalizeEuler(Vector3 euler) =>
        new(Mathfx.NormalizeAngleHalf(euler.X), Mathfx.NormalizeAngleHalf(euler.Y), Mathfx.NormalizeAngleHalf(euler.Z));

    /// <summary>Sets the player's plane and the camera.</summary>
    public void Init(Transform? airplaneTf, Transform? secCamTf)
    {
        if (!airplaneTf.Exists() || !secCamTf.Exists()) return;
        InitView(airplaneTf, secCamTf);
        ResetPos();
        InitCamera();
    }

    /// <summary>Updates the sensitivity after a change of the screen's size.</summary>
    public void ResetUnitSpeed() => unitSpeed = new Vector2(360f / Screen.Width, 360f / Screen.Height);

    /// <summary>Moves the camera close behind the point at which it looks. The next update moves it away again.</summary>
    public void ResetPos()
    {
        if (!planeTf.Exists() || !secCameraTf.Exists()) return;
        var rotation = Mathx.LookRotation(planeTf.Forward, planeTf.Up) * Mathx.Euler(offsetEuler);
        secCameraTf.SetPose(FocusPos - Vector3.Transform(Vector3.UnitZ, rotation), rotation);
    }

    /// <summary>True if the camera is current and has a plane.</summary>
    /// <param name="isClick">True if a drag is about to begin. It can't begin on the interface.</param>
    public bool WhetherExecute(bool isClick)
    {
        if (!planeTf.Exists() || !secCameraTf.Exists() || isClick && IsTouchedGUI()) return false;
        if (!secCamera.Exists()) InitCamera();
        return secCamera.Exists() && CameraManager.IsCameraActive(CameraType.SecCam);
    }

    public bool IsTouchedGUI() => EventSystem.IsOverInterface();

    /// <summary>Uses the current view as the start position.</summary>
    [PublicApi]
    public void AdjustDisAndEuler()
    {
        var way = FocusPos - secCameraTf!.Position;
        initDistance = way.Length();
        initEuler = Mathx.ToEuler(Mathx.LookRotation(way, Vector3.UnitY));
    }

    [PublicApi]
    public void PrintParams() =>
        Log.Info($"focusOffset: {focusOffset}, initDistance: {initDistance}, initEuler: {initEuler}, speedScale: {speedScale}", this);

    /// <summary>Rotates the view by a movement in pixels.</summary>
    public void TapsmithUpdated(Vector2 deltaMove)
    {
        var pitch = offsetEuler.X - deltaMove.Y * speedScale.X * unitSpeed.X;
        var yaw = offsetEuler.Y + deltaMove.X * speedScale.Y * unitSpeed.Y;
        offsetEuler = offsetEuler with { X = CanApplyInput(pitch, yaw) ? pitch : offsetEuler.X, Y = yaw };
    }

    protected override void OnCreated() => offsetEuler = initEuler;

    protected override void OnEnabled()
    {
        ResetUnitSpeed();
        Screen.Resized += ResetUnitSpeed;
        ExtTapsmith.OnDragEvt += OnFingerDrag;
        Messenger.AddListener("MSG_SwitchCamera", OnSwitchCamera);
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= ResetUnitSpeed;
        ExtTapsmith.OnDragEvt -= OnFingerDrag;
        Messenger.RemoveListener("MSG_SwitchCamera", OnSwitchCamera);
    }

    protected override void OnLateUpdate()
    {
        if (!WhetherExecute(false)) return;
        var pad = new Vector2(Input.Axis(GamepadAxis.RightX), Input.Axis(GamepadAxis.RightY));
        TapsmithUpdated((HasMouse ? Input.PointerMove : default) + pad * (PadPixels * Time.Delta));

        var rotation = RotationAt(offsetEuler.X, offsetEuler.Y);
        secCameraTf!.SetPose(FocusPos + CollisionDetection(Vector3.Transform(-Vector3.UnitZ, rotation)), rotation);
    }

    void InitView(Transform airplaneTf, Transform secCamTf)
    {
        var keeper = airplaneTf.GetComponent<PlayerPlaneHierarchyKeeper>()!;
        planeTf = airplaneTf;
        secCameraTf = secCamTf;
        rotateTf = keeper.Fighter;
        flyController = keeper.FlyController;
    }

    void InitCamera() => secCamera = secCameraTf!.GetComponent<Camera>();

    void OnSwitchCamera()
    {
        if (!WhetherExecute(false)) return;
        ResetPos();
        fingerId = NoDrag;
    }

    void OnFingerDrag(DragGesture gesture)
    {
        if (!BattleContext.Player.Exists() || Time.Scale < 1) return;
        if (BattleManager.Exist && BattleManager.Inst.IsInMovie || EnterAnimMgr.IsAnimPlaying) return;

        gesture.ClusterId = 0;
        if (!WhetherExecute(isClick: gesture.Phase == GesturePhase.Started)) return;
        if (gesture.Phase == GesturePhase.Started)
            fingerId = gesture.ClusterId;
        else if (gesture.ClusterId != fingerId)
            return;
        else if (gesture.Phase == GesturePhase.Updated)
            TapsmithUpdated(gesture.DeltaMove);
        else
            fingerId = NoDrag;
    }

    Quaternion RotationAt(float pitch, float yaw) => rotateTf!.Rotation * Mathx.Euler(pitch, yaw, 0);

    /// <summary>In the air every angle will do. On the ground the camera stays away from the plane's vertical.</summary>
    bool CanApplyInput(float targetX, float targetY)
    {
        if (flyController.Exists() && flyController.InControlling) return true;
        var place = CollisionDetection(Vector3.Transform(-Vector3.UnitZ, RotationAt(targetX, targetY)));
        return place.X * place.X + place.Z * place.Z > minSqrDistance;
    }

    /// <summary>The vector from the plane to the camera. It is shortened so that nothing solid gets into the camera's picture.</summary>
    Vector3 CollisionDetection(Vector3 disVec)
    {
        GetCorners();
        var distance = initDistance;
        foreach (var corner in corners)
        {
            var count = Physics.Raycast(FocusPos + corner, disVec, hits, initDistance, obstacles);
            for (var i = 0; i < count; i++)
                if (hits[i].Distance > 0 && hits[i].Distance < distance)
                    distance = hits[i].Distance;
        }

        return disVec * distance;
    }

    void GetCorners()
    {
        var height = secCamera!.Near * MathF.Tan(secCamera.FieldOfView * Mathx.DegToRad / 2);
        var (up, right) = (secCameraTf!.Up * height, secCameraTf.Right * height * secCamera.Aspect);
        corners[0] = up - right;
        corners[1] = up + right;
        corners[2] = -up - right;
        corners[3] = right - up;
    }
}
