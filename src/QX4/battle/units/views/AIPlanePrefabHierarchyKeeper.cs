namespace Zarn;

/// <summary>For plane models that the player can't fly.</summary>
[PublicApi]
public class AIPlanePrefabHierarchyKeeper : PlanePrefabHierarchyKeeper
{
    const float NearHeight = 0.2f; // share of the picture's height

    [Stored] public LodGroup? LodGroup;

    public override void BindReferences()
    {
        base.BindReferences();
        LodGroup = WorldObject.GetComponentInChildren<LodGroup>(includeInactive: true);
        if (LodGroup.Exists() && LodGroup.Levels is [var near, ..]) near.Height = NearHeight;
    }
}
