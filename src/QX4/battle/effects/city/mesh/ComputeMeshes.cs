namespace Zarn;

/// <summary>The meshes of one building.</summary>
public class ComputeMeshes
{
    [Stored] public string Name = "";
    [Stored] public List<MyMesh> Meshes = [];
}
