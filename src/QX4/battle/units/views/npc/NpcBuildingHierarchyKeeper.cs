namespace Zarn;

/// <summary>What one sees of a building.</summary>
public class NpcBuildingHierarchyKeeper : UnitHierarchyKeeper
{
    /// <summary>Takes the place of a part of its parent's model, and carries that part from now on.</summary>
    public void BindBuilding(Transform building)
    {
        Transform.SetParent(building.Parent);
        (Transform.LocalPosition, Transform.LocalEuler) = (building.LocalPosition, building.LocalEuler);
        building.SetParent(Transform);
    }
}
