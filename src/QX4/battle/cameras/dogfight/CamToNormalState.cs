namespace Zarn;

/// <summary>The end of a dog fight: the temporary camera moves smoothly back to the main camera. Other views return immediately.</summary>
public class CamToNormalState : CamState
{
    const float GlideSeconds = 0.8f;

    /// <summary>Seconds until the main camera takes over, as long as the field of view needs.</summary>
    const float Seconds = 2;

    static CamToNormalState instance = new();

    Camera? tempCamera;
    Camera? mainCamera;
    float beginTime;
    float fieldOfViewVelocity;

    public static CamToNormalState GetInstacne() => instance;

    public override void Enter()
    {
        var cameras = CameraManager.Inst;
        (tempCamera, mainCamera) = (cameras.tempCamera, cameras.mainCamera);
        var isAlive = BattleContext.PlayerUnitManager.Exists() && BattleContext.PlayerUnitManager.IsAlive;

        // Another view may have taken over during the dog fight; it then stays.
        var canGlide = isAlive && cameras.IsCurCam(CameraType.TempCam) && cameras.IsShowTempPreCamera(CameraType.MainCam);
        if (!canGlide || !tempCamera.Exists() || !mainCamera.Exists())
        {
            machine.ToNormalState();
            return;
        }

        cameras.ShowTempCamera(); // also stops its tweens
        tempCamera.Near = CameraManager.nearClipPlaneForDfm;
        tempCamera.Transform.SetParent(mainCamera.Transform);
        tempCamera.Transform.TweenLocalPosition(Vector3.Zero, GlideSeconds);
        tempCamera.Transform.TweenLocalRotation(Quaternion.Identity, GlideSeconds);
        beginTime = Time.Now;
    }

    public override void Execute()
    {
        if (tempCamera.Exists() && mainCamera.Exists() && Time.Now - beginTime <= Seconds)
            tempCamera.FieldOfView = Mathx.SmoothDamp(tempCamera.FieldOfView, mainCamera.FieldOfView, ref fieldOfViewVelocity, 0.5f, Time.Delta);
        else
            machine.ToNormalState();
    }

    public override void Exit()
    {
        if (tempCamera.Exists()) tempCamera.Near = CameraManager.nearClipPlane;
        fieldOfViewVelocity = 0;
    }

    [ResetState]
    static void Reset() => instance = new();
}
