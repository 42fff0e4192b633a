namespace Zarn;

/// <summary>Collision meshes of buildings.</summary>
[PublicApi]
public class ColliderMesh : DataAsset
{
    [Stored] public List<ComputeMeshes> MeshesList = [];
}
