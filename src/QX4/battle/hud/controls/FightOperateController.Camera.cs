namespace Zarn;

/// <summary>Switching between the player's views: chase, free view, cockpit, close chase.</summary>
public partial class FightOperateController
{
    SecondCameraUtil? secCamUtil;

    /// <summary>True if the view can be changed. During a manoeuvre this is only possible from the main camera.</summary>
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

    /// <summary>The remaining share of a manoeuvre that blocks changes of the view, from 1 to 0.</summary>
    public float BlockCameraChangeProgress => CanChangeCamera ? 0 : Mathx.Clamp01(1 - flyController!.aeroManager.Progress);

    /// <summary>Switches to the next view. Does nothing during cutscenes and while another camera is active.</summary>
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
