namespace WorldMap;

/// <summary>
/// The map's shaders. "_MainTex" is the ground: light on the hills, their height, the distance from the shore, and the nearness of a border. "_Width"
/// and "_Height" are those of the map in metres.
/// </summary>
static class MapShaders
{
    const string Vertex = """
        layout(location = 0) in vec3 aPosition;
        out vec2 vMap;

        void main()
        {
            vec4 world = uModel * vec4(aPosition, 1);
            vMap = world.xy;
            gl_Position = uVP * world;
        }
        """;

    const string Ground = """
        in vec2 vMap;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform float _Width;
        uniform float _Height;

        // Grain that the picture is too coarse for; it fades before it would flicker.
        float grain(vec2 at)
        {
            float sum = 0;
            for (float scale = 2.5; scale < 15; scale *= 2.3)
            {
                vec2 cell = floor(at * scale), part = fract(at * scale);
                part *= part * (3 - 2 * part);
                vec4 corners = fract(sin(vec4(dot(cell, vec2(12.99, 78.23)), dot(cell + vec2(1, 0), vec2(12.99, 78.23)), dot(cell + vec2(0, 1), vec2(12.99, 78.23)), dot(cell + 1, vec2(12.99, 78.23)))) * 4375.85);
                float share = clamp(2 - 6 * fwidth(at.x) * scale, 0, 1);
                sum += (mix(mix(corners.x, corners.y, part.x), mix(corners.z, corners.w, part.x), part.y) - 0.5) * share;
            }

            return sum;
        }

        vec4 ground() { return texture(_MainTex, vMap / vec2(_Width, _Height) + 0.5); }

        """;

    public static readonly Shader Sea = new("World map sea", Vertex, Ground + """
        void main()
        {
            float offshore = ground().b * 14;
            vec3 water = mix(vec3(0.075, 0.235, 0.32), vec3(0.027, 0.078, 0.125), smoothstep(0.0, 9.0, offshore));
            float ring = abs(fract(offshore / 1.6) - 0.5) * 2; // lines of equal depth
            water += vec3(0.03, 0.08, 0.10) * smoothstep(0.22, 0.0, ring) * smoothstep(6.0, 0.5, offshore);
            water += vec3(0.10, 0.24, 0.28) * exp(-offshore * 3.0);
            color = vec4(water * (1 + 0.05 * grain(vMap * 0.7)), 1);
        }
        """);

    public static readonly Shader Land = new("World map land", Vertex, Ground + """
        uniform float _Overlay;
        uniform vec4 _OverlayColor;
        uniform float _Glow;
        uniform float _GlowAlpha;
        uniform vec4 _GlowColor;

        void main()
        {
            vec4 land = ground();
            vec3 soil = mix(vec3(0.20, 0.25, 0.24), vec3(0.42, 0.42, 0.38), smoothstep(0.1, 0.9, land.g));
            soil *= 0.35 + 1.1 * land.r + 0.16 * grain(vMap);
            vec3 owned = mix(soil * (0.55 + 0.9 * _OverlayColor.rgb), _OverlayColor.rgb, 0.16 + 0.34 * land.a * land.a);
            soil = mix(soil, owned, _Overlay * _OverlayColor.a);
            color = vec4(soil + _GlowColor.rgb * (_GlowColor.a * _Glow * _GlowAlpha * (0.12 + 0.6 * land.a * land.a)), 1);
        }
        """);

    /// <summary>Shader for anti-aliased lines. "_Gap" is the share of each metre that is left out, for dashed lines.</summary>
    public static readonly Shader Line = new("World map line", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec2 aUv;
        layout(location = 3) in vec4 aColor;
        out vec2 vUv;
        out vec4 vColor;

        void main()
        {
            vUv = aUv;
            vColor = aColor;
            gl_Position = uVP * vec4(aPosition, 1);
        }
        """, """
        in vec2 vUv;
        in vec4 vColor;
        out vec4 color;
        uniform vec4 _Color;
        uniform float _Gap;

        void main()
        {
            float rim = clamp((0.5 - abs(vUv.y - 0.5)) / fwidth(vUv.y), 0, 1);
            float dash = clamp((abs(fract(vUv.x) - 0.5) * 2 - _Gap) / fwidth(vUv.x) + 0.5, 0, 1);
            color = vColor * _Color;
            color.a *= rim * (_Gap > 0 ? dash : 1);
        }
        """);

    /// <summary>Shader for the grid. "_Rate" is the number of lines in ten metres.</summary>
    public static readonly Shader Grid = new("World map grid", Vertex, """
        in vec2 vMap;
        out vec4 color;
        uniform vec4 _Color;
        uniform float _Rate;
        uniform float _Alpha;

        void main()
        {
            vec2 at = vMap * _Rate / 10, pixel = fwidth(at);
            vec2 line = clamp(1.0 - abs(fract(at - 0.5) - 0.5) / pixel, 0, 1);
            color = vec4(_Color.rgb, _Color.a * _Alpha * max(line.x, line.y));
        }
        """);
}
