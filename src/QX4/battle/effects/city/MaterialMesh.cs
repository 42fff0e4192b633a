namespace Zarn;

/// <summary>A cell's buildings of one material, at three levels of detail.</summary>
public class MaterialMesh
{
    [Stored] public Material Material;
    [Stored] public Mesh Mesh;
    [Stored] public Mesh Lod1;
    [Stored] public Mesh Lod2;
}
