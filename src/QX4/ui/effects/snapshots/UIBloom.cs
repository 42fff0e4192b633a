/// <summary>Bloom: makes bright parts of its camera's picture glow. It is slow on software renderers.</summary>
public class UIBloom : SceneBehaviour
{
    const int MostLevels = 16;

    static readonly Shader shader = new("Custom/MBloom", Shader.ScreenVertex, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _BloomTex;
        uniform vec4 _Threshold; // threshold, start of the knee, its width, a quarter of its inverse half width
        uniform vec4 _Bloom_Color;
        uniform float _Intensity;
        uniform float _SampleScale;

        vec3 box(sampler2D picture, float texels)
        {
            vec4 d = vec4(-1, -1, 1, 1) * texels / vec2(textureSize(picture, 0)).xyxy;
            return (texture(picture, vUv + d.xy) + texture(picture, vUv + d.zy) + texture(picture, vUv + d.xw) + texture(picture, vUv + d.zw)).rgb / 4;
        }

        void main()
        {
        #if defined(PREFILTER)
            vec3 c = box(_MainTex, 1);
            float brightness = max(c.r, max(c.g, c.b));
            float knee = clamp(brightness - _Threshold.y, 0, _Threshold.z);
            color = vec4(c * max(knee * knee * _Threshold.w, brightness - _Threshold.x) / max(brightness, 1e-4), 1);
        #elif defined(DOWN)
            color = vec4(box(_MainTex, 1), 1);
        #elif defined(UP)
            color = vec4(box(_MainTex, _SampleScale / 2) + texture(_BloomTex, vUv).rgb, 1);
        #else
            color = texture(_MainTex, vUv) + vec4(box(_BloomTex, _SampleScale / 2) * _Bloom_Color.rgb * _Intensity, 0);
        #endif
        }
        """);

    static readonly PropertyId bloomTexture = "_BloomTex";

    /// <summary>Uses half floats, so that the glow isn't clipped while it is summed up.</summary>
    [Stored] public bool HDR = true;

    [Stored] public Color BloomColor = Color.White;
    [Stored] public float intensity = 1;

    /// <summary>The brightness above which parts glow.</summary>
    [Stored] public float threshold = 1;

    [Stored] public float softKnee = 0.5f;

    /// <summary>Radius of the glow, up to 10.</summary>
    [Stored] public float diffusion = 7;

    [Stored] public int downSample = 2;

    readonly Material bloomMaterial = new(shader) { Depth = DepthMode.Ignore, Cull = CullMode.None };
    readonly RenderTexture?[] rtDowns = new RenderTexture?[MostLevels];
    readonly RenderTexture?[] rtUps = new RenderTexture?[MostLevels];

    enum Pass { Prefilter, Down, Up, Combine }

    public static float Exp2(float x) => float.Exp2(x);

    /// <param name="side">The longer side of the pyramid's first level, in pixels.</param>
    public static (int Levels, float SampleScale) PyramidOf(float diffusion, float side)
    {
        var depth = Math.Min(diffusion, 10) + MathF.Log2(side) - 10;
        return (Math.Clamp((int)MathF.Floor(depth), 1, MostLevels), 0.5f + depth - MathF.Floor(depth));
    }

    protected override void OnCameraDrawn(RenderTexture source, RenderTexture target)
    {
        var size = source.Size / Math.Max(1, downSample);
        var (levels, sampleScale) = PyramidOf(diffusion, MathF.Floor(Math.Max(size.X, size.Y)));
        SetValues(sampleScale);
        var running = source;
        for (var i = 0; i < levels; i++, size /= 2) running = Blit(running, Fit(ref rtDowns[i], size), i == 0 ? Pass.Prefilter : Pass.Down);
        for (var i = levels - 2; i >= 0; i--)
        {
            bloomMaterial.SetTexture(bloomTexture, rtDowns[i]);
            running = Blit(running, Fit(ref rtUps[i], rtDowns[i]!.Size), Pass.Up);
        }

        bloomMaterial.SetTexture(bloomTexture, running);
        Blit(source, target, Pass.Combine);
    }

    protected override void OnDisabled()
    {
        foreach (var level in rtDowns.Concat(rtUps)) Engine.DestroyNow(level);
    }

    void SetValues(float sampleScale)
    {
        var linear = threshold <= 0.04045f ? threshold / 12.92f : MathF.Pow((threshold + 0.055f) / 1.055f, 2.4f);
        var knee = linear * softKnee + 0.00001f;
        bloomMaterial.SetColor("_Bloom_Color", BloomColor);
        bloomMaterial.SetVector("_Threshold", new Vector4(linear, linear - knee, 2 * knee, 0.25f / knee));
        bloomMaterial.SetFloat("_Intensity", Exp2(intensity / 10) - 1);
        bloomMaterial.SetFloat("_SampleScale", sampleScale);
    }

    RenderTexture Fit(ref RenderTexture? level, Vector2 size)
    {
        RenderTexture.Fit(ref level, Vector2.Max(size, Vector2.One), halfFloat: HDR);
        return level;
    }

    RenderTexture Blit(RenderTexture from, RenderTexture to, Pass pass)
    {
        bloomMaterial.SetKeyword("PREFILTER", pass == Pass.Prefilter);
        bloomMaterial.SetKeyword("DOWN", pass == Pass.Down);
        bloomMaterial.SetKeyword("UP", pass == Pass.Up);
        from.DrawTo(to, bloomMaterial);
        return to;
    }
}
