using System.Numerics;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.UnitData;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests;

/// <summary>The drone carrier and all that it carries, as the room server describes them.</summary>
static class CarrierUnits
{
    public const int Carrier = 2001;
    public const int RailGun = 2020;
    public const int Elevator = 2040;
    public const int Core = 2036;

    /// <summary>The first of four cannons, four launchers, two lasers and six engines; the others follow.</summary>
    public const int Cannon = 2002, Launcher = 2006, Laser = 2010, Engine = 2030;

    /// <param name="elevator">Where the thing stands that the rail gun shoots at.</param>
    public static Table[] All(Coord carrier, Vector3 elevator, bool hasShield = false) =>
    [
        Describe(Elevator, UnitType.Building, Camp.Blue, new Coord(elevator, default), (CloudMsgKey.AIId, 1121), (CloudMsgKey.UnitFlag, 100)),
        Describe(Carrier, UnitType.DroneCarrier, Camp.Red, carrier, (CloudMsgKey.GodMode, hasShield ? 1 : 0)),
        .. Range(4, i => Mount(Cannon + i, UnitType.CannonBattery, carrier, 1101, i, (CloudMsgKey.CannonProperty, new CannonProperty
        {
            Id = 21, Damage = 2, Distance = 2500, Speed = 1200, ColdTime = 1, Count = 250, HotTime = 2, SparkInterval = 0.1f, ColliderSize = 8,
        }))),
        .. Range(4, i => Mount(Launcher + i, UnitType.MissileBattery, carrier, 1102, i, (CloudMsgKey.MissileProperty, new MissileProperty
        {
            Id = 1, Damage = 20, LockDistance = 3000, ReloadTime = 8, LiveTime = 9, TraceAbility = 40,
        }))),
        .. Range(2, i => Mount(Laser + i, UnitType.LaserBattery, carrier, 1103, i, (CloudMsgKey.UnitAttr, new Dictionary<int, float> { [901] = 4, [903] = 2500 }))),
        Mount(RailGun, UnitType.RailGunBattery, carrier, 1104, 0, (CloudMsgKey.UnitAttr, new Dictionary<int, float> { [901] = 8, [902] = 20, [904] = 1500 })),
        .. Range(7, i => Mount(Engine + i, UnitType.Building, carrier, 1111, i)),
    ];

    static IEnumerable<Table> Range(int count, Func<int, Table> describe) => Enumerable.Range(0, count).Select(describe);

    static Table Mount(int hashCode, UnitType type, Coord carrier, int aiId, int slot, params (byte, object?)[] more) => Describe(
        hashCode, type, Camp.Red, carrier, [(CloudMsgKey.AIId, aiId), (CloudMsgKey.UnitFlag, slot), (CloudMsgKey.ParentHashCode, Carrier), (CloudMsgKey.GodMode, 0), .. more]);
}
