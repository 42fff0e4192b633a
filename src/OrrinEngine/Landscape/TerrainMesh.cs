using Silk.NET.OpenGL;

namespace OrrinEngine;

/// <summary>The land in square chunks. Each can be drawn at every level of detail, joined to coarser neighbours without gaps.</summary>
sealed class TerrainMesh : Geometry
{
    /// <summary>Cells along a chunk's side.</summary>
    public const int ChunkCells = 64;

    const int Row = ChunkCells + 1;

    /// <summary>
    /// Metres by which flat shores lie lower at each level of detail. Coarse triangles would stick out of the sea there;
    /// so the sea leaves a gap where its map says land, and the shore looks up through it in its true outline.
    /// </summary>
    static readonly float[] shoreSinks = [0, 0.6f, 2, 5, 9, 14];

    /// <summary>How far the sea's floor is lowered, as a share of a triangle's side: steep coasts stand out farther.</summary>
    const float FloorSink = 0.15f;

    readonly IndexRange[] patterns = new IndexRange[TerrainVertex.Levels * 16];
    TerrainVertex[] vertices;
    int[] indices;

    public TerrainMesh(HeightMap land)
    {
        indices = MakePatterns();
        Chunks = MakeChunks(land);
        vertices = new TerrainVertex[Chunks.Length * Row * Row];
        Parallel.For(0, Chunks.Length, i => AddVertices(land, i));
        var bounds = Bounds.Empty;
        foreach (var chunk in Chunks) bounds.Add(chunk.Box);
        Bounds = bounds;
    }

    public TerrainChunk[] Chunks { get; }

    private protected override VertexLayout Layout => VertexLayout.Of<TerrainVertex>();

    /// <summary>The range of indices that draws a chunk.</summary>
    /// <param name="coarserSides">A bit for each side whose neighbour is one level coarser: south 1, east 2, north 4, west 8.</param>
    public IndexRange Range(int chunk, int level, int coarserSides) =>
        patterns[level * 16 + coarserSides] with { FirstVertex = chunk * Row * Row };

    /// <summary>The height at which a grid point is drawn at a level of detail.</summary>
    public static float HeightAt(HeightMap land, int column, int row, int level)
    {
        var height = land.HeightAtLevel(column, row, level);
        if (level == 0) return height;
        var sink = land[column, row] < 0 ? FloorSink * land.CellSize * (1 << level) : shoreSinks[level];
        return height - sink * (1 - Mathx.InverseLerp(5, 30, land[column, row]));
    }

    private protected override void Upload(GL gl)
    {
        Send<TerrainVertex>(gl, vertices, indices, changesOften: false);
        (vertices, indices) = ([], []); // the card has them now
    }

    /// <summary>Chunks that lie wholly under water are left out: the sea hides them.</summary>
    static TerrainChunk[] MakeChunks(HeightMap land)
    {
        var side = land.Cells / ChunkCells;
        var chunks = new TerrainChunk?[side * side];
        Parallel.For(0, chunks.Length, i =>
        {
            var chunk = new TerrainChunk(land, i % side, i / side);
            if (chunk.Box.Max.Y > -3) chunks[i] = chunk;
        });
        return [.. chunks.OfType<TerrainChunk>()];
    }

    void AddVertices(HeightMap land, int index)
    {
        var chunk = Chunks[index];
        var next = index * Row * Row;
        Span<float> heights = stackalloc float[TerrainVertex.Levels];
        for (var row = 0; row < Row; row++)
            for (var column = 0; column < Row; column++)
            {
                var (x, z) = (chunk.Column * ChunkCells + column, chunk.Row * ChunkCells + row);
                for (var level = 0; level < heights.Length; level++) heights[level] = HeightAt(land, x, z, level);
                var point = land.PointAt(x, z);
                vertices[next++] = new TerrainVertex(
                    new Vector2(point.X, point.Z),
                    new Vector2(heights[0], heights[1]),
                    new Vector4(heights[2], heights[3], heights[4], heights[5]),
                    FacingAt(land, x, z));
            }
    }

    static float FacingAt(HeightMap land, int column, int row)
    {
        const int reach = 2; // cells; a cliff should not change its mind at every ledge
        var east = land[Math.Min(column + reach, land.Cells), row] - land[Math.Max(column - reach, 0), row];
        var north = land[column, Math.Min(row + reach, land.Cells)] - land[column, Math.Max(row - reach, 0)];
        return MathF.Abs(east) - MathF.Abs(north);
    }

    int[] MakePatterns()
    {
        var all = new List<int>();
        for (var level = 0; level < TerrainVertex.Levels; level++)
            for (var coarserSides = 0; coarserSides < 16; coarserSides++)
            {
                var first = all.Count;
                AddPattern(all, 1 << level, coarserSides);
                patterns[level * 16 + coarserSides] = new IndexRange(first, all.Count - first, 0);
            }

        return [.. all];
    }

    static void AddPattern(List<int> all, int step, int coarserSides)
    {
        var cells = ChunkCells / step;
        for (var row = 0; row < cells; row++)
            for (var column = 0; column < cells; column++)
            {
                var (southWest, southEast) = (Corner(column, row), Corner(column + 1, row));
                var (northWest, northEast) = (Corner(column, row + 1), Corner(column + 1, row + 1));
                Add(southWest, northWest, southEast);
                Add(southEast, northWest, northEast);
            }

        // next to a coarser neighbour every second corner moves onto the one before it
        int Corner(int column, int row)
        {
            if (row == 0 && (coarserSides & 1) != 0 || row == cells && (coarserSides & 4) != 0) column &= ~1;
            if (column == cells && (coarserSides & 2) != 0 || column == 0 && (coarserSides & 8) != 0) row &= ~1;
            return row * step * Row + column * step;
        }

        void Add(int a, int b, int c)
        {
            if (a != b && b != c && a != c) all.AddRange([a, b, c]);
        }
    }
}
