using System.Collections;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

/// <summary>
/// A unit as the room knows it. It merges the room's updates, creates the scene unit once the battlefield is loaded, and passes every change on to it
/// through its <see cref="Bridge"/>. Only the room decides hit points, deaths and revivals.
/// </summary>
[ExecutionOrder(StepOrder.Unit)]
public class Unit : RoomBehaviour
{
    const float ScoreFactor = 10;

    /// <summary>Up to 500 a player, above that a virtual actor of the master client; -1 for none.</summary>
    public int ActorNr;

    public int HashCode;
    public Camp Camp;
    public UnitType UnitType;

    /// <summary>Its player's; null for other units.</summary>
    public Table? ActorProperties;

    /// <summary>The latest value of every key that the room has sent.</summary>
    public readonly Table UnitData = [];

    int _coreDataSequence;
    bool isBooting;

    /// <summary>Null until the scene unit has been created.</summary>
    public UnitBridge? Bridge { get; set; }

    public int ParentHashCode { get; set; }

    /// <summary>The AI id; 0 for a human player.</summary>
    public int AI { get; set; }

    public float HP { get; set; }

    public float TotalHP { get; set; }

    public float TotalDamage { get; set; }

    /// <summary>As players see it: it reads as ten times the value that was written.</summary>
    public float Score { get; set => field = value * ScoreFactor; }

    /// <summary>By the <see cref="Zarn.UnitType"/> of the victims; null before the first kill.</summary>
    public Dictionary<byte, int>? KillsCount { get; set; }

    public int AssistCount { get; set; }

    public int DieCount { get; set; }

    /// <summary>Battle time of its last death, in milliseconds.</summary>
    public int DieTime { get; set; }

    /// <summary>Where its current life began.</summary>
    public Coord Coord { get; set; }

    /// <summary>The current one included.</summary>
    public int LifeCount { get; set; }

    public int TotalLifeCount { get; set; }

    /// <summary>For a child unit, its slot on the parent.</summary>
    public int UnitFlag { get; set; }

    /// <summary>Its player has given up the battle.</summary>
    public bool IsEarlyExit { get; set; }

    /// <summary>Another client drives it. The answer for a virtual actor changes with the master client.</summary>
    public bool IsMirror => IsVirtual(ActorNr) ? !IsMaster : !IsMyself;

    public bool IsMyself => HashCodeMgr.IsPlayer(HashCode);

    public bool IsMaster => RoomClient.IsMasterClient;

    /// <summary>The local player's actor number; -1 outside a room.</summary>
    public int NexoPlayerId => RoomClient.LocalPlayer?.ActorNumber ?? UnitActorNrMgr.NullActorNr;

    public bool IsAlive => HP > 0;

    public float HPProgress => TotalHP > 0 ? Mathx.Clamp01(HP / TotalHP) : 0;

    public int KillCount => KillsCount?.Values.Sum() ?? 0;

    public int KillPlaneCount => KillsOf(UnitType.Plane);

    public int KillBuildingCount => KillsOf(UnitType.Building);

    public bool NeedCreateObj => true;

    public static bool IsVirtual(int actorNr) => UnitActorNrMgr.IsVirtual(actorNr);

    public PlayerAgent? IsPlayerAgent() => this as PlayerAgent;

    /// <summary>Sets its identity. A unit that joins again keeps its data.</summary>
    public void Init(int actorNr, int hashCode, Camp camp, UnitType unitType, Table unitData)
    {
        (ActorNr, HashCode, Camp, UnitType) = (actorNr, hashCode, camp, unitType);
        ActorProperties = unitData.SafeGet<Table>(CloudMsgKey.ActorProperties);
        (ParentHashCode, AI) = (unitData.GetInt(CloudMsgKey.ParentHashCode), unitData.GetInt(CloudMsgKey.AIId));
    }

    /// <summary>Merges an update, which holds only what has changed. One that is older than the last is dropped.</summary>
    public virtual void UpdateUnitData(Table data)
    {
        UnitData.Remove(CloudMsgKey.BadgeInfo);
        if (!AcceptSequence(data)) return;
        foreach (var (key, value) in data) UnitData[key] = value;
        ReadFields();
        Bridge?.UpdateUnitData();
        OnMerged();
        if (Bridge == null && NeedCreateObj && !isBooting) StartRoutine(InitBoot());
    }

    /// <summary>Mounts a child unit on this one.</summary>
    public virtual void BindChild(Unit unit, UnitHierarchyKeeper keeper, int unitFlag) => Bridge?.Keeper.OrNull()?.BindChild(keeper, unitFlag);

    /// <summary>Takes the unit off the battlefield; the update that follows starts its new round.</summary>
    public virtual void RoundReset() => Bridge?.RoundReset();

    /// <summary>After each update, when the bridge has been told of it.</summary>
    protected virtual void OnMerged() { }

    /// <summary>After the scene unit was created and built.</summary>
    protected virtual void OnBooted() { }

    /// <summary>Creates the scene unit at <see cref="Coord"/>. <see cref="UnitData"/> marks it as an NPC unless an override changes that.</summary>
    protected virtual UnitBridge CreateBridge() => new(this, CreateKeeper());

    /// <summary>The view for its unit type.</summary>
    protected UnitHierarchyKeeper CreateKeeper() => Required(WorldObjectCreator.GetKeeper(Coord.Position, Coord.Angle, UnitType));

    /// <summary>The same, mounted on its parent if it has one.</summary>
    protected UnitHierarchyKeeper CreateMountedKeeper()
    {
        var keeper = CreateKeeper();
        BattlefieldMgr.Inst.GetUnit(ParentHashCode).OrNull()?.BindChild(this, keeper, UnitFlag);
        return keeper;
    }

    protected static UnitHierarchyKeeper Required(UnitHierarchyKeeper? keeper) => keeper.OrNull() ?? throw new InvalidDataException("The scripts created no view.");

    int KillsOf(UnitType type) => KillsCount?.GetValueOrDefault((byte)type) ?? 0;

    /// <summary>A negative number after a non-negative one starts a new count.</summary>
    bool AcceptSequence(Table data)
    {
        var (last, sequence) = (_coreDataSequence, data.GetInt(CloudMsgKey.Sequence, _coreDataSequence));
        if (sequence < last && !(sequence < 0 && last >= 0))
        {
            Log.Error($"ActorNr({ActorNr}) 收到过时的数据! CoreData.UpdateTimestamp({last}) data.UpdateTimestamp({sequence}) Time : {Time.RealSinceStartup}");
            return false;
        }

        _coreDataSequence = sequence;
        return true;
    }

    void ReadFields()
    {
        Score = UnitData.GetFloat(CloudMsgKey.Score);
        KillsCount = UnitData.SafeGet<Dictionary<byte, int>>(CloudMsgKey.KillCount);
        DieCount = UnitData.GetInt(CloudMsgKey.DieCount);
        DieTime = UnitData.GetInt(CloudMsgKey.DieTime);
        AssistCount = UnitData.GetInt(CloudMsgKey.AssistCount);
        LifeCount = UnitData.GetInt(CloudMsgKey.LifeCount);
        TotalLifeCount = UnitData.GetInt(CloudMsgKey.TotalLifeCount);
        Coord = UnitData.SafeGet<Coord>(CloudMsgKey.Coord);
        HP = UnitData.GetFloat(CloudMsgKey.HP);
        TotalHP = UnitData.GetFloat(CloudMsgKey.TotalHP);
        TotalDamage = UnitData.GetFloat(CloudMsgKey.TotalDamage);
        UnitFlag = UnitData.GetInt(CloudMsgKey.UnitFlag);
        IsEarlyExit = UnitData.GetInt(CloudMsgKey.EarlyExit) == 1;
    }

    /// <summary>A boot that fails is tried again at the next update.</summary>
    IEnumerator InitBoot()
    {
        isBooting = true;
        while (!GameRoomMgr.Inst.FinishLoadBattlefield) yield return null;
        isBooting = false;
        try
        {
            Boot();
        }
        catch (Exception error)
        {
            RoomClient.Dropped.Add("a unit that cannot be built", error);
        }
    }

    void Boot()
    {
        if (!UnitData.ContainsKey(CloudMsgKey.Coord)) throw new InvalidDataException("The unit has no place.");
        (UnitData[CloudMsgKey.Position], UnitData[CloudMsgKey.Rotation]) = (Coord.Position, Coord.Angle);
        (UnitData[CloudMsgKey.HashCode], UnitData[CloudMsgKey.Camp]) = (HashCode, Camp);
        (UnitData[CloudMsgKey.UnitType], UnitData[CloudMsgKey.ManType]) = (UnitType, UnitManType.Npc);
        Bridge = CreateBridge();
        Bridge.UpdateUnitData();
        OnBooted();
    }
}
