/*
 * Copies the positions and triangles out of a mesh, so that later changes to the mesh's arrays do
 * not reach the stored data.
 */
namespace Zarn;

/// <summary>The plain data of a mesh, for assets.</summary>
public class MyMesh
{
    [Stored] public Vector3[] vertices = [];
    [Stored] public int[] triangles = []; // three indices each
    [Stored] public string name = "";

    public MyMesh() { }

    public MyMesh(Mesh mesh, string name)
    {
        vertices = [.. mesh.Positions];
        // The triangles of the sub-meshes follow one another in a single list, without borders
        // between them.
        triangles = [.. Enumerable.Range(0, mesh.PartCount).SelectMany(mesh.GetTriangles)];
        this.name = name;
    }

    [PublicApi]
    public void SetVertices(Vector3[] vertices) => this.vertices = vertices;

    [PublicApi]
    public void SetTriangles(int[] indices, int submesh) => triangles = indices;
}
