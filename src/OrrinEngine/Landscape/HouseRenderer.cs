/*
 * Keeps one Look and one bounding box for each house and, at every draw, copies the Looks worth
 * drawing into instance buffers. Show fills both arrays in the same order, so an index means the
 * same house in each. Draw then goes through them once for each roof shape, and the shader
 * stretches, turns and places the unit meshes from HouseMeshes. Houses that are small on screen
 * sink into the ground before they are left out, so the size formula and its limit exist both here
 * and in the shader.
 */
namespace OrrinEngine;

/// <summary>Draws all buildings of a landscape with two draw calls, one for flat and one for pitched roofs.</summary>
public sealed class HouseRenderer : Renderer
{
    /// <summary>Pixels below which a house lies flat in the shader.</summary>
    const float LyingSize = 5;

    static readonly Mesh block = HouseMeshes.Block();
    static readonly Mesh cottage = HouseMeshes.Cottage();

    /// <summary>
    /// Each shape has its own buffer, so filling the second does not overwrite the instances of the
    /// first.
    /// </summary>
    readonly Instances<Look> blocks = new();
    readonly Instances<Look> cottages = new();
    Look[] looks = [];
    Bounds[] boxes = [];
    Bounds bounds = Bounds.Empty;

    protected internal override Bounds LocalBounds => bounds;

    /// <summary>
    /// Replaces what was shown before. The bounds start again from empty, or the former houses
    /// would still count.
    /// </summary>
    public void Show(House[] houses)
    {
        looks = [.. houses.Select(Look.Of)];
        boxes = [.. houses.Select(house => house.Box)];
        bounds = Bounds.Empty;
        foreach (var box in boxes) bounds.Add(box);
        SharedMaterial = new Material(shader) { Queue = RenderQueue.Geometry + 10 };
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        DrawSeen(context, block, blocks, hasFlatRoof: true);
        DrawSeen(context, cottage, cottages, hasFlatRoof: false);
    }

    /// <summary>
    /// Compares squared distances and takes a single root at the end. Without houses the result is
    /// infinity.
    /// </summary>
    protected internal override float DistanceFrom(Vector3 point)
    {
        var nearest = float.PositiveInfinity;
        foreach (var box in boxes) nearest = MathF.Min(nearest, Vector3.DistanceSquared(point, box.Nearest(point)));
        return MathF.Sqrt(nearest);
    }

    void DrawSeen(in DrawContext context, Mesh mesh, Instances<Look> instances, bool hasFlatRoof)
    {
        // Makes room for the case that all houses are seen. Those that pass are packed at the
        // front, and only the first count of them are drawn.
        var seen = instances.Resize(looks.Length);
        var count = 0;
        for (var i = 0; i < looks.Length; i++)
            if (looks[i].HasFlatRoof == hasFlatRoof && looks[i].PixelsIn(context) > LyingSize && context.Frustum.MaySee(boxes[i].Grown(2)))
                seen[count++] = looks[i];

        context.DrawInstanced(mesh, context.Material, instances, 0, count);
    }

    /// <summary>
    /// The data of one instance. Its fields match the shader's inputs at locations 8, 9 and 10 in
    /// type and order; change both together.
    /// </summary>
    readonly record struct Look(Vector4 Place, Vector4 Size, Vector3 Walls)
    {
        public bool HasFlatRoof => Size.W > 0;

        /// <summary>
        /// Must equal the shader's own size. A house 10 m wide and 6 m high counts as 28: with a
        /// Pixel of 0.001 it gets 14 at 2 km and stands upright, 7 at 4 km and has half its height,
        /// and 5 at 5.6 km, where it is dropped.
        /// </summary>
        public float PixelsIn(in DrawContext context) => (Size.X + 3 * Size.Y) / (Vector3.Distance(Place.AsVector3(), context.Eye) * context.Pixel);

        /// <summary>
        /// The yaw is turned into radians for the shader. The roof flag has to be exactly 0 or 1,
        /// because the shader blends with it and takes a sign from it.
        /// </summary>
        public static Look Of(House house) => new(
            new Vector4(house.Position, float.DegreesToRadians(house.Yaw)),
            new Vector4(house.Size, house.HasFlatRoof ? 1 : 0),
            house.WallColor);
    }

    /// <summary>
    /// Landscape sets _Sea and _Half for all shaders. Sunlight is read once at the house's
    /// position, so a house is lit or shaded as a whole. Windows start 1.2 m up and come in whole
    /// numbers: a flat-roofed wall of 17 × 14.4 m gets 5 × 4. On a cottage they end at the eaves,
    /// and the count in vWindows.w keeps them off the gable. A negative vRoof.z selects rows of
    /// tiles instead of a rim with machines.
    /// </summary>
    static readonly Shader shader = new("Houses", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv;
        layout(location = 8) in vec4 aPlace; // and yaw
        layout(location = 9) in vec4 aSize;  // and 1 for a flat roof
        layout(location = 10) in vec3 aWalls;
        uniform sampler2D _Sea;
        uniform float _Half;
        out vec3 vLight;
        out vec4 vWindows; // counted along the wall and up; 1 in z on a roof; the number of storeys
        out vec4 vRoof;    // metres from its middle, and to its borders
        flat out float vChance;
        out vec3 vGlass;
        out vec4 vHaze;

        const float EAVES = 0.58, CELLAR = 1.2; // share of a cottage's height; metres below the ground

        void main()
        {
            // too small to see, a house lies down: the ground's picture shows its roof
            float size = (aSize.x + 3 * aSize.y) / (distance(aPlace.xyz, uEye) * uPixel);
            vec3 own = aPosition * aSize.xyz * vec3(1, smoothstep(5.0, 9.0, size), 1), normal = turned(aNormal, aPlace.w);
            vec3 world = turned(own, aPlace.w) + aPlace.xyz;
            gl_Position = uVP * vec4(world, 1);

            float roof = step(0.3, aNormal.y);
            vChance = fract(dot(aPlace.xz, vec2(0.137, 0.713)));
            vec3 tiles = mix(mix(vec3(0.30, 0.105, 0.055), vec3(0.20, 0.13, 0.10), vChance), vec3(0.22, 0.22, 0.23), aSize.w);
            float open = mix(0.45, 1.0, clamp(own.y / 9 + roof, 0, 1)); // streets are darker than roofs
            vec3 around = mix(vec3(0.42, 0.34, 0.24), vec3(0.36, 0.48, 0.72), normal.y * 0.5 + 0.5);
            float sunny = textureLod(_Sea, aPlace.xz / (2 * _Half) + 0.5, 0).g;
            vLight = mix(aWalls, tiles, roof) * (uSunColor.rgb * (max(dot(normal, uSun), 0) * sunny) + around * open);
            vec2 wall = vec2(abs(aNormal.x) > 0.5 ? aSize.z : aSize.x, aSize.y * mix(EAVES, 1.0, aSize.w) - CELLAR);
            vec2 windows = max(round(wall / vec2(3.4, 3.3)), 1); // whole ones only
            vWindows = vec4(vec2(aUv.x, (aUv.y * aSize.y - CELLAR) / wall.y) * windows, roof, windows.y);
            vRoof = vec4(own.xz, aSize.xz * 0.5 * (aSize.w * 2 - 1)); // negative when pitched
            vGlass = mix(uZenith.rgb, uHorizonAway.rgb, 0.35) * (0.25 + 0.012 * own.y); // high panes mirror more of the sky
            vHaze = hazeOver(world);
        }
        """, """
        in vec3 vLight;
        in vec4 vWindows;
        in vec4 vRoof;
        flat in float vChance;
        in vec3 vGlass;
        in vec4 vHaze;
        out vec4 color;

        // Rows of tiles, or a raised rim with machines and hatches inside.
        float roof(float pixel)
        {
            if (vRoof.z < 0) return 0.9 + 0.2 * mix(0.5, step(0.5, fract(vRoof.y / 0.9)), clamp(1.2 - pixel * 2.5, 0, 1));
            vec2 rim = vRoof.zw - abs(vRoof.xy), cell = floor(vRoof.xy / 5), inside = abs(fract(vRoof.xy / 5) - 0.5);
            float machine = step(0.72, random(cell, vChance)) * step(max(inside.x, inside.y), 0.3) * step(3, min(rim.x, rim.y));
            return mix(min(rim.x, rim.y) < 0.8 ? 1.35 : 0.85, 0.45 + random(cell + 7, vChance), machine);
        }

        void main()
        {
            vec2 place = fract(vWindows.xy), pixel = fwidth(vWindows.xy);
            float seen = 1 - clamp(max(pixel.x, pixel.y) * 1.6 - 0.2, 0, 1); // too small to tell apart, they only darken the wall
            float wide = vRoof.z > 0 ? mix(0.33, 0.47, step(0.55, vChance)) : 0.2; // some towers have bands of glass
            vec2 inside = clamp((vec2(wide, 0.25) - abs(place - vec2(0.5, 0.54))) / max(pixel, 1e-4) + 0.5, 0, 1); // edges a pixel wide do not crawl
            float window = mix(wide, inside.x * inside.y, seen) * (1 - vWindows.z) * step(0, vWindows.y) * step(vWindows.y, vWindows.w);
            float lintel = clamp((0.79 - place.y) * 7, 0.2, 1); // panes lie deep in the wall
            vec3 glass = vGlass * mix(0.5, (0.3 + 0.6 * random(floor(vWindows.xy), vChance)) * lintel, seen) + vec3(0.01, 0.013, 0.018);
            float ledge = 1 + seen * (0.3 * abs(place.y - 0.3) - 0.09);
            vec3 light = vLight * mix(ledge, roof(max(pixel.x, pixel.y)), vWindows.z);
            light = mix(light, glass, window * 0.92);
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
