/*
 * Picks a level of detail for the land as seen from the current eye, then draws the visible chunks
 * in two groups, the town's with a second material. Shape has to come first, since Paint reads the
 * land and Draw needs the mesh, the detail and both materials. In Draw the corner levels are
 * chosen before anything else: the vertex shader blends heights by them, and RangeOf derives index
 * patterns from the same numbers, so the two agree. The triangle count of a frame is fed back
 * through the strain, which scales the permitted error of later draws.
 */
namespace OrrinEngine;

/// <summary>Draws the land with levels of detail, the baked ground texture and a finer detail texture.</summary>
public sealed class TerrainRenderer : Renderer
{
    static readonly PropertyId levels = "_Levels";

    /// <summary>The number of triangles that a frame can afford at an error of one pixel. It falls as the permitted error grows.</summary>
    const float AffordableTriangles = 130_000;

    /// <summary>
    /// Carries over from frame to frame: Draw reads its value before choosing levels and steps it
    /// afterwards with the triangles that came of it.
    /// </summary>
    readonly TerrainStrain strain = new();
    HeightMap land = null!;
    TerrainMesh mesh = null!;
    TerrainDetail detail = null!;
    /// <summary>
    /// Work space of FindVisible, kept between frames to avoid allocating. Entry n of distances
    /// belongs to entry n of order, which holds a chunk's index; only the first entries, up to the
    /// count found, are valid.
    /// </summary>
    float[] distances = [];
    int[] order = [];
    IndexRange[] visible = [];
    TownPlace town = new();
    Material townMaterial = null!;

    protected internal override Bounds LocalBounds => mesh.Exists() ? mesh.Bounds : Bounds.Empty;

    /// <summary>
    /// Takes the land and its mesh, and sizes the work arrays for all chunks being visible at once,
    /// so FindVisible needs no bounds checks of its own.
    /// </summary>
    internal void Shape(HeightMap land, TerrainMesh mesh)
    {
        (this.land, this.mesh) = (land, mesh);
        // Land of 1024 cells gives 16 chunks along a side and so 17 * 17 = 289 corners, which is
        // the length of _Levels in the shader. Larger land needs a longer array there.
        detail = new TerrainDetail(land.Cells / TerrainMesh.ChunkCells);
        distances = new float[mesh.Chunks.Length];
        order = new int[mesh.Chunks.Length];
        visible = new IndexRange[mesh.Chunks.Length];
    }

    /// <param name="ground">Lit colours as the square root of light, in alpha 0 for rock, a half for open land and 1 for trees.</param>
    /// <param name="closeUp">Grass and soil in red and blue, tree crowns in green, a cliff in alpha; repeats.</param>
    public void Paint(Texture ground, Texture closeUp, TownPlace town)
    {
        var material = new Material(shader) { Queue = RenderQueue.Geometry + 100, Texture = ground };
        material.SetTexture("_CloseUp", closeUp);
        // The shader turns a place into a chunk by adding the first value and dividing by the
        // second; the third is the length of a row in _Levels, one more than the chunks along a
        // side.
        material.SetVector("_Land", new Vector3(land.Half, land.CellSize * TerrainMesh.ChunkCells, land.Cells / TerrainMesh.ChunkCells + 1));
        SharedMaterial = material;

        this.town = town;
        // Copied after the textures and _Land are set, because the town's variant reads them too
        // and they are not set on it again.
        townMaterial = material.Copy();
        townMaterial.SetKeyword("TOWN", true);
        townMaterial.SetVector("_Block", new Vector2(TownPlace.BlockWidth, TownPlace.BlockDepth));
        townMaterial.SetFloat("_EndingStreets", town.EndingStreets);
        townMaterial.SetVector("_TownGround", TownPlace.Ground);
        townMaterial.SetVector("_Yards", town.Yards);
        townMaterial.SetVector("_Town", new Vector3(town.Centre, town.Heading * Mathx.DegToRad));
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        var error = Quality.Current.TerrainErrorPixels;
        // The product is metres of error for each metre of distance. A strain above 1 permits more
        // error and so gives coarser chunks.
        detail.Choose(mesh.Chunks, context.Eye, context.Pixel * error * strain.Value);
        context.Material.Values.SetArray(levels, detail.Corners);
        // Both materials need the same levels, or the ground would crack where town chunks meet
        // the others.
        townMaterial.Values.SetArray(levels, detail.Corners);
        var seen = visible.AsSpan(0, FindVisible(context, out var inTown));
        context.DrawRanges(mesh, townMaterial, seen[..inTown]);
        context.DrawRanges(mesh, context.Material, seen[inTown..]);

        if (Camera.Current.Exists() && Camera.Current.Target.Exists()) return; // small side pictures must not relax the main picture's budget
        var triangles = 0;
        foreach (var range in seen) triangles += range.Count / 3;
        // The ratio is 1 when the budget is just met. At an error of 2 pixels that is 65,000
        // triangles, half of what 1 pixel allows.
        strain.Step(triangles * error / AffordableTriangles);
    }

    /// <summary>Approximated by the height above the surrounding land, because slopes are never much nearer.</summary>
    protected internal override float DistanceFrom(Vector3 point)
    {
        var highest = float.NegativeInfinity;
        // Looks one cell to each side as well, so that a ridge beside the point counts.
        for (var i = -1; i <= 1; i++)
            for (var j = -1; j <= 1; j++)
                highest = MathF.Max(highest, land.HeightAt(point.X + i * land.CellSize, point.Z + j * land.CellSize));

        return MathF.Max(point.Y - highest, 0);
    }

    /// <summary>Finds the visible chunks. Those of the town come first, then near ones before far ones, so that hidden surfaces cost little.</summary>
    int FindVisible(in DrawContext context, out int inTown)
    {
        var count = inTown = 0;
        for (var i = 0; i < mesh.Chunks.Length; i++)
        {
            var box = mesh.Chunks[i].Box;
            if (!context.Frustum.MaySee(box)) continue;
            distances[count] = Vector3.Distance(context.Eye, box.Nearest(context.Eye));
            if (IsInTown(box))
            {
                // Puts town chunks ahead of all others while keeping their own order: one 300 m
                // away sorts as -999,700, before a chunk outside the town at 50 m. Draw relies on
                // this to split the result at inTown.
                distances[count] -= 1e6f;
                inTown++;
            }

            order[count++] = i;
        }

        // Sorts only the filled part; what lies behind it is left from earlier frames.
        Array.Sort(distances, order, 0, count);
        for (var i = 0; i < count; i++) visible[i] = RangeOf(order[i]);
        return count;
    }

    bool IsInTown(in Bounds box)
    {
        // Height plays no part, as only X and Z of the nearest point are compared. A chunk that
        // contains the centre has distance 0.
        var nearest = box.Nearest(new Vector3(town.Centre.X, 0, town.Centre.Y));
        return Vector2.Distance(new Vector2(nearest.X, nearest.Z), town.Centre) < town.Radius * 1.3f;
    }

    IndexRange RangeOf(int index)
    {
        var (column, row) = (mesh.Chunks[index].Column, mesh.Chunks[index].Row);
        // Neighbours are asked by their place in the grid, so it doesn't matter whether they are
        // visible or were left out of the mesh. Beyond the land's border the level is 0, which
        // never counts as coarser. A chunk at level 2 with only its eastern neighbour at level 3
        // gets the bit 2.
        var level = detail.LevelOf(column, row);
        var coarserSides = Bit(1, column, row - 1) | Bit(2, column + 1, row) | Bit(4, column, row + 1) | Bit(8, column - 1, row);
        return mesh.Range(index, level, coarserSides);

        int Bit(int bit, int besideColumn, int besideRow) => detail.LevelOf(besideColumn, besideRow) > level ? bit : 0;
    }

    /// <summary>
    /// Vertices carry their height at all six levels, and the blended corner levels mix them, so
    /// detail changes without a jump: at 2.25 a vertex lies a quarter of the way from its height at
    /// level 2 to that at level 3. Limiting the corner keeps the far border in the last chunk, with
    /// a share of 1. TOWN adds streets where the blue of _Sea says so; where that is 0, both
    /// variants give the same colour, so the town's chunks may reach past its edge.
    /// </summary>
    static readonly Shader shader = new("Terrain", """
        layout(location = 0) in vec2 aPlace;
        layout(location = 1) in vec2 aFine;
        layout(location = 2) in vec4 aCoarse;
        layout(location = 3) in float aFacing;
        uniform float _Levels[289];
        uniform vec3 _Land; // metres to the border, size of a chunk, corners between chunks along a side
        out vec2 vUv;
        out vec2 vPlace;
        out vec2 vCliff; // metres up its layers, and which way it faces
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
            vec2 fold = abs(fract(aPlace / vec2(730, 570)) - 0.5); // its layers rise and dip, or one would see them repeat
            vCliff = vec2(height * 1.25 + 190 * fold.x + 170 * fold.y, aFacing);
            vHaze = hazeOver(world);
        }
        """, """
        in vec2 vUv;
        in vec2 vPlace;
        in vec2 vCliff;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _CloseUp;

        #ifdef TOWN
        uniform sampler2D _Sea;
        uniform vec3 _Town; // its middle and the heading of its streets
        uniform vec2 _Block;
        uniform float _EndingStreets;
        uniform vec3 _TownGround;
        uniform vec3 _Yards;

        // How much the streets and yards of a town change the light of its even ground.
        vec3 streets(float grain)
        {
            vec2 way = vPlace - _Town.xy;
            vec2 p = vec2(way.x * cos(_Town.z) - way.y * sin(_Town.z), way.x * sin(_Town.z) + way.y * cos(_Town.z));
            vec2 pixel = max(fwidth(p), 0.02), street = round(p / _Block), off = abs(p - street * _Block);
            vec2 width = mix(vec2(4.5), vec2(7.5), vec2(1 - step(0.5, mod(street, vec2(4, 5)))));
            vec2 side = floor(p / _Block); // Some side streets end at a corner. Main streets run through.
            vec2 leads = max(step(7, width), step(_EndingStreets, vec2(random(vec2(street.x, side.y), 3), random(vec2(side.x, street.y), 4))));
            vec2 thin = leads * min(2 * width / pixel, 1); // from afar a street fills only a part of a pixel
            vec2 onRoad = clamp((width - off) / pixel + 0.5, 0, 1) * thin, onWalk = clamp((width + 2.5 - off) / pixel + 0.5, 0, 1) * thin;
            float road = max(onRoad.x, onRoad.y), walk = max(onWalk.x, onWalk.y);

            vec2 lot = floor(p / _Block * 2); // four owners to a block
            float kind = random(lot, 0);
            vec3 yard = kind < 0.45 ? _Yards : kind < 0.7 ? vec3(0.20, 0.19, 0.10) : vec3(0.27, 0.25, 0.22) * (0.8 + kind * 0.3);
            vec3 albedo = mix(yard * (0.6 + 0.8 * grain), vec3(0.31, 0.30, 0.28), walk);
            albedo = mix(albedo, vec3(0.115, 0.115, 0.12) * (0.8 + 0.4 * grain), road);

            vec2 dashes = step(0.5, fract(p.yx / 9)) * step(7, width) * clamp((0.2 - off) / pixel + 0.5, 0, 1) * (1 - onRoad.yx);
            albedo = mix(albedo, vec3(0.55), max(dashes.x, dashes.y) * road);
            return albedo / _TownGround;
        }
        #endif

        void main()
        {
            vec4 near = texture(_CloseUp, vPlace / 37);
            vec4 ground = texture(_MainTex, vUv + (near.br - 0.5) * 0.00036); // frays the borders of the coarse picture
            vec3 light = ground.rgb * ground.rgb * 1.6;

            // One look serves both: from above for the land, from the side for cliffs. It fades out where one turns into the other.
            bool isCliff = ground.a < 0.3;
            vec2 side = vec2(vCliff.y > 0 ? vPlace.y : vPlace.x, vCliff.x) / 210;
            vec4 wide = texture(_CloseUp, isCliff ? side : vPlace.yx / 270 + 0.3);
            float strength = min(abs(ground.a - 0.3) * 6, 1);
            float patches = 1 + ((isCliff ? wide.a : wide.r) - 0.5) * strength * (isCliff ? 2.0 : 1.0);
            float soil = isCliff ? mix(near.r, 0.5, 0.6 * strength) : near.r;

            // close by, real trees stand there, and their painted crowns give way to the forest's floor
            float crowns = max(ground.a * 2 - 1, 0) * clamp(1.15 - 130 * gl_FragCoord.w, 0.2, 1);
            vec3 detail = vec3(0.12 + 1.76 * mix(soil * patches, near.g, crowns));
        #ifdef TOWN
            detail = mix(detail, streets(near.r), texture(_Sea, vUv).b);
        #endif
            light *= detail;
            light *= 1.08 / (1 + 0.95 * max(light.r, light.g)); // compresses highlights, so that sunlit rock and fields keep their texture
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
