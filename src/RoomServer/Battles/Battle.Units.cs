namespace RoomServer;

// The units: how they are numbered, added, told of and taken out.
abstract partial class Battle
{
    const int FirstHashCode = 1001;

    readonly List<BattleUnit> units = [];
    int hashCodes;
    int virtualActors;

    public bool HasUnitOf(int actorNumber) => units.Exists(unit => unit.ActorNumber == actorNumber);

    /// <summary>Adds a unit that fills no seat.</summary>
    /// <param name="kind">Its row in the table's "units".</param>
    /// <param name="coord">See <see cref="TerrainLayout.Coord"/>. The clients mount most units that have a parent on it instead.</param>
    /// <param name="flag">Its slot on the parent, its facility in the scene or its path, as its type has it.</param>
    /// <param name="parent">The unit to attach it to. It must have been added before.</param>
    /// <param name="aiId">The pilot of a plane or the space elevator's id.</param>
    protected NpcUnit AddNpc(string kind, Camp camp, CustomValue coord, int flag = 0, BattleUnit? parent = null, int aiId = 0)
    {
        var row = Tables.Units[kind];
        var plane = row.Type == BattleUnit.PlaneType ? match.Planes.GetValueOrDefault(aiId, Tables.StockLoadout) : null;
        var unit = new NpcUnit(NextHashCode(), NextVirtualActor(), camp, row, match.Level, flag, parent, plane) { Coord = coord };
        if (aiId != 0) unit.Set(Key.AIId, aiId);
        unit.Launch(NowMs);
        AddUnit(unit);
        return unit;
    }

    /// <summary>Removes a unit, so that players who join later are not told of it. Call it when nothing that the unit has fired is under way any more.</summary>
    protected void Forget(BattleUnit unit) => units.Remove(unit);

    protected void AddUnit(BattleUnit unit)
    {
        if (!units.Contains(unit)) units.Add(unit); // the plane of a player who is back may still be there
        unit.TakeChanges();
        Broadcast(Code.UnitJoinBattlefield, new[] { unit.Describe() });
    }

    /// <summary>Sends the changes of all units that have any.</summary>
    protected void SendUnits(byte code = Code.UpdateBattleState)
    {
        if (units.Exists(unit => unit.HasChanges)) Broadcast(code, units.Where(unit => unit.HasChanges).Select(unit => unit.TakeChanges()).ToArray());
    }

    /// <summary>Takes a unit out of the battle, without a loss for its side.</summary>
    protected void Withdraw(BattleUnit unit)
    {
        if (unit.IsAlive) unit.DiedAtMs = NowMs;
        unit.HP = 0;
        unit.Lives = 0;
        unit.ReviveAtMs = null;
        unit.IsWithdrawn = true;
    }

    protected int NextHashCode() => FirstHashCode + hashCodes++;

    /// <summary>The actor number of a unit that the master client drives.</summary>
    protected int NextVirtualActor() => BattleUnit.LastRealActor + ++virtualActors;
}
