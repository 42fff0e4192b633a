/*
 * Supplies the GLSL text from which Shader.Compile assembles programs. It puts the #version line
 * and keyword defines first, then Common, then Vertex if the vertex shader mentions uModel, and
 * the shader's own text last. So the texts here need no #version line and may use the Frame
 * uniforms and the functions at the end of Common, such as tone and hazed, without declaring them.
 * The Frame block is std140: its order and types fix the byte offsets, so a change to it must be
 * matched where the buffer is filled.
 */
namespace OrrinEngine;

/// <summary>Text that every shader begins with, and the engine's own shaders.</summary>
static class ShaderSources
{
    /// <summary>The uniforms that <see cref="FrameValues"/> sets once for each camera, and functions for all shaders.</summary>
    public const string Common = """
        layout(std140) uniform Frame {
            mat4 uVP;          // world to clip space
            mat4 uView;        // world to camera space, which looks along -z
            vec3 uEye;
            float uTime;       // seconds of game time since the light was last reset
            vec3 uSun;         // towards the sun
            float uPixel;      // what a pixel covers a metre away, in metres
            vec4 uSunColor;    // linear light, like all that follow
            vec4 uSkyLight;    // light from above
            vec4 uGroundLight; // light from below
            vec4 uZenith;
            vec4 uMiddleSky;
            vec4 uHorizonAway;
            vec4 uHorizonBelow;
            vec4 uGlow;
            vec4 uAir;         // 1 / distance at which about two thirds are haze; how thick the air is at the eye; exposure
            vec4 uScreen;      // width and height of the target in pixels, and one pixel's share of them
            vec4 uHazeNear;    // tint and share of the haze at the eye
            mat4 uHazeSteps;   // how they change over each quarter of the way until it is complete
        };

        // to the right, by a yaw in radians
        vec3 turned(vec3 way, float yaw)
        {
            float s = sin(yaw), c = cos(yaw);
            return vec3(way.x * c + way.z * s, way.y, way.z * c - way.x * s);
        }

        // from 0 to 1, and always the same for a place; things with different seeds (0 to 1) get different numbers
        float random(vec2 place, float seed) { return fract(sin(dot(place, vec2(12.9898, 78.233)) + seed * 40) * 43758.5453); }

        """ + SkyShader.Functions;

    /// <summary>The object's pose; per instance when equal objects are drawn together.</summary>
    public const string Vertex = """
        #ifdef INSTANCED
        layout(location = 8) in mat4 uModel;
        #else
        uniform mat4 uModel;
        #endif

        """;

    /// <summary>
    /// Compile finds uModel in this text and therefore puts Vertex before it. There the instance
    /// matrix fills locations 8 to 11, so further attributes must keep clear of them. The out names
    /// must equal the in names of the fragment shaders used with it.
    /// </summary>
    public const string StandardVertex = """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv;
        layout(location = 3) in vec4 aColor;
        out vec3 vWorld;
        out vec3 vNormal;
        out vec2 vUv;
        out vec4 vColor;

        void main()
        {
            vec4 world = uModel * vec4(aPosition, 1);
            vWorld = world.xyz;
            vNormal = mat3(uModel) * aNormal;
            vUv = aUv;
            vColor = aColor;
            gl_Position = uVP * world;
        }
        """;

    /// <summary>
    /// The paint is raised to 2.2 because the light colours are linear, and tone comes last, after
    /// the haze. Light from sky and ground is mixed by the normal's height: 1 gives sky only, 0
    /// half of each, -1 ground only. _Gloss sets both sharpness and strength of the highlight: 0
    /// gives none, 0.5 an exponent of 68 at half strength, 1 an exponent of 128. The step removes
    /// highlights from faces turned away from the sun, where the half-way vector alone could still
    /// produce one.
    /// </summary>
    public const string StandardFragment = """
        in vec3 vWorld;
        in vec3 vNormal;
        in vec2 vUv;
        in vec4 vColor;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform vec4 _Color;
        uniform vec4 _EmissionColor;
        uniform float _Gloss; // 0 dull to 1 polished

        void main()
        {
            vec4 paint = texture(_MainTex, vUv) * _Color * vColor;
        #ifdef CUTOUT
            if (paint.a < 0.5) discard;
        #endif
            vec3 albedo = pow(paint.rgb, vec3(2.2)) * 0.45; // white paint swallows more than half of the sunlight
            vec3 normal = normalize(vNormal);
            vec3 toEye = normalize(uEye - vWorld);
            vec3 light = uSunColor.rgb * max(dot(normal, uSun), 0) + mix(uGroundLight.rgb, uSkyLight.rgb, normal.y * 0.5 + 0.5);
            float shine = pow(max(dot(normal, normalize(uSun + toEye)), 0), 8 + _Gloss * 120) * _Gloss;
            vec3 lit = albedo * light + uSunColor.rgb * shine * step(0, dot(normal, uSun)) + _EmissionColor.rgb;
            color = vec4(tone(hazed(lit, vWorld)), paint.a);
        }
        """;

    /// <summary>
    /// Neither haze nor tone is applied, so the product is written as it is. Without an #if line
    /// the shader has no keywords: VariantFor returns 0 even when a material sets CUTOUT.
    /// </summary>
    public const string UnlitFragment = """
        in vec3 vWorld;
        in vec3 vNormal;
        in vec2 vUv;
        in vec4 vColor;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform vec4 _Color;

        void main() { color = texture(_MainTex, vUv) * _Color * vColor; }
        """;

    /// <summary>Vertex shader with one triangle that covers the target. It needs no vertex buffer.</summary>
    public const string ScreenVertex = """
        out vec2 vUv;

        void main()
        {
            vUv = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
            gl_Position = vec4(vUv * 2 - 1, 1, 1);
        }
        """;

    /// <summary>
    /// Each pixel is taken back to a point on the far plane, with a division by w to undo the
    /// perspective, and the direction from the eye to it picks the colour. The sun's limits are
    /// cosines: its disc is full up to about 0.72 degrees from uSun and gone at about 0.99. It is
    /// added before tone, while the values are still linear light.
    /// </summary>
    public const string SkyFragment = """
        in vec2 vUv;
        out vec4 color;
        uniform mat4 uClipToWorld;

        void main()
        {
            vec4 far = uClipToWorld * vec4(vUv * 2 - 1, 1, 1);
            vec3 way = normalize(far.xyz / far.w - uEye);
            float sun = smoothstep(0.99985, 0.99992, dot(way, uSun));
            color = vec4(tone(mix(skyAt(way), hazeAt(way), smoothstep(0.035, 0.0, way.y)) + uSunColor.rgb * 18 * sun), 1);
        }
        """;

    /// <summary>
    /// With ScreenVertex, vUv runs from 0 to 1 across the target, so the whole texture is stretched
    /// to its size, and the texture's own filter decides how texels blend.
    /// </summary>
    public const string CopyFragment = """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;

        void main() { color = texture(_MainTex, vUv); }
        """;

    /// <summary>The last post-processing pass: contrast, vignette and optionally edge smoothing.</summary>
    public const string FinalFragment = """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform vec2 _Texel;
        uniform vec2 _Grade; // rim, contrast

        vec3 grade(vec3 c)
        {
            vec2 q = vUv - 0.5;
            c *= 1 + _Grade.x * (0.06 - 0.5 * dot(q, q));
            return clamp(c + (c - 0.5) * c * (1 - c) * _Grade.y, 0, 1);
        }

        float brightness(vec2 offset) { return dot(texture(_MainTex, vUv + offset * _Texel).rgb, vec3(0.30, 0.59, 0.11)); }

        void main()
        {
            vec3 middle = texture(_MainTex, vUv).rgb;
        #ifdef EDGE_FILTER
            // four corners tell where an edge runs; two more looks along it blend its steps away
            float a = brightness(vec2(-0.5, -0.5)), b = brightness(vec2(0.5, -0.5));
            float c = brightness(vec2(-0.5, 0.5)), d = brightness(vec2(0.5, 0.5));
            float high = max(max(a, b), max(c, d)), low = min(min(a, b), min(c, d));
            vec2 along = vec2((c + d) - (a + b), (a + c) - (b + d));
            along /= min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008);
            along = clamp(along, -5, 5) * _Texel * 0.34;
            vec3 blended = 0.5 * (texture(_MainTex, vUv - along).rgb + texture(_MainTex, vUv + along).rgb);
            middle = mix(middle, blended, smoothstep(0.03, 0.09, (high - low) / (high + 0.12)));
        #endif
            color = vec4(grade(middle), 1);
        }
        """;
}
