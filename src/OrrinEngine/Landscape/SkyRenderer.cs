namespace OrrinEngine;

/// <summary>Draws a painted sky behind everything.</summary>
public sealed class SkyRenderer : Renderer
{
    const int Rings = 24;
    const int Spokes = 64;

    static readonly Mesh dome = MakeDome();

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    /// <param name="picture">Lies on the dome as <see cref="SkyDome"/> tells.</param>
    public void Show(Texture picture) =>
        SharedMaterial = new Material(shader)
        {
            Queue = RenderQueue.LastOpaque,
            Depth = DepthMode.Test,
            Cull = CullMode.None,
            Texture = picture,
        };

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(dome, context.Material, Matrix4x4.Identity);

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
            gl_Position = (uVP * vec4(aPosition * 9000 + uEye, 1)).xyww; // as far away as anything can be
            vUv = aUv;
        }
        """, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;

        void main() { color = vec4(texture(_MainTex, vUv).rgb, 1); }
        """);
}
