using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>
/// Triangles with a custom vertex structure: its fields (floats, vectors, colours) are the shader's inputs 0, 1, 2 … in order. Suited to geometry
/// that changes every frame, such as sprites and the interface.
/// </summary>
public sealed class VertexMesh<TVertex> : Geometry where TVertex : unmanaged
{
    TVertex[] vertices = [];
    int[] indices = [];
    int vertexCount;

    public VertexMesh() => Box = Bounds.Everywhere;

    /// <summary>The value of <see cref="Geometry.Bounds"/>. It covers everything until it is set.</summary>
    public Bounds Box { get => Bounds; set => Bounds = value; }

    public int IndexCount => FirstPartSize;

    private protected override VertexLayout Layout => VertexLayout.Of<TVertex>();

    public void SetVertices(ReadOnlySpan<TVertex> values)
    {
        Copy(values, ref vertices);
        vertexCount = values.Length;
        IsChanged = true;
    }

    public void SetIndices(ReadOnlySpan<int> values)
    {
        Copy(values, ref indices);
        FirstPartSize = values.Length;
        IsChanged = true;
    }

    /// <summary>Shows arrays themselves instead of a copy. Their owner may fill them again once this has been drawn.</summary>
    public void Take(TVertex[] vertices, int vertexCount, int[] indices, int indexCount)
    {
        this.vertices = vertices;
        this.vertexCount = vertexCount;
        this.indices = indices;
        FirstPartSize = indexCount;
        IsChanged = true;
    }

    /// <summary>Creates the indices for quads of four vertices each: 0, 1, 2, 2, 3, 0.</summary>
    public void SetQuads(int count)
    {
        if (count * 6 > indices.Length)
        {
            indices = new int[Math.Max(count, 64) * 2 * 6];
            for (var (quad, i) = (0, 0); i < indices.Length; quad += 4)
                foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0])
                    indices[i++] = quad + corner;
        }

        FirstPartSize = count * 6;
        IsChanged = true;
    }

    private protected override void Upload(GL gl)
    {
        Send<TVertex>(gl, vertices.AsSpan(0, vertexCount), indices.AsSpan(0, FirstPartSize), changesOften: true);
    }

    static void Copy<T>(ReadOnlySpan<T> values, ref T[] room)
    {
        if (room.Length < values.Length) room = new T[Math.Max(values.Length, room.Length * 2)];
        values.CopyTo(room);
    }
}
