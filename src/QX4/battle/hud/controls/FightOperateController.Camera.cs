namespace Zarn;

/// <summary>The cycle of views: chase, orbit, cockpit, close chase.</summary>
public partial class FightOperateController
{
    SecondCameraUtil? secCamUtil;

    /// <summary>Only the main camera may be left during a manoeuvre.</summary>
    public bool CanChangeCamera
    {
        get
        {
            if (!flyController.Exists() || !flyController.isAerobatic && !flyController.aerobaticLastStep) return true;
            return !CameraManager.IsCameraActive(CameraType.SecCam)
                && !CameraManager.IsCameraActive(CameraType.ThirdCam)
                && !CameraManager.IsCameraActive(CameraType.EngineRoomCam);
        }
    }

    /// <summary>How much of the running manoeuvre still keeps the view: from 1 to 0.</summary>
    public float BlockCameraChangeProgress => CanChangeCamera ? 0 : Mathx.Clamp01(1 - flyController!.aeroManager.Progress);

    /// <summary>Shows the next view. Films and other cameras that took over are not disturbed.</summary>
    public void SwitchCamera()
    {
        if (!CameraManager.Exist || !CanChangeCamera) return;
        var cameras = CameraManager.Inst;
        if (NextView(cameras) is not { } view) return;
        cameras.SwitchCamera(view);
        cameras.ChosenView = view == CameraType.SecCam ? CameraType.MainCam : view; // nobody can aim from the orbiting camera
    }

    static CameraType? NextView(CameraManager cameras)
    {
        if (cameras.IsCurCam(CameraType.MainCam)) return CameraType.SecCam;
        if (cameras.IsCurCam(CameraType.SecCam)) return cameras.engineRoomCamCtrl.OrNull()?.IsPlaneSuport == true ? CameraType.EngineRoomCam : CameraType.ThirdCam;
        if (cameras.IsCurCam(CameraType.EngineRoomCam)) return CameraType.ThirdCam;
        return cameras.IsCurCam(CameraType.ThirdCam) ? CameraType.MainCam : null;
    }

    void BindSecondCamera(WorldObject player)
    {
        if (!CameraManager.Exist || CameraManager.Inst.secCamera.OrNull() is not { } camera) return;
        secCamUtil = camera.GetComponent<SecondCameraUtil>();
        if (secCamUtil.Exists()) secCamUtil.Init(player.Transform, camera.Transform);
    }
}
