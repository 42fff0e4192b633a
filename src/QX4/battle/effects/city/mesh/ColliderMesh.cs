namespace Zarn;

/// <summary>Shapes that buildings collide with.</summary>
public class ColliderMesh : DataAsset
{
    [Stored] public List<ComputeMeshes> MeshesList = [];
}
