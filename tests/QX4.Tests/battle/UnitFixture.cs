/*
 * Resets the engine and gives each battle test the same starting point. xUnit makes a new instance
 * of a test class for each test case, so the constructor runs before each one, ahead of the
 * constructors of derived fixtures. PlaneData describes a unit as a dictionary, and Build and
 * BuildPlayer pass such data to BuildUnit on a bare object or on the player's prefab.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>A fresh battle with the game's own content and scripts that only listen.</summary>
public abstract class UnitFixture
{
    protected const int Me = 7;

    protected UnitFixture()
    {
        Engine.Reset();
        // The two script tables only record: they ignore their first parameter and store what they
        // hear in the globals Destroyed and Lost, which a test can read back through Env.Get.
        LunoEnvManager.Inst.Env.Run("""
            require('core.CfgDataCollection')
            BattlefieldTaskCache = { OnUnitDestroy = function(_, unit) Destroyed = unit.HashCode end }
            BattleStatusMgr = { CalcTotalLostHp = function(_, before, damage) Lost = damage end }
            """);
        // PlaneData(7) therefore describes the local player, while a person's plane with another
        // hash code, such as 8, becomes a mirror of somebody else's.
        HashCodeMgr.PlayerHashCode = Me;
    }

    /// <summary>A plane of the blue side, as a room or a script describes it.</summary>
    protected static Dictionary<byte, object?> PlaneData(int hashCode, int planeId = 101, UnitManType driver = UnitManType.Player) => new()
    {
        [CloudMsgKey.HashCode] = hashCode,
        [CloudMsgKey.Camp] = Camp.Blue,
        [CloudMsgKey.UnitType] = UnitType.Plane,
        [CloudMsgKey.ManType] = driver,
        [CloudMsgKey.NickName] = $"Pilot {hashCode}",
        [CloudMsgKey.HP] = 50f,
        [CloudMsgKey.LifeCount] = 2,
        [CloudMsgKey.UnitProperty] = new PlaneProperty { Id = planeId, HP = 50 },
        [CloudMsgKey.CannonProperty] = new CannonProperty { Id = 21, Distance = 5000 },
        [CloudMsgKey.MissileProperty] = new MissileProperty { Id = 1, TransmitCntOnce = 2 },
        [CloudMsgKey.MissileGrProperty] = new MissileProperty { Id = 31 },
        [CloudMsgKey.DecoyProperty] = new DecoyProperty { Id = 41 },
    };

    /// <summary>The player's plane as a battle builds it, high up and past its entry.</summary>
    protected static PlayerPlaneHierarchyKeeper BuildPlayer()
    {
        var keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        keeper.Transform.Position = new Vector3(0, 2000, 0);
        keeper.UnitManager!.BuildUnit(PlaneData(Me));
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();
        return keeper;
    }

    protected static UnitManager Build(Dictionary<byte, object?> unitData)
    {
        var unit = new WorldObject("Unit").AddComponent<UnitManager>();
        unit.BuildUnit(unitData);
        return unit;
    }
}
