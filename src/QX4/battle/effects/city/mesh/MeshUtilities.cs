namespace Zarn;

/// <summary>Processes the meshes of buildings.</summary>
[PublicApi]
public static class MeshUtilities
{
    /// <summary>Creates a mesh from one sub-mesh, with only the vertices that it uses.</summary>
    public static Mesh ExtractSubmesh(Mesh mesh, int submesh)
    {
        var indices = mesh.GetTriangles(submesh);
        var first = indices.Length == 0 ? 0 : indices.Min();
        var count = indices.Length == 0 ? 0 : indices.Max() + 1 - first;
        var part = new Mesh
        {
            Name = $"{mesh.Name} Submesh {submesh}",
            Positions = ArrayUtilities.RangeSubset(mesh.Positions, first, count),
            Tangents = Channel(mesh.Tangents),
            Uvs = Channel(mesh.Uvs),
            Uvs2 = Channel(mesh.Uvs2),
            Colors = Channel(mesh.Colors),
            Normals = Channel(mesh.Normals),
            Triangles = Array.ConvertAll(indices, index => index - first),
        };
        if (part.Normals.Length == 0) part.ComputeNormals();
        return part;

        // one that does not cover all vertices is left out
        T[] Channel<T>(T[] values) => values.Length == mesh.VertexCount ? ArrayUtilities.RangeSubset(values, first, count) : [];
    }

    [PublicApi]
    public static class AABBIntersect
    {
        /// <summary>True if two boxes overlap or touch.</summary>
        public static bool IsIntersect(Bounds a, Bounds b) =>
            a.Max.X >= b.Min.X && b.Max.X >= a.Min.X && a.Max.Y >= b.Min.Y && b.Max.Y >= a.Min.Y && a.Max.Z >= b.Min.Z && b.Max.Z >= a.Min.Z;
    }
}
