namespace Zarn;

/// <summary>
/// The hangar's orbit camera. It starts at a distant position, moves to a close one, and then orbits its target by drags. A position consists of a
/// distance from the target and world angles (pitch, yaw, roll).
/// </summary>
public partial class ViewControl : SceneBehaviour
{
    const float FieldOfView = 48;

    /// <summary>The transform that is moved: the camera or its parent.</summary>
    [Stored] public Transform? orbitCamera;

    [Stored] public CameraOrbitParams cameraOribitParams = new();
    [Stored] public float minFocusDistance = 8;
    [Stored] public float maxFocusDistance = 16;

    // The wide placement.
    [Stored] public float initDistance = 25;
    [Stored] public Vector3 initEuler = new(18, 0, 0);

    // The close placement.
    [Stored] public float focusDistance = 19.6f;
    [Stored] public Vector3 focusEuler = new(16, 70, 0);

    // Seconds of easing in and out.
    [Stored] public float enterFocusTweenSustain = 0.5f;
    [Stored] public float exitFocusTweenSustain = 0.5f;
    [Stored] public AnimationCurve tweenToDestCurve = new(new Keyframe(0, 0, 1, 1), new Keyframe(1, 1));

    /// <summary>The distance to which it moves, and at which it then orbits.</summary>
    public float targetDistance;

    [Stored] Transform? defaultTarget;

    Camera? orbitCam;
    Vector3 targetEuler;
    Vector3 eulerBeforeEnterState;
    float enterStateTime;
    float originYMaxLimit;

    /// <summary>Yaw and pitch of the free orbit.</summary>
    float x, y;

    public enum ViewStatus
    {
        Normal,
        Focusing,
        Focused,
        Backing,
    }

    public ViewStatus vStatus { get; private set; }

    /// <summary>The turntable.</summary>
    public Transform? DefaultTarget => defaultTarget.Exists() ? defaultTarget : defaultTarget = StandOfScripts;

    internal static Transform? StandOfScripts => LunoEnvManager.Inst.Env.Get<Transform>("Hangar.Stand");

    Transform? Target { get => cameraOribitParams.target.OrNull(); set => cameraOribitParams.target = value; }

    public void Focus(bool forward) => SetViewStatus(forward ? ViewStatus.Focusing : ViewStatus.Backing);

    public void SetViewStatus(ViewStatus status)
    {
        if (status == ViewStatus.Focusing) EaseTo(focusDistance, focusEuler);
        else if (status != ViewStatus.Focused) EaseTo(initDistance, initEuler);
        else (y, x, _) = (orbitCamera.OrNull() ?? Transform).Euler;
        vStatus = status;
    }

    public void FocusSpecialPosAndEuler(float dis, Vector3 euler)
    {
        EaseTo(dis, euler);
        vStatus = ViewStatus.Focusing;
    }

    [PublicApi]
    public void FocusSpecialPosAndEulerWithFloat(float dis, float x, float y, float z) => FocusSpecialPosAndEuler(dis, new Vector3(x, y, z));

    [PublicApi]
    public void ResetFocusPosAndEuler() => Focus(true);

    /// <summary>Returns to the turntable and moves to the close position.</summary>
    public void ResetToInitPosAndRot()
    {
        (Target, cameraOribitParams.yMaxLimit) = (DefaultTarget, originYMaxLimit);
        Focus(true);
    }

    [PublicApi]
    public void ResetToFocusedPosAndRotImmediatly()
    {
        Focus(true);
        Place(Mathx.Euler(targetEuler), 1);
        SetViewStatus(ViewStatus.Focused);
    }

    [PublicApi]
    public void ResetDistance() => targetDistance = focusDistance;

    protected override void OnCreated() => originYMaxLimit = cameraOribitParams.yMaxLimit;

    protected override void OnStart()
    {
        orbitCam = GetComponent<Camera>();
        if (orbitCam.Exists()) orbitCam.FieldOfView = FieldOfView;
        else Log.Error("没有找到相机组件!", this);
        if (vStatus == ViewStatus.Normal) SetViewStatus(ViewStatus.Normal); // a template may have set the target
    }

    protected override void OnLateUpdate()
    {
        if (!Target.Exists())
        {
            if (!CameraCloseUp.Exist || !CameraCloseUp.Inst.focusPlane.Exists()) return;
            ResetToInitPosAndRot();
            SetViewStatus(ViewStatus.Normal);
            return;
        }

        if (vStatus == ViewStatus.Focused) Orbit();
        else if (TweenToDest(vStatus == ViewStatus.Backing ? exitFocusTweenSustain : enterFocusTweenSustain) >= 1 && vStatus != ViewStatus.Normal)
            SetViewStatus(vStatus == ViewStatus.Focusing ? ViewStatus.Focused : ViewStatus.Normal);

        if (isViewBadge) Pinch();
    }

    void EaseTo(float distance, Vector3 euler)
    {
        if (orbitCamera.Exists()) eulerBeforeEnterState = orbitCamera.Euler;
        enterStateTime = Time.Now;
        targetDistance = distance;
        targetEuler = Mathx.ToEuler(Mathx.Euler(euler)) with { Z = 0 };
        cacheSmoothDelta = default; // no old momentum on arrival
    }

    /// <summary>Returns the progress of the easing.</summary>
    float TweenToDest(float sustain)
    {
        var progress = tweenToDestCurve.Evaluate(sustain > 0 ? Mathx.Clamp01((Time.Now - enterStateTime) / sustain) : 1);
        Place(Mathx.Nlerp(Mathx.Euler(eulerBeforeEnterState), Mathx.Euler(targetEuler), progress), progress);
        return progress;
    }

    void Orbit()
    {
        ReadTouches();
        y = MathUtil.ClampAngle(y, cameraOribitParams.yMinLimit, cameraOribitParams.yMaxLimit);
        Place(Mathx.Euler(y, x, 0), 1);
    }

    /// <summary>Turns the camera, and moves it a share of the way to where it then faces the target.</summary>
    void Place(Quaternion rotation, float share)
    {
        if (!orbitCamera.Exists() || !Target.Exists()) return;
        orbitCamera.Rotation = rotation;
        orbitCamera.Position = Mathx.Lerp(orbitCamera.Position, Target.Position - orbitCamera.Forward * targetDistance, share);
    }
}
