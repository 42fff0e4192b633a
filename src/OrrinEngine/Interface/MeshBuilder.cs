namespace OrrinEngine;

/// <summary>Builds the mesh of a graphic. Effects change it afterwards. It is reused, so a steady frame allocates nothing.</summary>
public sealed class MeshBuilder
{
    /// <summary>Room, in quads, for a mesh that outgrows a single one. That is enough for a number with its outline, however many digits it gains.</summary>
    const int LeastQuads = 16;

    [KeptState("Unused arrays.")]
    static readonly ArrayStock<Corner> spareCorners = new(LeastQuads * 4, 512, 64, 16, 8);

    [KeptState("Unused arrays.")]
    static readonly ArrayStock<int> spareIndices = new(LeastQuads * 6, 512, 64, 16, 8);

    Corner[] corners = new Corner[4];
    int[] indices = new int[6];
    Extra[]? extras;

    /// <summary>The vertex values that every mesh uses. The others are stored separately, and only once one is set.</summary>
    internal struct Corner
    {
        public Vector3 Position;
        public Vector2 Uv;
        public Color32 Color;
    }

    internal record struct Extra(Vector3 Normal, Vector4 Tangent, Vector2 Uv1, Vector2 Uv2, Vector2 Uv3)
    {
        public static readonly Extra Default = new(-Vector3.UnitZ, new Vector4(1, 0, 0, -1), default, default, default);
    }

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    internal Span<Corner> Corners => corners.AsSpan(0, VertexCount);

    internal ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    internal ReadOnlySpan<Extra> Extras => extras is null ? default : extras.AsSpan(0, VertexCount);

    public UiVertex this[int index]
    {
        get
        {
            ref var corner = ref Corners[index];
            var extra = extras is null ? Extra.Default : extras[index];
            return new UiVertex(corner.Position, corner.Color, corner.Uv)
            {
                Normal = extra.Normal,
                Tangent = extra.Tangent,
                Uv1 = extra.Uv1,
                Uv2 = extra.Uv2,
                Uv3 = extra.Uv3,
            };
        }
        set
        {
            Corners[index] = new Corner { Position = value.Position, Color = value.Color, Uv = value.Uv0 };
            var extra = new Extra(value.Normal, value.Tangent, value.Uv1, value.Uv2, value.Uv3);
            if (extras is null && extra == Extra.Default) return;
            if (extras is null)
            {
                extras = new Extra[corners.Length];
                Array.Fill(extras, Extra.Default);
            }

            extras[index] = extra;
        }
    }

    /// <summary>Sets room aside for the meshes that are built or grow in the next minutes.</summary>
    internal static void FillStock()
    {
        spareCorners.Fill();
        spareIndices.Fill();
    }

    public void Clear()
    {
        VertexCount = IndexCount = 0;
        extras = null;
    }

    public void AddVertex(Vector3 position, Color32 color, Vector2 uv)
    {
        Reserve(VertexCount + 1, IndexCount);
        corners[VertexCount++] = new Corner { Position = position, Color = color, Uv = uv };
    }

    public void AddVertex(in UiVertex vertex)
    {
        AddVertex(default, default, default);
        this[VertexCount - 1] = vertex;
    }

    public void AddTriangle(int a, int b, int c)
    {
        Reserve(VertexCount, IndexCount + 3);
        indices[IndexCount++] = a;
        indices[IndexCount++] = b;
        indices[IndexCount++] = c;
    }

    /// <summary>Adds a quad with four corners in order; its triangles are 0, 1, 2 and 2, 3, 0.</summary>
    public void AddQuad(ReadOnlySpan<UiVertex> corners)
    {
        foreach (ref readonly var corner in corners[..4]) AddVertex(corner);
        AddQuadTriangles();
    }

    /// <summary>Adds an axis-aligned quad with its corners in the order bottom left, top left, top right, bottom right.</summary>
    public void AddQuad(Vector2 min, Vector2 max, Color32 color, Vector2 uvMin, Vector2 uvMax)
    {
        var quad = AddQuad();
        quad[0] = new Corner { Position = new Vector3(min, 0), Color = color, Uv = uvMin };
        quad[1] = new Corner { Position = new Vector3(min.X, max.Y, 0), Color = color, Uv = new Vector2(uvMin.X, uvMax.Y) };
        quad[2] = new Corner { Position = new Vector3(max, 0), Color = color, Uv = uvMax };
        quad[3] = new Corner { Position = new Vector3(max.X, min.Y, 0), Color = color, Uv = new Vector2(uvMax.X, uvMin.Y) };
    }

    /// <summary>Copies all triangles to a list, with three vertices each.</summary>
    public void GetTriangles(List<UiVertex> stream)
    {
        stream.EnsureCapacity(stream.Count + IndexCount);
        foreach (var index in Indices) stream.Add(this[index]);
    }

    /// <summary>Replaces the mesh with triangles of three vertices each. Pairs that form a quad are merged again.</summary>
    public void SetTriangles(List<UiVertex> stream)
    {
        Clear();
        Reserve(stream.Count, stream.Count);
        for (var i = 0; i + 2 < stream.Count; i += 3)
        {
            if (i + 5 < stream.Count && stream[i + 2] == stream[i + 3] && stream[i] == stream[i + 5])
            {
                AddQuad([stream[i], stream[i + 1], stream[i + 2], stream[i + 4]]);
                i += 3;
                continue;
            }

            for (var corner = i; corner < i + 3; corner++) AddVertex(stream[corner]);
            AddTriangle(VertexCount - 3, VertexCount - 2, VertexCount - 1);
        }
    }

    /// <summary>Adds copies of the whole mesh behind it, each moved by an offset and in one colour.</summary>
    /// <param name="multiplyAlpha">True keeps transparent parts transparent in the copies.</param>
    public void AddBehind(ReadOnlySpan<Vector2> ways, Color32 color, bool multiplyAlpha)
    {
        var (vertexCount, indexCount) = (VertexCount, IndexCount);
        Reserve(vertexCount * (ways.Length + 1), indexCount * (ways.Length + 1));
        for (var copy = 0; copy < ways.Length; copy++)
        {
            for (var i = 0; i < vertexCount; i++)
            {
                AddVertex(this[i]);
                ref var corner = ref corners[VertexCount - 1];
                corner.Position += new Vector3(ways[copy], 0);
                corner.Color = color with { A = multiplyAlpha ? (byte)(color.A * corner.Color.A / 255) : color.A };
            }
        }

        var own = indices.AsSpan(0, indexCount);
        own.CopyTo(indices.AsSpan(indexCount * ways.Length));
        for (var copy = ways.Length - 1; copy >= 0; copy--)
            for (var i = 0; i < indexCount; i++)
                indices[copy * indexCount + i] = indices[indexCount * ways.Length + i] + vertexCount * (copy + 1);

        IndexCount = indexCount * (ways.Length + 1);
    }

    /// <summary>Adds a widened copy of each letter in one colour, to be drawn before everything else.</summary>
    /// <param name="radius">In the pixels that the letters were drawn with.</param>
    internal void AddWidenedGlyphs(float radius, Color32 color, bool multiplyAlpha)
    {
        var ring = (byte)Math.Clamp(radius * 8 + 0.5f, 0, 255);
        var indexCount = IndexCount;
        for (var i = 0; i + 5 < indexCount; i += 6)
        {
            var topLeft = corners[indices[i]];
            var topRight = corners[indices[i + 1]];
            var bottomLeft = corners[indices[i + 4]];
            if (!InterfaceAtlas.TryFind(bottomLeft.Uv, out var key, out var glyph)) continue;
            var wide = InterfaceAtlas.Get(key with { Ring = ring });
            if (wide.IsEmpty) continue;

            // the letter may have been moved, turned or stretched: measure in its own pixels
            var right = (topRight.Position - topLeft.Position) / glyph.Width;
            var up = (topLeft.Position - bottomLeft.Position) / glyph.Height;
            var start = bottomLeft.Position + right * (wide.Left - glyph.Left) + up * (wide.Bottom - glyph.Bottom);
            var (uv, uvSize) = (new Vector2(wide.X, wide.Y) / InterfaceAtlas.Span, new Vector2(wide.Width, wide.Height) / InterfaceAtlas.Span);
            var tint = color with { A = multiplyAlpha ? (byte)(color.A * bottomLeft.Color.A / 255) : color.A };
            var quad = AddQuad();
            quad[0] = new Corner { Position = start + up * wide.Height, Color = tint, Uv = uv with { Y = uv.Y + uvSize.Y } };
            quad[1] = new Corner { Position = start + up * wide.Height + right * wide.Width, Color = tint, Uv = uv + uvSize };
            quad[2] = new Corner { Position = start + right * wide.Width, Color = tint, Uv = uv with { X = uv.X + uvSize.X } };
            quad[3] = new Corner { Position = start, Color = tint, Uv = uv };
        }

        PutFirst(indexCount);
    }

    /// <summary>Adds a quad and gives its corners to be filled.</summary>
    internal Span<Corner> AddQuad()
    {
        Reserve(VertexCount + 4, IndexCount + 6);
        VertexCount += 4;
        AddQuadTriangles();
        return corners.AsSpan(VertexCount - 4, 4);
    }

    /// <summary>False if a triangle refers to a vertex that was never added.</summary>
    internal bool IsSound()
    {
        foreach (var index in Indices)
            if ((uint)index >= VertexCount)
                return false;

        return true;
    }

    /// <summary>Draws what was added after an index before everything else.</summary>
    void PutFirst(int from)
    {
        var all = indices.AsSpan(0, IndexCount);
        all[..from].Reverse();
        all[from..].Reverse();
        all.Reverse();
    }

    void AddQuadTriangles()
    {
        Reserve(VertexCount, IndexCount + 6);
        var first = VertexCount - 4;
        var quad = indices.AsSpan(IndexCount, 6);
        quad[0] = first;
        quad[1] = first + 1;
        quad[2] = first + 2;
        quad[3] = first + 2;
        quad[4] = first + 3;
        quad[5] = first;
        IndexCount += 6;
    }

    void Reserve(int vertexCount, int indexCount)
    {
        if (vertexCount > corners.Length)
        {
            Grow(ref corners, vertexCount, spareCorners);
            if (extras is not null)
            {
                var old = extras.Length;
                Array.Resize(ref extras, corners.Length);
                Array.Fill(extras, Extra.Default, old, extras.Length - old);
            }
        }

        if (indexCount > indices.Length) Grow(ref indices, indexCount, spareIndices);
    }

    static void Grow<T>(ref T[] array, int length, ArrayStock<T> stock)
    {
        var longer = stock.Take(length);
        array.CopyTo(longer, 0);
        array = longer;
    }
}
