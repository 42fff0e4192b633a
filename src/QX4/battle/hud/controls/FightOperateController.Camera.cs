namespace Zarn;

/// <summary>The way round the views: from behind, all around, from inside, close behind.</summary>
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
        if (cameras.IsCurCam(CameraType.MainCam))
            cameras.SwitchCamera(CameraType.SecCam);
        else if (cameras.IsCurCam(CameraType.SecCam))
            cameras.SwitchCamera(cameras.engineRoomCamCtrl.OrNull()?.IsPlaneSuport == true ? CameraType.EngineRoomCam : CameraType.ThirdCam);
        else if (cameras.IsCurCam(CameraType.EngineRoomCam))
            cameras.SwitchCamera(CameraType.ThirdCam);
        else if (cameras.IsCurCam(CameraType.ThirdCam))
            cameras.SwitchCamera(CameraType.MainCam);
    }

    void BindSecondCamera(WorldObject player)
    {
        if (!CameraManager.Exist || CameraManager.Inst.secCamera.OrNull() is not { } camera) return;
        secCamUtil = camera.GetComponent<SecondCameraUtil>();
        if (secCamUtil.Exists()) secCamUtil.Init(player.Transform, camera.Transform);
    }
}
