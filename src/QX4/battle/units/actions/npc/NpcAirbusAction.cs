namespace Zarn;

/// <summary>The behaviour of the escorted airliner, which can only take damage. <see cref="AirbusControl"/> moves it.</summary>
public class NpcAirbusAction : UnitActionBase
{
    /// <summary>Builds the airliner, with the fires for its current damage, for players who join late.</summary>
    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        OnApplyDamage();
    }

    public override void OnApplyDamage()
    {
        base.OnApplyDamage();
        (Keeper as NpcAirbusHierarchyKeeper).OrNull()?.OnApplyDamage(HP / OriginalHp);
    }
}
