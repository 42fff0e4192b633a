namespace Zarn;

/// <summary>All that stands in one cell of a map.</summary>
public class GroupMaterialMesh(int index)
{
    [Stored] public int Index = index;

    /// <summary>At the finest level.</summary>
    [Stored] public int VertexCount;

    [Stored] public List<MaterialMesh> MaterialMeshes = [];

    public void Add(MaterialMesh materialMesh)
    {
        MaterialMeshes.Add(materialMesh);
        VertexCount += materialMesh.Mesh.VertexCount;
    }
}
