namespace Zarn;

/// <summary>The escorted airliner, which only takes damage. <see cref="AirbusControl"/> flies it.</summary>
public class NpcAirbusAction : UnitActionBase
{
    /// <summary>Who joins the battle late sees it burn at once.</summary>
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
