namespace Zarn;

/// <summary>The shapes that belong to one building.</summary>
public class ComputeMeshes
{
    [Stored] public string Name = "";
    [Stored] public List<MyMesh> Meshes = [];
}
