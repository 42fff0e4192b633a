namespace Zarn;

/// <summary>The escorted airliner, which only takes damage. <see cref="AirbusControl"/> flies it.</summary>
public class NpcAirbusAction : UnitActionBase
{
    public override void OnApplyDamage()
    {
        base.OnApplyDamage();
        (Keeper as NpcAirbusHierarchyKeeper).OrNull()?.OnApplyDamage(HP / OriginalHp);
    }
}
