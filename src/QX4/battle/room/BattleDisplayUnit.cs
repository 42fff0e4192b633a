namespace Zarn;

/// <summary>The identity of a unit when it joined the battle. It is kept after the unit was destroyed.</summary>
public class BattleDisplayUnit(UnitManager unit)
{
    public int HashCode { get; } = unit.HashCode;

    /// <summary>The unit to which this one belongs; 0 for none.</summary>
    public int ParentHashCode { get; } = unit.ParentHashCode;

    public string NickName { get; } = unit.NickName;

    public Camp Camp { get; } = unit.Camp;

    public UnitType UnitType { get; } = unit.UnitType;

    public bool IsMyself => HashCodeMgr.IsPlayer(HashCode);

    public bool IsTeammate => IsMyself || !BattleContext.IsEnemyCampCur(Camp, BattleContext.PlayerCamp);
}
