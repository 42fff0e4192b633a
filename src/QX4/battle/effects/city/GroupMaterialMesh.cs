namespace Zarn;

/// <summary>All buildings in one cell of a map.</summary>
public class GroupMaterialMesh(int index)
{
    [Stored] public int Index = index;

    /// <summary>Number of vertices at the finest level of detail.</summary>
    [Stored] public int VertexCount;

    [Stored] public List<MaterialMesh> MaterialMeshes = [];

    public void Add(MaterialMesh materialMesh)
    {
        MaterialMeshes.Add(materialMesh);
        VertexCount += materialMesh.Mesh.VertexCount;
    }
}
