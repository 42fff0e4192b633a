/*
 * Builds the vertices and indices of basic shapes in memory and returns them as a new Mesh at
 * every call. The methods don't call each other. They share one winding: in a triangle a, b, c,
 * the cross product of b - a and c - a points the same way as the normals.
 */
namespace OrrinEngine;

/// <summary>Simple shapes, centred on the origin.</summary>
public static class Meshes
{
    static readonly Vector3[] sides = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    /// <summary>A square of 1 × 1 in the xy plane, visible from -z.</summary>
    public static Mesh Quad() => new()
    {
        Name = "Quad",
        Positions = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 2, 2, 3, 0],
    };

    /// <summary>
    /// Gives each side four vertices of its own, 24 in all, because a corner shared by three sides
    /// would need three normals.
    /// </summary>
    public static Mesh Box(Vector3 size)
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<int>();
        foreach (var normal in sides)
        {
            // Up must not be parallel to the normal, or the cross product would be zero. For the
            // side -z, right becomes +x, so corner (0, 0) lands at (-0.5, -0.5, -0.5) * size.
            var up = normal.Y != 0 ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(normal, up);
            // Must come before the side's vertices are added, while positions.Count is still the
            // index of its first one.
            foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) triangles.Add(positions.Count + corner);
            foreach (var (u, v) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)])
            {
                positions.Add((normal + right * (u * 2 - 1) + up * (v * 2 - 1)) / 2 * size);
                normals.Add(normal);
                uvs.Add(new Vector2(u, v));
            }
        }

        return new Mesh { Name = "Box", Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Triangles = [.. triangles] };
    }

    /// <summary>
    /// Rings go from the bottom pole to the top one; 24 segments give 13 rings of 25 vertices.
    /// Fewer than 4 segments leave no ring between the poles.
    /// </summary>
    public static Mesh Sphere(float radius, int segments = 24)
    {
        var rings = segments / 2;
        var normals = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<int>();
        for (var ring = 0; ring <= rings; ring++)
            for (var i = 0; i <= segments; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * ring / rings);
                var (x, z) = MathF.SinCos(MathF.Tau * i / segments);
                normals.Add(new Vector3(x * sin, -cos, z * sin));
                uvs.Add(new Vector2((float)i / segments, (float)ring / rings));
                // The last column repeats the first one's place with u = 1, so that the texture
                // doesn't run backwards across the seam. It starts no cells, and neither does the
                // top ring.
                if (ring == rings || i == segments) continue;
                // With 24 segments, ring 1 and i = 2 give low = 27 and high = 52.
                var (low, high) = (ring * (segments + 1) + i, (ring + 1) * (segments + 1) + i);
                triangles.AddRange([low, low + 1, high + 1, high + 1, high, low]);
            }

        return new Mesh
        {
            Name = "Sphere",
            Positions = [.. normals.Select(normal => normal * radius)],
            Normals = [.. normals],
            Uvs = [.. uvs],
            Triangles = [.. triangles],
        };
    }

    /// <summary>A horizontal square that faces up.</summary>
    public static Mesh Plane(float size) => new()
    {
        Name = "Plane",
        Positions = [new(-size / 2, 0, -size / 2), new(-size / 2, 0, size / 2), new(size / 2, 0, size / 2), new(size / 2, 0, -size / 2)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 2, 2, 3, 0],
    };
}
