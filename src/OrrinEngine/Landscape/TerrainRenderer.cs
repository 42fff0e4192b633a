namespace OrrinEngine;

/// <summary>Draws the land: near chunks in full detail, far ones in less, with the ground's picture and a finer texture on top.</summary>
public sealed class TerrainRenderer : Renderer
{
    static readonly PropertyId levels = "_Levels";

    /// <summary>With an error of one pixel; fewer where more is allowed.</summary>
    const float AffordableTriangles = 130_000;

    HeightMap land = null!;
    TerrainMesh mesh = null!;
    TerrainDetail detail = null!;
    float[] distances = [];
    int[] order = [];
    IndexRange[] visible = [];
    float strain = 1; // above 1 the land may look farther off than wished for

    protected internal override Bounds LocalBounds => mesh.Exists() ? mesh.Bounds : Bounds.Empty;

    public void Shape(HeightMap land)
    {
        this.land = land;
        mesh = new TerrainMesh(land) { Name = "Terrain" };
        detail = new TerrainDetail(land.Cells / TerrainMesh.ChunkCells);
        distances = new float[mesh.Chunks.Length];
        order = new int[mesh.Chunks.Length];
        visible = new IndexRange[mesh.Chunks.Length];
    }

    /// <param name="ground">Lit colours as the square root of light, tree cover in alpha.</param>
    /// <param name="closeUp">Grass and soil in red and blue, tree crowns in green; repeats.</param>
    public void Paint(Texture ground, Texture closeUp)
    {
        var material = new Material(shader) { Queue = RenderQueue.Geometry + 100, Texture = ground };
        material.SetTexture("_CloseUp", closeUp);
        material.SetVector("_Land", new Vector3(land.Half, land.CellSize * TerrainMesh.ChunkCells, land.Cells / TerrainMesh.ChunkCells + 1));
        SharedMaterial = material;
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        var error = Quality.Current.TerrainErrorPixels;
        detail.Choose(mesh.Chunks, context.Eye, context.Pixel * error * strain);
        context.Material.Values.SetArray(levels, detail.Corners);
        var seen = visible.AsSpan(0, FindVisible(context));
        context.DrawRanges(mesh, context.Material, seen);
        Relieve(seen, AffordableTriangles / error);
    }

    /// <summary>Among high mountains there is more detail than a frame can afford; it is given up little by little, so that nobody sees it go.</summary>
    void Relieve(ReadOnlySpan<IndexRange> drawn, float affordable)
    {
        var triangles = 0;
        foreach (var range in drawn) triangles += range.Count / 3;
        if (triangles > affordable)
            strain *= 1.02f;
        else if (triangles < affordable * 0.9f)
            strain = MathF.Max(strain * 0.99f, 1);
    }

    /// <summary>Height above the land around counts: slopes are never nearer than that by much.</summary>
    protected internal override float DistanceFrom(Vector3 point)
    {
        var highest = float.NegativeInfinity;
        for (var i = -1; i <= 1; i++)
            for (var j = -1; j <= 1; j++)
                highest = MathF.Max(highest, land.HeightAt(point.X + i * land.CellSize, point.Z + j * land.CellSize));

        return MathF.Max(point.Y - highest, 0);
    }

    /// <summary>Near chunks go first, so that what they hide costs little.</summary>
    int FindVisible(in DrawContext context)
    {
        var count = 0;
        for (var i = 0; i < mesh.Chunks.Length; i++)
        {
            var box = mesh.Chunks[i].Box;
            if (!context.Frustum.MaySee(box)) continue;
            distances[count] = Vector3.DistanceSquared(context.Eye, box.Nearest(context.Eye));
            order[count++] = i;
        }

        Array.Sort(distances, order, 0, count);
        for (var i = 0; i < count; i++) visible[i] = RangeOf(order[i]);
        return count;
    }

    IndexRange RangeOf(int index)
    {
        var (column, row) = (mesh.Chunks[index].Column, mesh.Chunks[index].Row);
        var level = detail.LevelOf(column, row);
        var coarserSides = Bit(1, column, row - 1) | Bit(2, column + 1, row) | Bit(4, column, row + 1) | Bit(8, column - 1, row);
        return mesh.Range(index, level, coarserSides);

        int Bit(int bit, int besideColumn, int besideRow) => detail.LevelOf(besideColumn, besideRow) > level ? bit : 0;
    }

    static readonly Shader shader = new("Terrain", """
        layout(location = 0) in vec2 aPlace;
        layout(location = 1) in vec2 aFine;
        layout(location = 2) in vec4 aCoarse;
        uniform float _Levels[289];
        uniform vec3 _Land; // metres to the border, size of a chunk, corners between chunks along a side
        out vec2 vUv;
        out vec2 vPlace;
        out vec4 vHaze;

        float levelAt(vec2 place)
        {
            vec2 chunk = (place + _Land.x) / _Land.y;
            vec2 corner = min(floor(chunk), _Land.z - 2);
            vec2 share = chunk - corner;
            int side = int(_Land.z), i = int(corner.y) * side + int(corner.x);
            return mix(mix(_Levels[i], _Levels[i + 1], share.x), mix(_Levels[i + side], _Levels[i + side + 1], share.x), share.y);
        }

        void main()
        {
            float level = levelAt(aPlace);
            float height = mix(aFine.x, aFine.y, min(level, 1));
            height = mix(height, aCoarse.x, clamp(level - 1, 0, 1));
            height = mix(height, aCoarse.y, clamp(level - 2, 0, 1));
            height = mix(height, aCoarse.z, clamp(level - 3, 0, 1));
            height = mix(height, aCoarse.w, clamp(level - 4, 0, 1));
            vec3 world = vec3(aPlace.x, height, aPlace.y);
            gl_Position = uVP * vec4(world, 1);
            vUv = aPlace / (2 * _Land.x) + 0.5;
            vPlace = aPlace;
            vHaze = vec4(hazeAt(world - uEye), hazeShare(world));
        }
        """, """
        in vec2 vUv;
        in vec2 vPlace;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _CloseUp;

        void main()
        {
            vec4 near = texture(_CloseUp, vPlace / 37);
            vec4 wide = texture(_CloseUp, vPlace.yx / 270 + 0.3);
            vec4 ground = texture(_MainTex, vUv + (near.br - 0.5) * 0.00036); // frays the borders of the coarse picture
            vec3 light = ground.rgb * ground.rgb * 1.6;
            light *= 0.12 + 1.76 * mix(near.r * (0.5 + wide.r), near.g, ground.a);
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
