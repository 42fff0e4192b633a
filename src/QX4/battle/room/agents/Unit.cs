using System.Collections;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

/// <summary>
/// A networked unit. It merges the room's updates, creates the scene unit once the battlefield is loaded, and passes changes to it through its
/// <see cref="Bridge"/>. Only the room decides hit points, deaths and revivals.
/// </summary>
[ExecutionOrder(StepOrder.Unit)]
public class Unit : RoomBehaviour
{
    const float ScoreFactor = 10;

    /// <summary>The actor that controls the unit: up to 500 a player, above that a virtual actor of the master client; -1 for none.</summary>
    public int ActorNr;

    public int HashCode;
    public Camp Camp;
    public UnitType UnitType;

    /// <summary>The player's properties; null for units without a player.</summary>
    public Table? ActorProperties;

    /// <summary>The latest value of every key that the room has sent.</summary>
    public readonly Table UnitData = [];

    int coreDataSequence;
    bool isBooting;

    /// <summary>The link to the scene unit; null until that was created.</summary>
    public UnitBridge? Bridge { get; set; }

    public int ParentHashCode { get; set; }

    /// <summary>The id of the AI pilot; 0 for a human player.</summary>
    public int AI { get; set; }

    public float HP { get; set; }

    public float TotalHP { get; set; }

    public float TotalDamage { get; set; }

    /// <summary>The score as shown to players. Reading it returns ten times the value that was set.</summary>
    public float Score { get; set => field = value * ScoreFactor; }

    /// <summary>The number of kills by the victim's <see cref="Zarn.UnitType"/>; null before the first one.</summary>
    public Dictionary<byte, int>? KillsCount { get; set; }

    public int AssistCount { get; set; }

    public int DieCount { get; set; }

    /// <summary>Time of the last death in the battle, in milliseconds.</summary>
    public int DieTime { get; set; }

    /// <summary>The place where the current life began.</summary>
    public Coord Coord { get; set; }

    /// <summary>The number of lives, including the current one.</summary>
    public int LifeCount { get; set; }

    public int TotalLifeCount { get; set; }

    /// <summary>The slot on the parent, for child units.</summary>
    public int UnitFlag { get; set; }

    /// <summary>True if the player has left the battle.</summary>
    public bool IsEarlyExit { get; set; }

    /// <summary>True if another client controls the unit. For virtual actors this changes with the master client.</summary>
    public bool IsMirror => IsVirtual(ActorNr) ? !IsMaster : !IsMyself;

    public bool IsMyself => HashCodeMgr.IsPlayer(HashCode);

    public bool IsMaster => RoomClient.IsMasterClient;

    /// <summary>The local player's actor number; -1 outside a room.</summary>
    [PublicApi] public int NexoPlayerId => RoomClient.LocalPlayer?.ActorNumber ?? UnitActorNrMgr.NullActorNr;

    public bool IsAlive => HP > 0;

    [PublicApi] public float HPProgress => TotalHP > 0 ? Mathx.Clamp01(HP / TotalHP) : 0;

    public int KillCount => KillsCount?.Values.Sum() ?? 0;

    [PublicApi]
    public int KillPlaneCount => KillsOf(UnitType.Plane);

    [PublicApi] public int KillBuildingCount => KillsOf(UnitType.Building);

    public bool NeedCreateObj => true;

    public static bool IsVirtual(int actorNr) => UnitActorNrMgr.IsVirtual(actorNr);

    [PublicApi]
    public PlayerAgent? IsPlayerAgent() => this as PlayerAgent;

    /// <summary>Sets the unit's identity. A unit that joins again keeps its data.</summary>
    public void Init(int actorNr, int hashCode, Camp camp, UnitType unitType, Table unitData)
    {
        ActorNr = actorNr;
        HashCode = hashCode;
        Camp = camp;
        UnitType = unitType;
        ActorProperties = unitData.SafeGet<Table>(CloudMsgKey.ActorProperties);
        (ParentHashCode, AI) = (unitData.GetInt(CloudMsgKey.ParentHashCode), unitData.GetInt(CloudMsgKey.AIId));
    }

    /// <summary>Merges an update, which contains only changed values. Updates older than the last one are ignored.</summary>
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

    /// <summary>Attaches a child unit to this one.</summary>
    public virtual void BindChild(Unit unit, UnitHierarchyKeeper keeper, int unitFlag) => Bridge?.Keeper.OrNull()?.BindChild(keeper, unitFlag);

    /// <summary>Removes the unit from the battlefield until the next update, which starts its new round.</summary>
    public virtual void RoundReset() => Bridge?.RoundReset();

    /// <summary>Called after each update, once the bridge was notified.</summary>
    protected virtual void OnMerged() { }

    /// <summary>Called after the scene unit was created and initialised.</summary>
    protected virtual void OnBooted() { }

    /// <summary>Creates the scene unit at <see cref="Coord"/>. By default, <see cref="UnitData"/> marks it as an NPC.</summary>
    protected virtual UnitBridge CreateBridge() => new(this, CreateKeeper());

    /// <summary>Creates the view for the unit's type.</summary>
    protected UnitHierarchyKeeper CreateKeeper() => Required(WorldObjectCreator.GetKeeper(Coord.Position, Coord.Angle, UnitType));

    /// <summary>Creates the view for the unit's type, attached to the parent's if there is one.</summary>
    protected UnitHierarchyKeeper CreateMountedKeeper()
    {
        var keeper = CreateKeeper();
        BattlefieldMgr.Inst.GetUnit(ParentHashCode).OrNull()?.BindChild(this, keeper, UnitFlag);
        return keeper;
    }

    protected static UnitHierarchyKeeper Required(UnitHierarchyKeeper? keeper) => keeper.OrNull() ?? throw new InvalidDataException("The scripts created no view.");

    int KillsOf(UnitType type) => KillsCount?.GetValueOrDefault((byte)type) ?? 0;

    /// <summary>False for data that is older than the last. A negative number after a non-negative one starts a new count.</summary>
    bool AcceptSequence(Table data)
    {
        var (last, sequence) = (coreDataSequence, data.GetInt(CloudMsgKey.Sequence, coreDataSequence));
        if (sequence < last && !(sequence < 0 && last >= 0))
        {
            Log.Error($"ActorNr({ActorNr}) 收到过时的数据! CoreData.UpdateTimestamp({last}) data.UpdateTimestamp({sequence}) Time : {Time.RealSinceStartup}");
            return false;
        }

        coreDataSequence = sequence;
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

    /// <summary>Creates the unit as soon as the battlefield is loaded. After a failure it is tried again at the next update.</summary>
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
