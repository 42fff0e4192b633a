using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>Triangles with the standard vertex attributes: position, normal, uv, colour, tangent and second uv are the shader's inputs 0 to 5.</summary>
/// <remarks>Arrays are taken over, not copied; set one again after changing it. Fronts show their corners clockwise.</remarks>
public sealed class Mesh : Geometry
{
    readonly List<int[]> parts = [];
    Vector3[] positions = [];
    Vector3[] normals = [];
    Vector2[] uvs = [];
    Vector2[] uvs2 = [];
    Color32[] colors = [];
    Vector4[] tangents = [];
    TriangleTree? surface;

    public Mesh() => Clear();

    public Vector3[] Positions
    {
        get => positions;
        set
        {
            positions = value;
            var bounds = Bounds.Empty;
            foreach (var position in value) bounds.Add(position);
            Bounds = bounds;
            surface = null;
            IsChanged = true;
        }
    }

    public Vector3[] Normals { get => normals; set => Set(ref normals, value); }

    public Vector2[] Uvs { get => uvs; set => Set(ref uvs, value); }

    public Vector2[] Uvs2 { get => uvs2; set => Set(ref uvs2, value); }

    /// <summary>Vertex colours; white if there are none.</summary>
    public Color32[] Colors { get => colors; set => Set(ref colors, value); }

    /// <summary>The direction in which u grows; w is the sign of the direction in which v grows.</summary>
    public Vector4[] Tangents { get => tangents; set => Set(ref tangents, value); }

    /// <summary>The indices of the first sub-mesh, three for each triangle.</summary>
    public int[] Triangles { get => parts.Count > 0 ? parts[0] : []; set => SetTriangles(0, value); }

    public int VertexCount => positions.Length;

    /// <summary>All triangles, sorted for rays and contacts; made when first asked for.</summary>
    internal TriangleTree Surface => surface ??= new TriangleTree(positions, parts.SelectMany(part => part).ToArray());

    private protected override VertexLayout Layout => IsPlain ? VertexLayout.Of<PlainVertex>() : VertexLayout.Of<Vertex>();

    bool IsPlain => tangents.Length == 0 && uvs2.Length == 0;

    public int[] GetTriangles(int part) => parts[part];

    /// <summary>Builds the data for mesh colliders ahead of time. Any thread may call it.</summary>
    public void PrepareCollider() => _ = Surface;

    public void SetTriangles(int part, int[] indices)
    {
        while (parts.Count <= part) parts.Add([]);
        parts[part] = indices;
        (PartCount, FirstPartSize) = (parts.Count, parts[0].Length);
        surface = null;
        IsChanged = true;
    }

    /// <summary>Removes all vertices and triangles.</summary>
    public void Clear()
    {
        parts.Clear();
        positions = [];
        normals = [];
        uvs = [];
        uvs2 = [];
        colors = [];
        tangents = [];
        Bounds = Bounds.Empty;
        PartCount = 0;
        FirstPartSize = 0;
        surface = null;
        IsChanged = true;
    }

    /// <summary>Computes smooth normals: triangles that share a vertex share its normal.</summary>
    public void ComputeNormals()
    {
        var sums = new Vector3[positions.Length];
        foreach (var part in parts)
            for (var i = 0; i + 2 < part.Length; i += 3)
            {
                var a = part[i];
                var b = part[i + 1];
                var c = part[i + 2];
                var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
                sums[a] += normal;
                sums[b] += normal;
                sums[c] += normal;
            }

        for (var i = 0; i < sums.Length; i++) sums[i] = Mathx.Normalize(sums[i]);
        Normals = sums;
    }

    /// <summary>Computes tangents from normals and uvs.</summary>
    public void ComputeTangents()
    {
        var (along, across) = (new Vector3[positions.Length], new Vector3[positions.Length]);
        foreach (var part in parts)
            for (var i = 0; i + 2 < part.Length; i += 3)
            {
                var a = part[i];
                var b = part[i + 1];
                var c = part[i + 2];
                var (side1, side2) = (positions[b] - positions[a], positions[c] - positions[a]);
                var (uv1, uv2) = (uvs[b] - uvs[a], uvs[c] - uvs[a]);
                var area = uv1.X * uv2.Y - uv2.X * uv1.Y;
                if (area == 0) continue;
                var u = (side1 * uv2.Y - side2 * uv1.Y) / area;
                var v = (side2 * uv1.X - side1 * uv2.X) / area;
                foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
                {
                    along[corner] += u;
                    across[corner] += v;
                }
            }

        var result = new Vector4[positions.Length];
        for (var i = 0; i < result.Length; i++)
        {
            var normal = normals[i];
            var tangent = Mathx.Normalize(along[i] - normal * Vector3.Dot(normal, along[i]));
            result[i] = new Vector4(tangent, Vector3.Dot(Vector3.Cross(normal, tangent), across[i]) < 0 ? -1 : 1);
        }

        Tangents = result;
    }

    /// <summary>Merges all parts of several meshes, each at its own pose, into one mesh with a single part.</summary>
    public static Mesh Combine(IReadOnlyList<(Mesh Mesh, Matrix4x4 Pose)> sources) =>
        Combine(sources.SelectMany(source => Enumerable.Range(0, source.Mesh.PartCount).Select(part => (source.Mesh, part, source.Pose))).ToArray());

    /// <summary>Merges parts of several meshes, each at its own pose, into one mesh with a single part.</summary>
    public static Mesh Combine(IReadOnlyList<(Mesh Mesh, int Part, Matrix4x4 Pose)> sources)
    {
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        foreach (var (mesh, part, pose) in sources)
        {
            var first = vertices.Count;
            for (var i = 0; i < mesh.VertexCount; i++) vertices.Add(mesh.VertexAt(i).Moved(pose));
            var indices = mesh.GetTriangles(part);
            var isMirrored = pose.GetDeterminant() < 0;
            for (var i = 0; i + 2 < indices.Length; i += 3)
            {
                triangles.Add(first + indices[i]);
                triangles.Add(first + indices[isMirrored ? i + 2 : i + 1]);
                triangles.Add(first + indices[isMirrored ? i + 1 : i + 2]);
            }
        }

        return new Mesh
        {
            Positions = [.. vertices.Select(v => v.Position)],
            Normals = [.. vertices.Select(v => v.Normal)],
            Uvs = [.. vertices.Select(v => v.Uv)],
            Colors = [.. vertices.Select(v => v.Color)],
            Tangents = [.. vertices.Select(v => v.Tangent)],
            Uvs2 = [.. vertices.Select(v => v.Uv2)],
            Triangles = [.. triangles],
        };
    }

    private protected override (int First, int Count) LaterPart(int part)
    {
        var first = 0;
        for (var i = 0; i < part; i++) first += parts[i].Length;
        return (first, part < parts.Count ? parts[part].Length : 0);
    }

    private protected override void Upload(GL gl)
    {
        if (IsPlain) Send(gl, static vertex => new PlainVertex(vertex.Position, vertex.Normal, vertex.Uv, vertex.Color));
        else Send(gl, static vertex => vertex);
    }

    /// <summary>Uses memory outside the managed heap, because some parts of a plane are first seen in the middle of a battle.</summary>
    unsafe void Send<T>(GL gl, Func<Vertex, T> convert) where T : unmanaged
    {
        var memory = NativeMemory.Alloc((nuint)positions.Length, (nuint)sizeof(T));
        var vertices = new Span<T>(memory, positions.Length);
        for (var i = 0; i < vertices.Length; i++) vertices[i] = convert(VertexAt(i));
        var indices = parts.Count == 1 ? parts[0] : parts.SelectMany(part => part).ToArray();
        Send<T>(gl, vertices, indices, changesOften: false);
        NativeMemory.Free(memory);
    }

    static T At<T>(T[] values, int i, T missing = default) where T : struct => i < values.Length ? values[i] : missing;

    Vertex VertexAt(int i) => new(
        positions[i], At(normals, i), At(uvs, i), At(colors, i, new Color32(255, 255, 255)), At(tangents, i), At(uvs2, i));

    void Set<T>(ref T[] field, T[] value)
    {
        field = value;
        IsChanged = true;
    }

    /// <summary>The first four inputs. Most meshes need no more, and the GPU has less to read.</summary>
    readonly record struct PlainVertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Color32 Color);

    readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Color32 Color, Vector4 Tangent, Vector2 Uv2)
    {
        public Vertex Moved(in Matrix4x4 pose) => this with
        {
            Position = Vector3.Transform(Position, pose),
            Normal = Mathx.Normalize(Vector3.TransformNormal(Normal, pose)),
            Tangent = new Vector4(Mathx.Normalize(Vector3.TransformNormal(new Vector3(Tangent.X, Tangent.Y, Tangent.Z), pose)), Tangent.W),
        };
    }
}
