namespace Zarn;

/// <summary>Collision meshes of buildings.</summary>
public class ColliderMesh : DataAsset
{
    [Stored] public List<ComputeMeshes> MeshesList = [];
}
