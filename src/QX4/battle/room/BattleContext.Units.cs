using Zarn.QX4;

namespace Zarn;

public static partial class BattleContext
{
    static readonly List<UnitManager> unitsList = [];
    static readonly Dictionary<int, UnitManager> unitsDic = [];
    static readonly List<BattleDisplayUnit> displayUnits = [];

    /// <summary>The local player's plane. Its id is <see cref="CurrentPlaneId"/>.</summary>
    public static WorldObject? Player { get; private set; }

    public static int CurrentPlaneId { get; internal set; }

    /// <summary>The local player's unit. The reference stays when the battle is over, so check whether it exists.</summary>
    public static UnitManager? PlayerUnitManager { get; private set; }

    /// <summary>The player's current target.</summary>
    public static UnitManager? GlobalTarget { get; set; }

    /// <summary>The main unit of a campaign: the airliner or the space elevator.</summary>
    public static UnitManager? PrimeUnit { get; private set; }

    public static UnitManager? DroneCarrier { get; private set; }

    public static UnitManager? SpaceElevator { get; private set; }

    /// <summary>The planes that the player has flown in this battle, in order.</summary>
    public static List<int> PlayerHistoryPlaneList { get; set; } = [];

    /// <summary>The position of the local player's plane; the world's origin if there is none.</summary>
    public static Vector3 PlayerPosition => Player.Exists() ? Player.Transform.Position : default;

    public static void SetPlayer(WorldObject player, int planeId) => (Player, CurrentPlaneId) = (player, planeId);

    public static void GetPlayerPosition(out float x, out float y, out float z)
    {
        x = PlayerPosition.X;
        y = PlayerPosition.Y;
        z = PlayerPosition.Z;
    }

    public static void AddPlayerHistoryPlane(int planeId) => PlayerHistoryPlaneList.Add(planeId);

    public static bool IsCurrentPlayer(int hashCode) => HashCodeMgr.IsPlayer(hashCode);

    public static bool IsGroundUnit(UnitType type) =>
        type is UnitType.CannonBattery or UnitType.MissileBattery or UnitType.Building or UnitType.CannonVehicle or UnitType.Tank;

    /// <summary>Registers a unit. An older unit with the same hash code can no longer be found by it.</summary>
    public static void AddUnitToList(UnitManager unit)
    {
        if (!unitsList.Contains(unit)) unitsList.Add(unit);
        unitsDic[unit.HashCode] = unit;
        if (unit.IsCurrentPlayer) PlayerUnitManager = unit;
        if (IsPrime(unit)) PrimeUnit = unit;
        if (unit.UnitType == UnitType.DroneCarrier) DroneCarrier = unit;
        if (unit.IsSpaceElevator()) SpaceElevator = unit;
        if (GetDisplayUnit(unit.HashCode) == null) displayUnits.Add(new BattleDisplayUnit(unit));
    }

    public static void RemoveUnitFromList(UnitManager unit)
    {
        unitsList.Remove(unit);
        if (unitsDic.TryGetValue(unit.HashCode, out var known) && known == unit) unitsDic.Remove(unit.HashCode);
        if (DroneCarrier.Exists() && DroneCarrier.HashCode == unit.HashCode) DroneCarrier = null;
        if (SpaceElevator.Exists() && SpaceElevator.HashCode == unit.HashCode) SpaceElevator = null;
    }

    /// <summary>All units. It is the live list, so don't change it while reading.</summary>
    public static List<UnitManager> GetAllUnits() => unitsList;

    public static UnitManager? GetUnit(int hashCode) => unitsDic.GetValueOrDefault(hashCode).OrNull();

    /// <summary>The identity of a unit, even if it was destroyed.</summary>
    public static BattleDisplayUnit? GetDisplayUnit(int hashCode)
    {
        foreach (var unit in displayUnits)
            if (unit.HashCode == hashCode)
                return unit;

        return null;
    }

    /// <inheritdoc cref="GetDisplayUnit"/>
    public static string? GetNickName(int hashCode) => GetDisplayUnit(hashCode)?.NickName;

    public static UnitManager? FindCurrentPlayerUnit() => unitsList.Find(unit => unit.IsCurrentPlayer);

    /// <summary>True if a living unit is not in the player's camp.</summary>
    [PublicApi]
    public static bool IsPlayerEnemyExist() => unitsList.Exists(unit => unit.Exists() && unit.IsAlive && unit.Camp != PlayerCamp);

    [PublicApi]
    public static int GetAliveDroneCount() => unitsList.Count(unit => unit.IsDrone());

    /// <summary>Marks the planes that carry a flag, and clears the mark on all others.</summary>
    public static void SetCaptureFlag(BattleFlag[] flags)
    {
        foreach (var unit in unitsList)
            if (unit.Exists())
                unit.CaptureFlag = Array.Exists(flags, flag => flag.hashCode != 0 && flag.hashCode == unit.HashCode);
    }

    /// <summary>True if the attacker may choose the other unit as its target.</summary>
    public static bool WillAttack(UnitManager? attacker, UnitManager? target) =>
        CanHit(attacker, target) && (IsProtectedElevator(target!) || !target!.IsInvincible);

    /// <summary>True if the attacker's shots can hit the other unit.</summary>
    public static bool CanHit(UnitManager? attacker, UnitManager? target) =>
        attacker.Exists() && target.Exists()
        && !(IsProtectedElevator(target) && attacker.UnitType is UnitType.CannonBattery or UnitType.MissileBattery);

    /// <summary>The largest bonus on a missile's turning ability from friendly planes near the player.</summary>
    public static float GetTeammateFriendMissileTraceAngleMaxAdd(Camp camp) =>
        BestAura(camp, PilotUtils.FriendMissileTraceAngleEfxRange, property => property.FriendMissileTraceAngle);

    /// <summary>The largest bonus on a cannon's precision from friendly planes near the player.</summary>
    public static float GetTeammateFriendCannonPrecisionMaxAdd(Camp camp) =>
        BestAura(camp, PilotUtils.FriendCannonPrecisionEfxRange, property => property.FriendCannonPrecision);

    static bool IsPrime(UnitManager unit) => GameMode switch
    {
        GameMode.NEXO_AirIntercept => unit.IsSpaceElevator(),
        GameMode.NEXO_ESCORTAIRBUS => unit.UnitType == UnitType.Airbus,
        _ => false,
    };

    static bool IsProtectedElevator(UnitManager unit) => GameMode == GameMode.NEXO_AirIntercept && unit.IsSpaceElevator();

    static float BestAura(Camp camp, float range, Func<PlaneProperty, float> read)
    {
        var best = 0f;
        foreach (var unit in unitsList)
        {
            if (!unit.Exists() || !unit.IsAlive || !IsFriendCamp(unit.Camp, camp)) continue;
            if (unit.Action is not PlaneActionBase { PlaneProperty: { } property } plane) continue;
            var value = read(property);
            if (value > best && Vector3.DistanceSquared(plane.GetPosition(), PlayerPosition) < range * range) best = value;
        }

        return best;
    }
}
