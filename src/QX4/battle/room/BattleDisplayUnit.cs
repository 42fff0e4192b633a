namespace Zarn;

/// <summary>Who a unit is, as it joined the battle. Kept when it is destroyed.</summary>
public class BattleDisplayUnit(UnitManager unit)
{
    public int HashCode { get; } = unit.HashCode;

    /// <summary>The unit that it belongs to; 0 for none.</summary>
    public int ParentHashCode { get; } = unit.ParentHashCode;

    public string NickName { get; } = unit.NickName;

    public Camp Camp { get; } = unit.Camp;

    public UnitType UnitType { get; } = unit.UnitType;

    public bool IsMyself => HashCodeMgr.IsPlayer(HashCode);

    public bool IsTeammate => IsMyself || !BattleContext.IsEnemyCampCur(Camp, BattleContext.PlayerCamp);
}
