/*
 * Builds a battlefield with the flying carrier without a network, by feeding BattlefieldMgr the
 * unit tables that a room would send. BuildCarrier must run first, since Ship and Update work on
 * the battlefield that it stores. It then starts HoldStill, which waits until the carrier has its
 * bridge and switches off its flight control, so that the ship stays at Place. Derived scenes turn
 * points seen from the ship into world points with FromShip and change units through Update.
 */
using System.Collections;
using Gallery.Effects;
using Nexo;
using QX4.Tests;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Gallery.Carrier;

/// <summary>Base of scenes with the flying carrier, built from what a room sends.</summary>
public abstract class CarrierScene : EffectScene
{
    /// <summary>Over the sea, on its way to the coast.</summary>
    protected static readonly Vector3 Place = new(-5200, 1100, -5200);

    protected const float Heading = 60;

    BattlefieldMgr battlefield = null!;

    /// <summary>
    /// Works only once the carrier has its bridge, which HoldStill waits for.
    /// </summary>
    protected Transform Ship => battlefield.GetUnit(CarrierUnits.Carrier)!.Bridge!.Keeper.Transform;

    /// <param name="eye">The camera, seen from the carrier, whose nose points along z.</param>
    /// <param name="view">The point that it looks at.</param>
    protected Camera BuildCarrier(Vector3 eye, Vector3 view, bool hasShield = false)
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        // Gives the two globals functions that do nothing, so that calls to them from the battle
        // scripts find something to call.
        LunoEnvManager.Inst.Env.Run("""
            require('core.CfgDataCollection')
            require('battle.WorldObjectCreator')
            BattlefieldTaskCache = { OnUnitDestroy = function() end, UpdateUnitData = function() end }
            BattleUIAgent = { ShowFullScreenDamageEffect = function() end }
            """);
        UnitsAudioHelper.LoadAudioConfigData();
        // Set before CreateRoom below, so that the room is made offline.
        RoomClient.IsOffline = true;
        // Each pool gets its prefab before the units join, as their weapons may ask for shots from
        // then on.
        GenericPoolManager<BulletMove>.Inst.Init(Loader.BulletLoader()!);
        GenericPoolManager<FakeBullet>.Inst.Init(Loader.FakeBulletLoader()!);
        GenericPoolManager<MissileTrace>.Inst.Init(Loader.MissileTraceLoader()!);
        GenericPoolManager<MissileChunk>.Inst.Init(Loader.MissileChunkLoader()!);
        GenericPoolManager<Laser>.Inst.Init(Loader.LaserLoader()!);
        GenericPoolManager<RailGunProjectile>.Inst.Init(Loader.RailGunProjectileLoader()!);

        BattleContext.GameMode = GameRoomMgr.Inst.GameMode = GameMode.NEXO_AirIntercept;
        new WorldObject("Explosions").AddComponent<ExplosionManager>();
        new WorldObject("Settings").AddComponent<NexoSettings>();
        new WorldObject("Server").AddComponent<NexoPluginServer>();
        RoomClient.CreateRoom(name: null, new RoomOptions()); // its master simulates the carrier
        battlefield = new WorldObject("Battlefield").AddComponent<BattlefieldMgr>();
        (GameRoomMgr.Inst.GameStarted, GameRoomMgr.Inst.FinishLoadBattlefield) = (true, true);
        // Uses the same Place and Heading as FromShip, which keeps the camera and the ship in one
        // frame of reference.
        battlefield.UnitJoinedBattlefield(CarrierUnits.All(new Coord(Place, new Vector3(0, Heading, 0)), new Vector3(-1000, 20, -2600), hasShield));

        // A routine, because the bridge may not exist yet when the units have just joined.
        battlefield.StartRoutine(HoldStill());

        var camera = AddCamera(FromShip(eye), FromShip(view));
        camera.Near = 0.5f;
        camera.FarthestNear = 10;
        camera.Far = 30_000;
        return camera;
    }

    /// <summary>Or it would fly to where the interception sends it.</summary>
    IEnumerator HoldStill()
    {
        while (battlefield.GetUnit(CarrierUnits.Carrier)!.Bridge == null) yield return null;
        Ship.GetComponent<DroneCarrierControl>()!.Enabled = false;
    }

    /// <summary>
    /// With a heading of 60, the point (0, 0, 100) ahead of the nose turns to about (86.6, 0, 50)
    /// and lands at (-5113.4, 1100, -5150).
    /// </summary>
    protected static Vector3 FromShip(Vector3 point) => Place + Vector3.Transform(point, Mathx.Euler(0, Heading, 0));

    /// <summary>
    /// Sends a table with the unit's hash code and the one changed value, in the form of a room's
    /// update.
    /// </summary>
    protected void Update(int hashCode, byte key, object value) =>
        battlefield.UpdateUnitDatas([new Table { [CloudMsgKey.HashCode] = hashCode, [key] = value }]);
}
