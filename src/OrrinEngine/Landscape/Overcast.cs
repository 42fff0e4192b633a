namespace OrrinEngine;

/// <summary>Covers a landscape with a low, dark cloud layer by replacing its sky and light. Turn off the landscape's own sky.</summary>
public sealed class Overcast : SceneBehaviour
{
    static readonly Shader shader = new("Overcast sky", ShaderSources.ScreenVertex, """
        in vec2 vUv;
        out vec4 color;
        uniform mat4 uClipToWorld;
        uniform sampler2D _MainTex;

        void main()
        {
            vec4 far = uClipToWorld * vec4(vUv * 2 - 1, 1, 1);
            vec3 way = normalize(far.xyz / far.w - uEye);
            vec2 deck = way.xz / (max(way.y, 0) + 0.22) * 0.055 + uEye.xz / 90000 + uTime * 0.0006;
            vec4 large = textureLod(_MainTex, deck, 0);
            float thin = large.b * 0.7 + textureLod(_MainTex, deck.yx * 2.7 + large.rg * 0.05, 0).b * 0.3;
            vec3 cloud = mix(uZenith.rgb, uMiddleSky.rgb, smoothstep(0.3, 0.75, thin));
            vec3 horizon = hazeAt(way) * (uHazeNear + uHazeSteps * vec4(1)).rgb;
            color = vec4(tone(mix(horizon, cloud, smoothstep(0.0, 0.2, way.y))), 1);
        }
        """);

    /// <summary>The sky's colours. Clouds range from <see cref="SkyColors.Zenith"/> where they are thick to <see cref="SkyColors.Middle"/>.</summary>
    [Stored] public SkyColors Colors = new();

    /// <summary>Seamless noise in the blue channel.</summary>
    [Stored] public Texture2D? Noise;

    /// <summary>Factor on all light, including the sunlight baked into the ground.</summary>
    [Stored] public float Exposure = 0.5f;

    /// <summary>Brightness factor that lightning raises.</summary>
    public float Intensity
    {
        get;
        set => (field, Lighting.Exposure) = (value, Exposure * value);
    }

    protected internal override void OnCreated()
    {
        Noise.OrNull()?.Wrap = TextureWrap.Repeat;
        (Lighting.Colors, Intensity) = (Colors, 1);
        Lighting.Sky = new Material(shader) { Depth = DepthMode.Test, Cull = CullMode.None, Texture = Noise };
        WorldObject.FindComponent<SunGlare>().OrNull()?.WorldObject.SetActive(false);
    }
}
