/*
 * Builds the battery's model and keeps the component on it that hides and shows the missile, to
 * which ReloadModel passes the delay.
 */
namespace Zarn;

/// <summary>The view of a missile battery.</summary>
public class MissileBatteryHierarchyKeeper : BatteryHierarchyKeeper
{
    MissileBatteryModelHierarchyKeeper? hierarchyKeeper;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        // This skips the base class's build too.
        if (IsNavalBattle) return;
        BuildModel("BatteryModel_Missile");
        hierarchyKeeper = ModelObj.OrNull()?.GetComponent<MissileBatteryModelHierarchyKeeper>();
        hierarchyKeeper.OrNull()?.Reset();
        base.BuildUnit(unitData, revive);
    }

    public override void ReloadModel(float delay) => hierarchyKeeper.OrNull()?.ReloadMissileModel(delay);
}
