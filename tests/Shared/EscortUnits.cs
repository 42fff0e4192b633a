using System.Numerics;
using Nexo;
using OrrinEngine;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.UnitData;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests;

/// <summary>The airliner, those who attack it from the ground, and its relief, as the room server describes them.</summary>
static class EscortUnits
{
    public const int Airliner = 3001, Relief = 3002;

    static EscortAirbusCfgData Route => CfgDataCollection.GetEscortAirbusCfgData();

    /// <summary>A local room with an empty battlefield, whose master is this client.</summary>
    public static BattlefieldMgr OpenBattlefield()
    {
        RoomClient.IsOffline = true;
        new WorldObject("Room").AddComponent<NexoPluginServer>().WorldObject.AddComponent<NexoSettings>();
        RoomClient.CreateRoom("Escort", null);
        var battlefield = new WorldObject("Battlefield").AddComponent<BattlefieldMgr>();
        battlefield.GameTime = 0;
        (GameRoomMgr.Inst.GameStarted, GameRoomMgr.Inst.FinishLoadBattlefield) = (true, true);
        BattleContext.GameMode = GameRoomMgr.Inst.GameMode = GameMode.NEXO_ESCORTAIRBUS;
        return battlefield;
    }

    public static Table DescribeAirliner() => Describe(Airliner, UnitType.Airbus, Camp.Blue, Route.GetAirbusPoint(0));

    public static Table DescribeRelief() => Describe(Relief, UnitType.ReliefPlanes, Camp.Blue, Route.GetReliefPath()[0]);

    /// <param name="path">From 1 to 8, or 0 to stand still at the start of the first path.</param>
    public static Table DescribeGroundUnit(int hashCode, UnitType type, int path)
    {
        var unit = Describe(hashCode, type, Camp.Red, Route.GetEnemyPath(Math.Max(path, 1))[0], (CloudMsgKey.UnitFlag, path));
        if (type == UnitType.MissileVehicle)
            unit[CloudMsgKey.MissileProperty] = new MissileProperty { Id = 1, Damage = 20, LockDistance = 2500, ReloadTime = 6, LiveTime = 9, TraceAbility = 40 };
        else
            unit[CloudMsgKey.CannonProperty] = new CannonProperty
            {
                Id = 21,
                Damage = 5,
                Distance = 2500,
                Speed = 900,
                ColdTime = type == UnitType.Tank ? 2 : 1,
                Count = 200,
                HotTime = 2,
                SparkInterval = 0.1f,
            };
        return unit;
    }
}
