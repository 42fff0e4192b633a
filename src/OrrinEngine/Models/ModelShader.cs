namespace OrrinEngine;

/// <summary>The shader of vehicles. Vertex colours hold a tint and the openness to ambient light, and the second uv holds metalness and emission.</summary>
public static class ModelShader
{
    static readonly PropertyId power = "_Power";

    /// <summary>
    /// The shader. Values: _MainTex is the coat, _Power the strength and _TintColor the colour of emissive parts; the alpha of _Color fades the
    /// model. Keyword GLASS.
    /// </summary>
    public static Shader Shader { get; } = new("Model", Vertex, Fragment);

    /// <summary>Creates an opaque paint material. Without a texture, only the vertices' tint is shown.</summary>
    public static Material MakeCoat(Texture? coat)
    {
        var material = new Material(Shader) { Texture = coat };
        material.SetFloat(power, 1);
        return material;
    }

    /// <summary>Creates the material of canopies and windows, which are drawn after everything opaque.</summary>
    public static Material MakeGlass()
    {
        var material = MakeCoat(null);
        material.Queue = RenderQueue.Transparent;
        material.Blend = BlendMode.Alpha;
        material.Depth = DepthMode.Test;
        material.SetKeyword("GLASS", true);
        return material;
    }

    /// <summary>Sets the brightness of a renderer's emissive parts: 0 is dark, 1 is the material's own value.</summary>
    public static void SetPower(Renderer renderer, float share) => renderer.Values.SetFloat(power, share);

    /// <summary>Lets materials of the content find the shader by its name.</summary>
    [RunBeforeFirstScene]
    static void Register() => _ = Shader;

    internal static Texture2D ReadCoat(byte[] picture, string name) => Texture2D.ReadAhead(picture, name, TextureFilter.Mipmaps);

    const string Vertex = """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv;
        layout(location = 3) in vec4 aColor;
        layout(location = 5) in vec2 aLook;
        out vec3 vNormal;
        out vec2 vUv;
        out vec4 vTint;
        out vec2 vLook;
        out vec3 vToEye;
        out vec4 vHaze;
        uniform vec4 _TintColor;

        void main()
        {
            vec3 world = (uModel * vec4(aPosition, 1)).xyz;
            gl_Position = uVP * vec4(world, 1);
            vNormal = mat3(uModel) * aNormal;
            vUv = aUv;
            vTint = vec4(aColor.rgb * mix(vec3(1), _TintColor.rgb, _TintColor.a * aLook.y), aColor.a);
            vLook = aLook;
            vToEye = uEye - world;
            vHaze = hazeOver(world);
        }
        """;

    const string Fragment = """
        in vec3 vNormal;
        in vec2 vUv;
        in vec4 vTint;
        in vec2 vLook;
        in vec3 vToEye;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform float _Power;
        uniform vec4 _Color;

        void main()
        {
        #ifdef GLASS
            const float glass = 1;
        #else
            const float glass = 0;
        #endif
            vec3 coat = texture(_MainTex, vUv).rgb;
            vec3 albedo = pow(coat, vec3(2.2)) * vTint.rgb;
            float open = vTint.a, metal = vLook.x;
            vec3 normal = normalize(vNormal), toEye = normalize(vToEye);
            float facing = dot(normal, toEye), sunny = dot(normal, uSun);

            // sun and sky on the paint; hollows see less of both
            float direct = clamp(sunny * 0.92 + 0.08, 0, 1) * smoothstep(0.10, 0.55, open + 0.25 * sunny);
            vec3 around = mix(uGroundLight.rgb, uSkyLight.rgb, normal.y * 0.5 + 0.5) * open;

            // what the surface mirrors: the sun as a spot, the sky more the flatter one looks at it
            float rim = 1 - max(facing, 0.16);
            float rim4 = rim * rim * rim * rim;
            float inside = smoothstep(-0.02, 0.30, facing); // fades the very edge, where triangles glint
            float polish = mix(mix(36.0, 420.0, glass), 26.0, metal);
            float spot = pow(max(dot(normal, normalize(toEye + uSun)), 0), polish) * (polish + 8) * 0.0065 * smoothstep(0.0, 0.25, facing);
            float mirror = mix(0.030, 0.08, glass) + 0.16 * metal;
            mirror += (1 - mirror) * rim4 * mix(0.30 * inside, 0.75, glass);
            vec3 way = reflect(-toEye, normal);
            vec3 mirrored = way.y > 0 ? skyAt(way) : mix(vHaze.rgb * 0.8, vec3(0.03, 0.07, 0.10), clamp(-way.y * 3, 0, 1));
            float gloss = mix(max(mirror, 0.12), mirror, glass); // paint is lacquered: the sun runs over it as the plane turns
            vec3 shine = uSunColor.rgb * spot * gloss * smoothstep(0.0, 0.2, sunny) * 1.7 + mirrored * mirror * open * mix(0.75, 1.15, glass);

            // A cool fill light from the camera and a thin edge light set vehicles off from dark forest and sea.
            vec3 fill = vec3(1.85, 1.85, 2.0) * uSkyLight.g * (0.35 + 0.65 * max(facing, 0)) * (1 - 0.5 * direct) * open;
            vec3 edge = uSkyLight.rgb * 0.55 * inside * rim4 * open * (1 - glass);

            vec3 light = albedo * (uSunColor.rgb * direct + around + fill) + shine + edge;

            // against the sun, light bends round the hull
            light += uSunColor.rgb * 0.13 * inside * rim * rim * rim * smoothstep(-0.4, 0.5, dot(-toEye, uSun)) * smoothstep(-0.6, 0.3, sunny) * open * (1 - glass);
            light = mix(light, vTint.rgb * coat * 4.8 * _Power, vLook.y);
            float cover = mix(1.0, clamp(0.42 + 1.3 * mirror + dot(shine, vec3(0.25)), 0, 1), glass);
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), cover * _Color.a);
        }
        """;
}
