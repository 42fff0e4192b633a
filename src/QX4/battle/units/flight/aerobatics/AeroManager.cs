namespace Zarn;

/// <summary>Runs the current manoeuvre of the flight controller.</summary>
public class AeroManager
{
    public readonly AeroHorizRoll horizRoll = new();
    public readonly AeroFlipFlop flipFlop = new();
    public readonly AeroClimbout climbout = new();
    public FlyController controller;
    EngineRoomCameraSystem? roller; // flies the running roll in its own way, for a camera on the plane itself

    /// <summary>Progress of the manoeuvre, from 0 at its start to about 1 at its end.</summary>
    public float Progress => roller.Exists() ? roller.AeroProgress : Current.Progress;

    /// <summary>The cockpit camera. Rolls that are seen from it depend on it, because the pilot's head may be turned.</summary>
    EngineRoomCamCtrl? Cockpit => roller.OrNull()?.GetComponent<EngineRoomCamCtrl>();

    bool IsRoll => controller.aerobaticType is AerobaticType.RollLeft or AerobaticType.RollRight;

    BaseAero Current => controller.aerobaticType switch
    {
        AerobaticType.FlipFlop => flipFlop,
        AerobaticType.Climbout => climbout,
        _ => horizRoll,
    };

    public void Init(FlyController controller, AeroController aero)
    {
        this.controller = controller;
        horizRoll.Init(controller, aero);
        flipFlop.Init(controller, aero);
        climbout.Init(controller, aero);
    }

    public void Prepare()
    {
        if (controller.aerobaticLastStep) EndAll();
        roller = IsRoll && ProfileProxyCache.LocalUserProfile_EngineRoomRollType == 0 ? CameraOnPlane() : null;
        if (roller.Exists()) RestChaseCamera();
        if (Cockpit.OrNull() is { } cockpit)
            cockpit.PrepareAero();
        else if (roller.Exists())
            roller.PrepareAero();
        else
            Current.Prepare();
    }

    public void Update()
    {
        if (Cockpit.OrNull() is { } cockpit)
            cockpit.OnAeroUpdate();
        else if (roller.Exists())
            roller.OnAeroUpdate();
        else
            Current.Update();
    }

    /// <summary>Stops everything that an earlier manoeuvre is still doing.</summary>
    public void EndAll()
    {
        horizRoll.ResetEnd(false);
        flipFlop.ResetEnd(false);
        climbout.ResetEnd(false);
        if (roller.Exists()) roller.AeroTrans.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Puts the chase camera back to its normal pose while another camera is used. It would otherwise stay where the last manoeuvre left it.</summary>
    void RestChaseCamera()
    {
        horizRoll.ResetCameraAeroTrans();
        controller.cameraParentTrans.LocalRotation = Quaternion.Identity;
    }

    static EngineRoomCameraSystem? CameraOnPlane()
    {
        if (CameraManager.IsCameraActive(CameraType.ThirdCam)) return CameraManager.Inst.thirdCameraSystem;
        return CameraManager.IsCameraActive(CameraType.EngineRoomCam) ? CameraManager.Inst.engineRoomCamCtrl.OrNull()?.camSystem : null;
    }
}
