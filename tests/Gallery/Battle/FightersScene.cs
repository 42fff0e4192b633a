/*
 * Lays out one plane for each id in a list, three to a row above the landscape, and frames them
 * with a narrow camera. Build runs the config script and sets the game mode first, because
 * BuildPlane comes after both. BuildPlane adds the player prefab, registers it in BattleContext
 * and only then hands its UnitManager the table of properties. Other scenes call BuildPlane for a
 * single plane of their own.
 */
using Gallery.Effects;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

/// <summary>The six fighters as a battle builds them for the player: painted, armed, engines burning.</summary>
public sealed class FightersScene : EffectScene
{
    static readonly int[] planes = [101, 201, 202, 106, 301, 418];

    public override string Title => "The player's planes, as battles build them";

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        LunoEnvManager.Inst.Env.Run("require('core.CfgDataCollection')");
        BattleContext.GameMode = GameMode.NEXO_FREE_FLIGHT;
        for (var i = 0; i < planes.Length; i++)
        {
            // Index 4 gives column 4 % 3 - 1 = 0 and row 4 / 3 = 1, so that plane stands at (0,
            // 889, 4): a later row is lower and nearer to the camera.
            var plane = BuildPlane(planes[i], new Vector3((i % 3 - 1) * 22, 900 - i / 3 * 11, i / 3 * 4));
            plane.ExecuteOrder.Enabled = plane.MainCamera.Enabled = false; // they stand still for their picture
        }

        var camera = AddCamera(new Vector3(8, 884, 46), new Vector3(0, 894, 0));
        camera.Near = 0.5f;
        camera.Far = 30000;
        camera.FieldOfView = 42;
    }

    internal static PlayerPlaneHierarchyKeeper BuildPlane(int planeId, Vector3 position, int entryClip = -1, float heading = 0)
    {
        var player = Add("unit_prefab_PlayerPlane");
        player.Transform.SetPose(position, Mathx.Euler(0, heading, 0));
        BattleContext.SetPlayer(player, planeId);
        var keeper = player.GetComponent<PlayerPlaneHierarchyKeeper>()!;
        // The player's instance id goes into HashCodeMgr and into the table by one assignment, so
        // both name the same unit.
        keeper.UnitManager!.BuildUnit(new()
        {
            [CloudMsgKey.HashCode] = HashCodeMgr.PlayerHashCode = player.InstanceId,
            [CloudMsgKey.Camp] = Camp.Blue,
            [CloudMsgKey.HP] = 100f,
            [CloudMsgKey.BornAniIdx] = new[] { entryClip, entryClip },
            [CloudMsgKey.UnitProperty] = new PlaneProperty { Id = planeId },
            [CloudMsgKey.CannonProperty] = new CannonProperty { Id = 21 },
            [CloudMsgKey.MissileProperty] = new MissileProperty { Id = 1, TransmitCntOnce = 2 },
            [CloudMsgKey.MissileGrProperty] = new MissileProperty { Id = 31 },
            [CloudMsgKey.DecoyProperty] = new DecoyProperty { Id = 41 },
        });
        return keeper;
    }
}
