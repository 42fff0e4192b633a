/*
 * Binds the EngineRoomCameraSystem on its own object to the player's model when MSG_SwitchCamera
 * arrives while ThirdCam is active, and releases it when another camera is.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Keeps the close camera behind the player's plane while it is current.</summary>
public class ThirdView : SceneBehaviour
{
    EngineRoomCameraSystem rig;

    protected override void OnCreated()
    {
        rig = GetComponent<EngineRoomCameraSystem>()!;
        Messenger.AddListener("MSG_SwitchCamera", OnSwitchCamera);
    }

    protected override void OnDestroyed() => Messenger.RemoveListener("MSG_SwitchCamera", OnSwitchCamera);

    void OnSwitchCamera()
    {
        if (!CameraManager.IsCameraActive(CameraType.ThirdCam))
        {
            rig.DeInitPos();
            return;
        }

        // Without a player or its keeper, the rig keeps the binding it had, as neither InitPos nor
        // DeInitPos runs.
        if (!BattleContext.Player.Exists() || BattleContext.Player.GetComponent<PlayerPlaneHierarchyKeeper>().OrNull() is not { } keeper) return;
        if (keeper.Model.Exists()) rig.InitPos(keeper.Model, CfgDataCollection.GetPlanePilotCfgData().GetThirdCameraLocalPos(CfgDataAdapter.GetPlanePrefabName(keeper.PlaneId)));
    }
}
