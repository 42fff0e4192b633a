using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The missile camera. It follows the missile that the player fired last, and then returns to the previous view. It moves its own object, which
/// carries the trace camera.
/// </summary>
[ExecutionOrder(StepOrder.Camera)]
public partial class TraceCameraUtil : MonoSingletonAC<TraceCameraUtil>
{
    /// <summary>A trace ends after so many seconds even if the missile flies on.</summary>
    const float LongestSeconds = 6.5f;

    /// <summary>Seconds for which the view stays after the missile has ended, to show the explosion.</summary>
    const float LingerSeconds = 0.5f;

    /// <summary>Metres below the camera within which there has to be ground or sea.</summary>
    const float ProbeLength = 8000;

    static readonly CameraType[] viewsToStartFrom =
        [CameraType.WatchCam, CameraType.MainCam, CameraType.SecCam, CameraType.ThirdCam, CameraType.EngineRoomCam];

    public bool running;
    public Camera? prevCamera;
    public Camera? traceCamera;
    public MissileTrace? missileTrace;

    /// <summary>The plane's own fire message, not a copy: it always names the latest missile.</summary>
    Dictionary<byte, object?>? missileFireParameters;

    bool isFollowing;
    float beginTime;

    public Transform MainTrans => Transform;

    [PublicApi]
    public Transform? TargetTrans => missileTrace.OrNull()?.Transform;

    /// <summary>Ends the missile view before a cutscene.</summary>
    public static void ExitTraceCameraIfNeed()
    {
        if (Exist && CameraManager.IsCameraActive(CameraType.TraceCam)) Inst.CancelTrace();
    }

    /// <summary>Stores the missile that <see cref="TraceMissile"/> will follow. While the missile camera is active, it ends that instead.</summary>
    public void RecordMissile(Dictionary<byte, object?> missileFireParameters)
    {
        if (running)
            CancelTrace();
        else
            this.missileFireParameters = missileFireParameters;
    }

    /// <summary>Activates the missile camera. If the stored missile is no longer in flight, the previous view returns immediately.</summary>
    public void TraceMissile()
    {
        if (!viewsToStartFrom.Any(CameraManager.IsCameraActive) || !TakeOverPose()) return;
        CameraManager.Inst.ChangToCamera(traceCamera); // its message starts the trace
        if (running) CallLater(nameof(CancelTrace), LongestSeconds);
    }

    /// <summary>Starts or ends the missile view, when the player presses its key.</summary>
    public void ToggleTrace()
    {
        if (running)
            CancelTrace();
        else if (GetTraceGo(out _))
            TraceMissile();
    }

    /// <summary>Returns to the previous view and clears the stored missile.</summary>
    public void CancelTrace()
    {
        var back = prevCamera;
        running = false;
        isFollowing = false;
        prevCamera = null;
        missileTrace = null;
        missileFireParameters = null;
        CancelCalls(nameof(CancelTrace));
        if (CameraManager.IsCameraActive(CameraType.TraceCam)) CameraManager.Inst.ChangToCamera(back);
    }

    /// <summary>True if the missile camera is current and has a missile to follow.</summary>
    public bool WhetherExecute() => CameraManager.IsCameraActive(CameraType.TraceCam) && GetTraceGo(out missileTrace);

    /// <summary>Finds the stored missile among those in flight.</summary>
    public bool GetTraceGo(out MissileTrace? missile)
    {
        foreach (var candidate in BattleContext.GetMissileList())
            if (IsRecorded(missile = candidate))
                return true;

        missile = null;
        return false;
    }

    [PublicApi]
    public bool IsPreCameraSecOrThridCam() =>
        prevCamera.Exists() && CameraManager.Exist && CameraManager.Inst is var cameras
        && (prevCamera == cameras.thirdCamera || prevCamera == cameras.secCamera || prevCamera == cameras.engineRoomCamera);

    /// <summary>Starts the camera's path at its current position.</summary>
    public void PlayWatchAni()
    {
        if (!missileTrace.Exists()) return;
        (isFollowing, beginTime) = (true, Time.Now);
        (startOffset, startRotation) = (MainTrans.Position - missileTrace.Transform.Position, MainTrans.Rotation);
    }

    /// <summary>Plays the path for <see cref="missileTrace"/> without activating the camera, for scripts that test it.</summary>
    [PublicApi]
    public void TestPlayAni()
    {
        if (!TakeOverPose()) return;
        (traceCamera!.Enabled, prevCamera!.Enabled) = (true, false);
        PlayWatchAni();
    }

    protected override void Construct() => Messenger.AddListener("MSG_SwitchCamera", OnSwitchCamera);

    protected override void Release()
    {
        Messenger.RemoveListener("MSG_SwitchCamera", OnSwitchCamera);
        CancelTrace();
    }

    protected override void OnLateUpdate()
    {
        if (!isFollowing) return;
        if (!missileTrace.Exists())
            CancelTrace();
        else if (!missileTrace.WorldObject.ActiveInScene || (running && !IsRecorded(missileTrace))) // the pool may have handed it out again
            Linger();
        else
            Follow(missileTrace);
    }

    void OnSwitchCamera()
    {
        if (running || !WhetherExecute())
        {
            CancelTrace();
            return;
        }

        running = true;
        PlayWatchAni();
    }

    /// <summary>Makes the missile camera see what the current one sees. False when either is missing.</summary>
    bool TakeOverPose()
    {
        if (!CameraManager.Exist) return false;
        (prevCamera, traceCamera) = (CameraManager.Inst.CurrentCamera, CameraManager.Inst.traceCamera);
        if (!prevCamera.Exists() || !traceCamera.Exists()) return false;
        MainTrans.SetPose(prevCamera.Transform.Position, prevCamera.Transform.Rotation);
        traceCamera.FieldOfView = prevCamera.FieldOfView;
        traceCamera.Near = prevCamera.Near;
        traceCamera.Far = prevCamera.Far;
        return true;
    }

    bool IsRecorded(MissileTrace? missile) =>
        missileFireParameters != null && missile.Exists() && missile.WorldObject.ActiveInScene
        && missile.FireId == missileFireParameters.GetInt(CloudMsgKey.FireId)
        && missile.MissileProperty.Id == missileFireParameters.GetInt(CloudMsgKey.WeaponId) // air and ground missiles are counted apart
        && missile.AttackerHashCode == missileFireParameters.GetInt(CloudMsgKey.HashCode);

    void Follow(MissileTrace missile)
    {
        var (offset, rotation) = PoseAt(Time.Now - beginTime, Mathx.LookRotation(missile.Transform.Forward, Vector3.UnitY));
        var position = missile.Transform.Position + offset;
        MainTrans.Rotation = rotation;
        if (NoCollision(position))
            MainTrans.Position = position;
        else
            missile.Destroy();
    }

    void Linger()
    {
        isFollowing = false;
        CancelCalls();
        CallLater(nameof(CancelTrace), LingerSeconds);
    }

    /// <summary>False when the camera would be under the ground or the sea.</summary>
    static bool NoCollision(Vector3 nextPos) =>
        !CameraManager.IsCameraActive(CameraType.TraceCam)
        || Physics.Raycast(nextPos, -Vector3.UnitY, ProbeLength, LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Water | LayerMgr.LayerMask_Building);
}
