namespace Zarn;

/// <summary>The buildings of one cell and one material, at three levels of detail.</summary>
public class MaterialMesh
{
    [Stored] public Material Material;
    [Stored] public Mesh Mesh;
    [Stored] public Mesh Lod1;
    [Stored] public Mesh Lod2;
}
