using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

// The networked units of a room battle. A unit stays listed for the whole battle, dead or alive.
public partial class BattlefieldMgr
{
    const string AgentGroup = "NetAgentGroup";
    const int MaxUnits = 256; // more than any battle has: it bounds how long a faulty server can stop our frames
    const int HourMs = 3_600_000;

    static readonly ScriptTable taskCache = new("BattlefieldTaskCache");

    /// <summary>All units in the order in which they joined.</summary>
    public List<Unit> AllUnits { get; set; } = [];

    /// <summary>All units except the local player's.</summary>
    public List<Unit> OtherUnits { get; set; } = new(3);

    /// <summary>The players' planes, including AI pilots who replace players; see <see cref="SortAllPlayers"/>.</summary>
    public List<PlayerAgent> AllPlayers { get; set; } = [];

    /// <summary>The local player's plane; null offline, and until it has joined.</summary>
    public PlayerAgent? Player { get; set; }

    /// <summary>True if the local player has no plane left and watches a team mate.</summary>
    [PublicApi]
    public bool IsInWatching
    {
        get
        {
            var room = GameRoomMgr.Inst;
            if (!GameModeHelper.ModeCanWatching(room.GameMode) || !room.IsInBattle || Player.OrNull() is not { IsAlive: false, LifeCount: 0 }) return false;
            foreach (var unit in OtherUnits)
                if (unit.Camp == Player!.Camp && (unit.IsAlive || unit.LifeCount >= 1)) return true;

            return false;
        }
    }

    public Unit? GetUnit(int hashCode)
    {
        if (hashCode == 0) return null;
        foreach (var unit in AllUnits)
            if (unit.HashCode == hashCode) return unit;

        return null;
    }

    public PlayerAgent? GetPlayerAgent(int hashCode) => GetUnit(hashCode) as PlayerAgent;

    public void PlayerJoinBattlefiled(Table payload) => MarkPlayer(payload, isInactive: false);

    public void PlayerLeaveBattlefiled(Table payload) => MarkPlayer(payload, isInactive: true);

    /// <summary>
    /// Creates or updates units from the room. Some may be sent twice. After a rejoin the room sends all that it still has, the local player's plane among
    /// them. Offline there are none, because scripts create them.
    /// </summary>
    public void UnitJoinedBattlefield(Table[] entries)
    {
        var wasHere = Player.Exists();
        var hashCodes = new List<int>();
        ForEachEntry(entries, entry =>
        {
            var hashCode = entry.GetInt(CloudMsgKey.HashCode);
            AddToBattlefield(entry.GetInt(CloudMsgKey.ActorNr, UnitActorNrMgr.NullActorNr), hashCode, entry);
            hashCodes.Add(hashCode);
        });
        if (wasHere && hashCodes.Contains(Player!.HashCode)) WithdrawAllBut(hashCodes);
        Messenger<List<int>>.Broadcast(MessengerName.UnitJoinedBattlefield, hashCodes, MessengerMode.DontRequireListener);
    }

    public void UpdateUnitDatas(Table[] entries)
    {
        ForEachEntry(entries, entry => UnitOf(entry).OrNull()?.UpdateUnitData(entry));
        taskCache.Tell("UpdateUnitData");
    }

    /// <summary>Resets the units for a new round.</summary>
    public void RoundReset(Table[] entries) => ForEachEntry(entries, entry =>
    {
        if (UnitOf(entry).OrNull() is not { } unit) return;
        unit.RoundReset();
        unit.UpdateUnitData(entry);
    });

    /// <summary>Sorts <see cref="AllPlayers"/>, best first.</summary>
    /// <param name="byResult">Sorts by score, and pilots with the same score as the battle's result does: fewer losses first, then the later loss where
    /// everybody has one life, then more damage dealt. Where everybody fights everybody, the leader is the best of those who still fly. Otherwise the
    /// dead come last, the latest of them first.</param>
    public void SortAllPlayers(bool byResult)
    {
        float Weight(Unit unit) => unit.IsAlive || byResult ? MathF.Floor(unit.Score) : unit.DieTime - HourMs;
        static int StayedUntil(Unit unit) => BattleContext.GameMode == GameMode.NEXO_ACT_SC ? unit.DieTime : 0;

        AllPlayers.Sort((x, y) =>
            Weight(x) != Weight(y) ? Weight(y).CompareTo(Weight(x))
            : byResult ? (x.DieCount, -StayedUntil(x), -x.TotalDamage, x.HashCode).CompareTo((y.DieCount, -StayedUntil(y), -y.TotalDamage, y.HashCode))
            : Mathx.Approximately(x.TotalDamage, y.TotalDamage) ? x.HashCode.CompareTo(y.HashCode)
            : x.TotalDamage.CompareTo(y.TotalDamage));

        if (!byResult || !GameModeHelper.IsNullCampMode(BattleContext.GameMode) || AllPlayers.FindIndex(player => player.IsAlive || player.LifeCount > 0) is not (> 0 and var place)) return;
        var leader = AllPlayers[place];
        AllPlayers.RemoveAt(place);
        AllPlayers.Insert(0, leader);
    }

    static void MarkPlayer(Table payload, bool isInactive) => RoomClient.Room?.GetPlayer(payload.GetInt(CloudMsgKey.ActorNr))?.IsInactive = isInactive;

    /// <summary>Applies each entry of a message. A bad one is skipped, so that the other units still get theirs.</summary>
    static void ForEachEntry(Table[] entries, Action<Table> apply)
    {
        foreach (var entry in entries)
        {
            try
            {
                UnitDataCheck.Check(entry);
                apply(entry);
            }
            catch (Exception error)
            {
                RoomClient.Dropped.Add($"unit data: {error.GetType().Name}", error);
            }
        }
    }

    /// <returns>Null for a unit type that rooms do not have.</returns>
    static Type? AgentClassOf(UnitType unitType, bool isPlayer) => isPlayer ? typeof(PlayerAgent) : unitType switch
    {
        UnitType.Plane => typeof(NPCPlaneAgent),
        UnitType.Building => typeof(Building),
        UnitType.Airbus => typeof(AirbusAgent),
        UnitType.DroneCarrier => typeof(DroneCarrierAgent),
        UnitType.ReliefPlanes => typeof(ReliefPlanesAgent),
        UnitType.CannonBattery or UnitType.MissileBattery or UnitType.LaserBattery or UnitType.RailGunBattery
            or UnitType.CannonVehicle or UnitType.MissileVehicle or UnitType.Tank => typeof(BatteryAgent),
        _ => null,
    };

    /// <summary>Registers the unit whose state an actor streams. There is one for each actor.</summary>
    static void AddNexoView(Unit unit)
    {
        if (RoomClient.IsOffline || unit.ActorNr == UnitActorNrMgr.NullActorNr || unit is not IRoomObservable observed) return;
        var viewId = Unit.IsVirtual(unit.ActorNr) ? unit.ActorNr : unit.ActorNr * UnitActorNrMgr.MaxViewIds + 1;
        unit.WorldObject.GetOrAddComponent<RoomView>().Register(viewId, observed);
    }

    /// <summary>Takes out the units that left the battle while the connection was lost.</summary>
    void WithdrawAllBut(List<int> hashCodes)
    {
        foreach (var unit in AllUnits)
            if (!hashCodes.Contains(unit.HashCode)) unit.UpdateUnitData(new() { [CloudMsgKey.HP] = 0f, [CloudMsgKey.LifeCount] = 0, [CloudMsgKey.EarlyExit] = 1 });
    }

    Unit? UnitOf(Table entry)
    {
        var hashCode = entry.GetInt(CloudMsgKey.HashCode);
        var unit = GetUnit(hashCode);
        if (!unit.Exists()) Log.Warning($"unit is null : {hashCode}");
        return unit;
    }

    void AddToBattlefield(int actorNr, int hashCode, Table data)
    {
        if (hashCode == 0 || !data.ContainsKey(CloudMsgKey.UnitType) || !data.ContainsKey(CloudMsgKey.Camp))
            throw new InvalidDataException("It lacks its hash code, type or camp.");

        var unitType = data.GetEnum<UnitType, byte>(CloudMsgKey.UnitType);
        var unit = GetUnit(hashCode).OrNull() ?? CreateNetAgent(hashCode, unitType, data);
        if (!unit.Exists()) return;
        unit.Init(actorNr, hashCode, data.GetEnum<Camp, byte>(CloudMsgKey.Camp), unitType, data);
        if (unit.IsMyself && unit is PlayerAgent player) Player = player;
        AddNexoView(unit);
        unit.UpdateUnitData(data);
    }

    /// <summary>Lists the agent before its first update, because the markers of its scene unit look for it.</summary>
    Unit? CreateNetAgent(int hashCode, UnitType unitType, Table data)
    {
        if (AgentClassOf(unitType, data.SafeGet<bool>(CloudMsgKey.IsPlayer)) is not { } agentClass) return null;
        if (AllUnits.Count >= MaxUnits) throw new InvalidDataException("The battle has too many units.");

        var holder = new WorldObject("NetAgent");
        holder.Transform.SetParent((WorldObject.Find(AgentGroup).OrNull() ?? new WorldObject(AgentGroup)).Transform);
        var unit = (Unit)holder.AddComponent(agentClass);
        AllUnits.Add(unit);
        if (unit is PlayerAgent player) AllPlayers.Add(player);
        if (!HashCodeMgr.IsPlayer(hashCode)) OtherUnits.Add(unit);
        return unit;
    }
}
