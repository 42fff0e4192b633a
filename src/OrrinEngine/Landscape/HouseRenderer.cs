namespace OrrinEngine;

/// <summary>Draws all buildings of a landscape: one draw for those with a flat roof, one for those with a pitched one.</summary>
public sealed class HouseRenderer : Renderer
{
    static readonly Mesh block = HouseMeshes.Block();
    static readonly Mesh cottage = HouseMeshes.Cottage();

    readonly Instances<Look> blocks = new();
    readonly Instances<Look> cottages = new();
    Bounds[] boxes = [];
    Bounds bounds = Bounds.Empty;

    protected internal override Bounds LocalBounds => bounds;

    public void Show(House[] houses)
    {
        blocks.Set([.. houses.Where(house => house.HasFlatRoof).Select(Look.Of)]);
        cottages.Set([.. houses.Where(house => !house.HasFlatRoof).Select(Look.Of)]);
        boxes = [.. houses.Select(house => house.Box)];
        bounds = Bounds.Empty;
        foreach (var box in boxes) bounds.Add(box);
        SharedMaterial = new Material(shader) { Queue = RenderQueue.Geometry + 10 };
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        context.DrawInstanced(block, context.Material, blocks);
        context.DrawInstanced(cottage, context.Material, cottages);
    }

    protected internal override float DistanceFrom(Vector3 point)
    {
        var nearest = float.PositiveInfinity;
        foreach (var box in boxes) nearest = MathF.Min(nearest, Vector3.DistanceSquared(point, box.Nearest(point)));
        return MathF.Sqrt(nearest);
    }

    readonly record struct Look(Vector4 Place, Vector4 Size, Vector3 Walls)
    {
        public static Look Of(House house) => new(
            new Vector4(house.Position, float.DegreesToRadians(house.Yaw)),
            new Vector4(house.Size, house.HasFlatRoof ? 1 : 0),
            house.WallColor);
    }

    static readonly Shader shader = new("Houses", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv;
        layout(location = 8) in vec4 aPlace; // and yaw
        layout(location = 9) in vec4 aSize;  // and 1 for a flat roof
        layout(location = 10) in vec3 aWalls;
        out vec3 vLight;
        out vec3 vWindows; // counted along the wall and up; 1 in z on a roof
        out vec4 vHaze;

        vec3 turned(vec3 p)
        {
            float s = sin(aPlace.w), c = cos(aPlace.w);
            return vec3(p.x * c + p.z * s, p.y, p.z * c - p.x * s);
        }

        void main()
        {
            // too small to see, a house lies down: the ground's picture shows its roof
            float size = (aSize.x + 3 * aSize.y) / (distance(aPlace.xyz, uEye) * uPixel);
            vec3 own = aPosition * aSize.xyz * vec3(1, smoothstep(5.0, 9.0, size), 1), normal = turned(aNormal);
            vec3 world = turned(own) + aPlace.xyz;
            gl_Position = uVP * vec4(world, 1);

            float roof = step(0.3, aNormal.y);
            vec3 tiles = mix(vec3(0.36, 0.13, 0.07), vec3(0.22, 0.22, 0.23), aSize.w);
            float open = mix(0.45, 1.0, clamp(own.y / 9 + roof, 0, 1)); // streets are darker than roofs
            vec3 around = mix(vec3(0.20, 0.20, 0.19), vec3(0.36, 0.48, 0.72), normal.y * 0.5 + 0.5);
            vLight = mix(aWalls, tiles, roof) * (uSunColor.rgb * max(dot(normal, uSun), 0) + around * open);
            vWindows = vec3(aUv * vec2(abs(aNormal.x) > 0.5 ? aSize.z : aSize.x, aSize.y) / vec2(3.4, 3.3), roof);
            vHaze = vec4(hazeAt(world - uEye), hazeShare(world));
        }
        """, """
        in vec3 vLight;
        in vec3 vWindows;
        in vec4 vHaze;
        out vec4 color;

        void main()
        {
            vec2 place = fract(vWindows.xy), pixel = fwidth(vWindows.xy);
            float seen = 1 - clamp(max(pixel.x, pixel.y) * 1.6 - 0.2, 0, 1); // too small to tell apart, they only darken the wall
            float window = step(0.28, place.x) * step(place.x, 0.72) * step(0.30, place.y) * step(place.y, 0.78);
            window = mix(0.22, window, seen) * (1 - vWindows.z);
            vec3 light = mix(vLight, vHaze.rgb * 0.25 + vec3(0.015, 0.02, 0.03), window * 0.85);
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
