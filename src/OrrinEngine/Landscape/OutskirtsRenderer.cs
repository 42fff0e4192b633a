namespace OrrinEngine;

/// <summary>Draws level land from the border to the horizon, textured with the mirrored ground.</summary>
sealed class OutskirtsRenderer : Renderer
{
    /// <summary>Height above the sea in metres. The landscape's border has the same height.</summary>
    public const float Height = 8;

    /// <summary>
    /// Height of the lower end of a hem along the land's border. Land that is seen from afar is drawn lower than it is, and the sky would show through
    /// the gap.
    /// </summary>
    const float HemHeight = -100;

    /// <summary>Borders of its cells, as a share of the way to the land's border. Haze is worked out at their corners. The hem ends at 0.9999.</summary>
    static readonly float[] lines =
        [-3.2f, -2.5f, -1.95f, -1.55f, -1.25f, -1, -0.9999f, -0.6f, -0.2f, 0.2f, 0.6f, 0.9999f, 1, 1.25f, 1.55f, 1.95f, 2.5f, 3.2f];

    Mesh frame = null!;

    protected internal override Bounds LocalBounds => frame.Exists() ? frame.Bounds : Bounds.Empty;

    public void Show(float half, Texture ground)
    {
        frame = MakeFrame(half);
        ground.Wrap = TextureWrap.Mirror;
        SharedMaterial = new Material(shader) { Queue = RenderQueue.Geometry + 101, Texture = ground };
    }

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(frame, context.Material, Matrix4x4.Identity);

    /// <summary>Always infinite: planes turn back before they come near, so it needn't move the camera's near plane.</summary>
    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    static Mesh MakeFrame(float half)
    {
        var triangles = new List<int>();
        for (var row = 0; row < lines.Length - 1; row++)
            for (var column = 0; column < lines.Length - 1; column++)
            {
                if (IsInside(lines[column], lines[row]) && IsInside(lines[column + 1], lines[row + 1])) continue; // the land itself
                var first = row * lines.Length + column;
                triangles.AddRange([first, first + lines.Length, first + 1, first + 1, first + lines.Length, first + lines.Length + 1]);
            }

        return new Mesh
        {
            Name = "Outskirts",
            Positions = [.. lines.SelectMany(z => lines.Select(x => new Vector3(x * half, IsInside(x, z) ? HemHeight : Height, z * half)))],
            Triangles = [.. triangles],
        };

        static bool IsInside(float x, float z) => MathF.Abs(x) < 1 && MathF.Abs(z) < 1;
    }

    static readonly Shader shader = new("Outskirts", """
        layout(location = 0) in vec3 aPosition;
        uniform float _Half;
        out vec2 vUv;
        out vec4 vHaze;

        void main()
        {
            gl_Position = uVP * vec4(aPosition, 1);
            vUv = aPosition.xz / (2 * _Half) + 0.5;
            vHaze = hazeOver(aPosition);
        }
        """, """
        in vec2 vUv;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _Sea;

        void main()
        {
            if (texture(_Sea, vUv).r >= 0.002) discard; // the sea lies there
            vec3 light = texture(_MainTex, vUv).rgb;
            light *= light * 1.6;
            light *= 1.08 / (1 + 0.95 * max(light.r, light.g));
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
