namespace Zarn;

/// <summary>The combined buildings of a map, by cell in drawing order.</summary>
public class MaterialMeshMap : DataAsset
{
    [Stored] public List<GroupMaterialMesh> GroupMaterialMeshes = [];

    public GroupMaterialMesh? Get(int index) => GroupMaterialMeshes.Find(group => group.Index == index);
}
