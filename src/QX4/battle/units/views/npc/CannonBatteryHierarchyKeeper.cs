/*
 * Gives a cannon battery its model when it is built, except in the naval battle.
 */
namespace Zarn;

/// <summary>The view of a cannon battery.</summary>
public class CannonBatteryHierarchyKeeper : BatteryHierarchyKeeper
{
    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        // IsBuild stays false, so DestroyUnit only hides the root, without an explosion.
        if (IsNavalBattle) return;
        BuildModel("BatteryModel_Cannon");
        base.BuildUnit(unitData, revive);
    }
}
