namespace Zarn;

/// <summary>The start of a dog fight: the temporary camera takes over the current view and moves with the plane while that turns towards its target.</summary>
public class CamDfmEnterState : CamState
{
    /// <summary>Metres ahead of the cockpit camera, which is outside the canopy.</summary>
    const float AheadOfCockpit = 10;

    static CamDfmEnterState instance = new();

    public static CamDfmEnterState GetInstacne() => instance;

    public override void Enter()
    {
        TraceCameraUtil.ExitTraceCameraIfNeed(); // a trace that ends later would take the picture away, and the pursuit has to return to the view before it
        var cameras = CameraManager.Inst;
        if (cameras.tempCamera.OrNull() is not { } tempCamera || BattleContext.Player.OrNull() is not { } player) return;

        var current = cameras.CurrentCamera!;
        var ahead = cameras.IsCurCam(CameraType.EngineRoomCam) ? AheadOfCockpit : 0;
        tempCamera.FieldOfView = current.FieldOfView;
        tempCamera.Transform.SetPose(current.Transform.Position + player.Transform.Forward * ahead, current.Transform.Rotation);
        tempCamera.Transform.SetParent(player.Transform);
        cameras.ShowTempCamera();
    }

    [ResetState]
    static void Reset() => instance = new();
}
