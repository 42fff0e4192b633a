/*
 * Draws many towers with one instanced call per shape. Show turns the houses into parallel arrays
 * and gives each tower a lasting shape; Switch only flips a flag that the next Draw reads. Draw
 * picks a mesh for each tower by its size on screen, sorts the visible ones by mesh into one
 * instance buffer, and draws range after range. The buffer, the ends and the chosen numbers are
 * scratch space that each Draw overwrites. Windows are not in the meshes: the shader computes
 * them.
 */
namespace OrrinEngine;

/// <summary>Draws tall buildings with glass façades that reflect sky and sun. Each can be hidden.</summary>
public sealed class TowerRenderer : Renderer
{
    /// <summary>Pixels of height below which a tower is left out, and below which it is a plain block.</summary>
    const float LeastSize = 3, PlainSize = 46;

    static readonly Mesh block = TowerMeshes.Block();
    static readonly Mesh[] shapes = TowerMeshes.All();

    readonly Instances<Look> seen = new(); // shape by shape
    /// <summary>
    /// One entry more than there are shapes: the number shapes.Length stands for the plain block.
    /// </summary>
    readonly int[] ends = new int[shapes.Length + 1];
    /// <summary>
    /// This and the next four arrays share one index, the tower's place in the array given to Show,
    /// which replaces them together.
    /// </summary>
    int[] seenAs = [];
    Look[] looks = [];
    Bounds[] boxes = [];
    int[] shapeOf = [];
    bool[] isShown = [];
    Bounds bounds = Bounds.Empty;

    protected internal override Bounds LocalBounds => bounds;

    /// <summary>Shows these buildings. The highest one gets the landmark's shape, the others a random one.</summary>
    public void Show(House[] towers)
    {
        looks = Array.ConvertAll(towers, Look.Of);
        // The margin leaves room for parts beyond the unit shape, such as the stepped tower's
        // spire, which rises to 1.08 of the height.
        boxes = Array.ConvertAll(towers, tower => tower.Box.Grown(tower.Size.Y * 0.1f));
        isShown = new bool[towers.Length];
        Array.Fill(isShown, true);
        bounds = Bounds.Empty;
        foreach (var box in boxes) bounds.Add(box);

        // Max throws on an empty array, hence the 0.
        var highest = towers.Length == 0 ? 0 : towers.Max(tower => tower.Size.Y);
        // Exact equality is fine, since the maximum is one of these values; towers that tie for it
        // all become landmarks.
        shapeOf = Array.ConvertAll(towers, tower => tower.Size.Y == highest ? shapes.Length - 1 : ShapeOf(tower));
        seenAs = new int[towers.Length];
        SharedMaterial = new Material(shader) { Queue = RenderQueue.Geometry + 5 };
    }

    /// <summary>
    /// Lasts until the next Show, which turns all towers on again. Bounds and distance still count
    /// a hidden tower.
    /// </summary>
    public void Switch(int tower, bool isOn) => isShown[tower] = isOn;

    protected internal override void Draw(in DrawContext context, int part)
    {
        Array.Clear(ends);
        for (var i = 0; i < looks.Length; i++)
            if ((seenAs[i] = ShapeIn(context, i)) >= 0)
                ends[seenAs[i]]++;

        var total = 0;
        // Turns counts into starts; the right side is read before either variable changes. With
        // towers seen as 0, 7 and 0, the counts 2 and 1 become start 0 for shape 0 and start 2 for
        // the block.
        for (var shape = 0; shape < ends.Length; shape++) (ends[shape], total) = (total, total + ends[shape]);
        var room = seen.Resize(total);
        for (var i = 0; i < looks.Length; i++)
            if (seenAs[i] >= 0)
                room[ends[seenAs[i]]++] = looks[i];

        var first = 0;
        for (var shape = 0; shape < ends.Length; shape++)
        {
            context.DrawInstanced(shape == shapes.Length ? block : shapes[shape], context.Material, seen, first, ends[shape] - first);
            first = ends[shape];
        }
    }

    protected internal override float DistanceFrom(Vector3 point)
    {
        var nearest = float.PositiveInfinity;
        // Compares squares, so that one root at the end is enough. Without towers the result is
        // infinite.
        foreach (var box in boxes) nearest = MathF.Min(nearest, Vector3.DistanceSquared(point, box.Nearest(point)));
        return MathF.Sqrt(nearest);
    }

    /// <summary>The number of the mesh that shows a tower; -1 for none.</summary>
    int ShapeIn(in DrawContext context, int tower)
    {
        // Pixel acts as the size of a pixel at 1 metre. If it is 0.001, a tower of 100 metres is
        // 50 pixels high at 2 km and keeps its shape; at 4 km it has 25 and becomes a block.
        var height = looks[tower].Size.Y / (Vector3.Distance(looks[tower].Place.AsVector3(), context.Eye) * context.Pixel);
        if (!isShown[tower] || height < LeastSize || !context.Frustum.MaySee(boxes[tower])) return -1;
        // The landmark keeps its outline at any size that is drawn at all.
        return height < PlainSize && shapeOf[tower] != shapes.Length - 1 ? shapes.Length : shapeOf[tower];
    }

    /// <summary>Chooses a tower's shape. Low towers are plain more often.</summary>
    static int ShapeOf(House tower)
    {
        // Comes from the position alone, so a tower looks the same each time. X 100 and Z 200 give
        // 156.3, hence 0.3.
        var chance = Mathx.Repeat(tower.Position.X * 0.137f + tower.Position.Z * 0.713f, 1);
        // Scaling by 7.3 spreads the chance anew, so that low towers with 0.6 or more can still
        // get any ordinary shape. A high tower with 0.3 gets 0.19 * 6, shape 1. The landmark,
        // being last, is left out.
        return tower.Size.Y < 90 && chance < 0.6f ? 0 : (int)(Mathx.Repeat(chance * 7.3f, 1) * (shapes.Length - 1));
    }

    readonly record struct Look(Vector4 Place, Vector4 Size, Vector3 Walls)
    {
        /// <summary>
        /// Other factors than in ShapeOf keep the tint of the glass from going with the shape.
        /// </summary>
        public static Look Of(House tower) => new(
            new Vector4(tower.Position, float.DegreesToRadians(tower.Yaw)),
            new Vector4(tower.Size, Mathx.Repeat(tower.Position.X * 0.0731f + tower.Position.Z * 0.0377f, 1)),
            tower.WallColor);
    }

    /// <summary>
    /// Panes are measured in metres after stretching, so a storey is 3.9 metres on any tower.
    /// Normals are divided by the size, as uneven stretching would tilt them otherwise. Where panes
    /// shrink towards a pixel, bands fade to their average and differences between panes vanish,
    /// which prevents flicker. Three squarings make the glare's 8th power, a wide glow; its 4th
    /// power in turn, the 32nd, is the sharp sun.
    /// </summary>
    static readonly Shader shader = new("Towers", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 3) in vec4 aColor;
        layout(location = 8) in vec4 aPlace; // and yaw
        layout(location = 9) in vec4 aSize;  // and chance
        layout(location = 10) in vec3 aWalls;
        uniform sampler2D _Sea;
        uniform float _Half;
        out vec2 vPanes;       // metres along the wall and up
        out vec3 vLight;       // that the bare wall throws back
        out vec3 vFromEye;
        flat out vec4 vNormal; // and the sun's share
        flat out vec4 vStyle;  // tint of the glass, and chance
        out float vFacade;
        out vec4 vHaze;

        void main()
        {
            vec3 own = aPosition * aSize.xyz, level = normalize(aNormal / aSize.xyz), normal = turned(level, aPlace.w);
            vec3 world = turned(own, aPlace.w) + aPlace.xyz;
            gl_Position = uVP * vec4(world, 1);
            vec3 along = abs(level.y) > 0.95 ? vec3(1, 0, 0) : normalize(cross(vec3(0, 1, 0), level));
            vPanes = vec2(dot(own, along), own.y);
            vFacade = aColor.r;
            vFromEye = world - uEye;

            float sunny = textureLod(_Sea, aPlace.xz / (2 * _Half) + 0.5, 0).g, chance = aSize.w;
            vec3 around = mix(vec3(0.46, 0.38, 0.28), vec3(0.36, 0.48, 0.72), normal.y * 0.5 + 0.5) * mix(0.6, 1.0, clamp(own.y / 60, 0, 1));
            vec3 albedo = mix(vec3(0.40, 0.37, 0.34), aWalls * (0.6 + 0.4 * fract(chance * 13.7)), aColor.r);
            vLight = albedo * (uSunColor.rgb * (max(dot(normal, uSun), 0) * sunny) + around);
            vNormal = vec4(normal, sunny);
            vec3 tint = chance < 0.4 ? vec3(0.62, 0.82, 1.0) : chance < 0.6 ? vec3(0.60, 0.95, 0.92) : chance < 0.8 ? vec3(0.95, 0.97, 1.0) : vec3(1.0, 0.80, 0.58);
            vStyle = vec4(tint, chance);
            vHaze = hazeOver(world);
        }
        """, """
        in vec2 vPanes;
        in vec3 vLight;
        in vec3 vFromEye;
        flat in vec4 vNormal;
        flat in vec4 vStyle;
        in float vFacade;
        in vec4 vHaze;
        out vec4 color;

        // A band that covers a share of each step, with edges a pixel wide; its average from afar.
        float band(float place, float share, float pixel)
        {
            float inside = clamp((share * 0.5 - abs(fract(place) - 0.5)) / max(pixel, 1e-4) + 0.5, 0, 1);
            return mix(inside, share, clamp(pixel * 2 - 0.4, 0, 1));
        }

        void main()
        {
            float kind = fract(vStyle.w * 5.7);
            vec2 panes = vPanes / vec2(kind < 0.5 ? 3.0 : 5.4, 3.9), pixel = fwidth(panes);
            float storeys = band(panes.y, kind < 0.5 ? 0.84 : kind < 0.8 ? 0.62 : 0.94, pixel.y);
            float columns = band(panes.x, kind < 0.5 ? 0.93 : kind < 0.8 ? 0.90 : 0.55, pixel.x);
            float glass = storeys * columns * vFacade * (1 - band(panes.y / 16, 0.09, pixel.y / 16)); // floors with machines have none

            float near = 1 - clamp(max(pixel.x, pixel.y) * 1.5 - 0.2, 0, 1), chance = random(floor(panes), vStyle.w);
            vec3 way = normalize(vFromEye), normal = vNormal.xyz + near * 0.025 * (vec3(chance, random(floor(panes) + 9, vStyle.w), 0) - 0.5);
            vec3 mirrored = reflect(way, normal);
            vec3 sky = mix(uHorizonAway.rgb, uZenith.rgb * 1.3, smoothstep(0.0, 0.7, mirrored.y));
            sky = mix(vec3(0.20, 0.17, 0.13), sky, smoothstep(-0.25, 0.06, mirrored.y)); // the city below
            float glare = max(dot(mirrored, uSun), 0);
            glare *= glare; glare *= glare; glare *= glare;
            sky += uSunColor.rgb * (0.25 * glare + 2.2 * glare * glare * glare * glare) * vNormal.w;
            float grazing = 1 + dot(way, normal);
            vec3 pane = vStyle.rgb * (sky * (0.34 + 0.6 * grazing * grazing) + 0.02 + near * 0.05 * chance);
            color = vec4(tone(mix(mix(vLight, pane, glass), vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
