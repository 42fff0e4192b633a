/*
 * Prepares the city scene for battle units and gives derived scenes two ways to act on them. Build
 * readies the scripts, the pools, the game mode and the explosions before it opens the
 * battlefield; derived scenes call it first, then Join, and pass the keeper they get to Hurt.
 */
using Gallery.City;
using Nexo;
using QX4.Tests;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Gallery.Escort;

/// <summary>The city's runway, with units of the escort that behave as in a battle.</summary>
/// <inheritdoc cref="CityScene(string, Vector3, float, float, float)"/>
public abstract class EscortScene(string title, Vector3 eye, float heading, float pitch, float fieldOfView = 45) : CityScene(title, eye, heading, pitch, fieldOfView)
{
    BattlefieldMgr battlefield = null!;

    public override void Build()
    {
        base.Build();
        // Loads two script modules and puts a table with two empty functions where battle code can
        // report units, so that those calls do nothing.
        LunoEnvManager.Inst.Env.Run("""
            require('core.CfgDataCollection')
            require('battle.WorldObjectCreator')
            BattlefieldTaskCache = { OnUnitDestroy = function() end, UpdateUnitData = function() end }
            """);
        GenericPoolManager<BulletMove>.Inst.Init(Loader.BulletLoader()!);
        GenericPoolManager<FakeBullet>.Inst.Init(Loader.FakeBulletLoader()!);
        GenericPoolManager<MissileTrace>.Inst.Init(Loader.MissileTraceLoader()!);
        GenericPoolManager<MissileChunk>.Inst.Init(Loader.MissileChunkLoader()!);
        BattleContext.GameMode = GameMode.NEXO_ESCORTAIRBUS; // decides which explosions there are
        new WorldObject("Explosions").AddComponent<ExplosionManager>();
        battlefield = EscortUnits.OpenBattlefield();
    }

    /// <summary>
    /// A given place is written into the passed table and replaces the unit's own; null keeps that.
    /// The keeper is then looked up by the unit's hash code, so the table must hold one.
    /// </summary>
    protected UnitHierarchyKeeper Join(Table unit, Coord? place = null)
    {
        if (place is { } coord) unit[CloudMsgKey.Coord] = coord;
        battlefield.UnitJoinedBattlefield([unit]);
        return battlefield.GetUnit((int)unit[CloudMsgKey.HashCode]!)!.Bridge!.Keeper;
    }

    /// <summary>
    /// Takes the hit points left, not the damage: 350 sends one life and no death, 0 sends no life
    /// and one death.
    /// </summary>
    protected void Hurt(UnitHierarchyKeeper unit, float hp) => battlefield.UpdateUnitDatas(
        [new() { [CloudMsgKey.HashCode] = unit.UnitManager!.HashCode, [CloudMsgKey.HP] = hp, [CloudMsgKey.LifeCount] = hp > 0 ? 1 : 0, [CloudMsgKey.DieCount] = hp > 0 ? 0 : 1 }]);
}
