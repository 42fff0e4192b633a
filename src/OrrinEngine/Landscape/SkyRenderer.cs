namespace OrrinEngine;

/// <summary>Draws a sky texture as the background, centred on the camera.</summary>
/// <remarks>Its horizon lies at the height of its object: who climbs above that looks down on the far clouds. The global _SkyboxColor tints it by its alpha.</remarks>
public sealed class SkyRenderer : Renderer
{
    const int Rings = 24;
    const int Spokes = 64;

    static readonly Mesh dome = MakeDome();

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    /// <param name="picture">The picture of the sky, in the layout that <see cref="SkyDome"/> describes.</param>
    public void Show(Texture picture) =>
        SharedMaterial = new Material(shader)
        {
            Queue = RenderQueue.LastOpaque,
            Depth = DepthMode.Test,
            Cull = CullMode.None,
            Texture = picture,
        };

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(dome, context.Material, Transform.LocalToWorld);

    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    static Mesh MakeDome()
    {
        var positions = new List<Vector3>();
        var uvs = new List<Vector2>();
        for (var ring = 0; ring <= Rings; ring++)
            for (var spoke = 0; spoke <= Spokes; spoke++)
            {
                var uv = new Vector2(spoke / (float)Spokes, ring / (float)Rings);
                var way = SkyDome.Direction(uv.X, uv.Y);
                positions.Add(ring == 0 ? way with { Y = -0.45f } : way); // down to where the sea always hides it
                uvs.Add(uv);
            }

        return new Mesh { Name = "Sky", Positions = [.. positions], Uvs = [.. uvs], Triangles = RingGrid.Triangles(Rings, Spokes) };
    }

    static readonly Shader shader = new("Painted sky", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 2) in vec2 aUv;
        out vec2 vUv;

        void main()
        {
            // the horizon is as far away as the end of the sea; the sun above it stays where its light comes from
            float sunk = clamp((uEye.y - uModel[3].y) / 30000, -0.05, 0.15) * (1 - smoothstep(0.0, max(uSun.y, 0.1), aPosition.y));
            gl_Position = (uVP * vec4((aPosition - vec3(0, sunk, 0)) * 9000 + uEye, 1)).xyww; // as far away as anything can be
            vUv = vec2(aUv.x, clamp(aUv.y, 0.002, 0.998)); // it repeats, but only around
        }
        """, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform vec4 _SkyboxColor;

        void main() { color = vec4(textureLod(_MainTex, vUv, 0).rgb * mix(vec3(1), _SkyboxColor.rgb, _SkyboxColor.a), 1); }
        """);
}
