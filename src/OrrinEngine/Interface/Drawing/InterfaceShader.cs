/*
 * Holds the GLSL source that turns interface vertices into pixels, and builds shaders and
 * materials from it. Make joins the fixed vertex stage and the shared fragment functions to a
 * caller's main, so custom shaders get the same inputs, textures and clips as Standard. Colours
 * leave picture() multiplied by alpha, which is why MakeMaterial blends them as premultiplied.
 */
namespace OrrinEngine;

/// <summary>The interface's shader, and the template for custom shaders of graphics.</summary>
public static class InterfaceShader
{
    /// <summary>
    /// Sizes the uniform array here and the one that CanvasSegment fills: 20 clips of 6 vectors
    /// make 120.
    /// </summary>
    internal const int MostClips = 20;

    /// <summary>
    /// The mode's bytes arrive scaled to the range 0 to 1, hence the factor 255; adding 0.5 makes
    /// the truncation round. Byte 3 gives 3.5, so clip 3, whose vectors begin at 18. They are read
    /// in the order in which ClipArea.WriteTo writes them, so both must change together. A flat
    /// output comes from one corner of a triangle, so its corners have to agree on the mode.
    /// </summary>
    static readonly string vertex = $$"""
        layout(location = 0) in vec3 aPosition; // pixels of the canvas
        layout(location = 1) in vec2 aUv;
        layout(location = 2) in vec4 aColor;
        layout(location = 3) in vec4 aMode;
        layout(location = 4) in vec2 aUv1;
        uniform mat4 _ToClip;
        uniform vec4 _Clips[{{MostClips * ClipArea.Size}}];
        out vec2 vUv;
        out vec2 vUv1;
        out vec4 vColor;
        out vec2 vPlace;
        flat out int vKind;
        flat out vec4 vClip;
        flat out vec3 vRound;
        flat out vec4 vRoundBox;
        flat out vec4 vMask;
        flat out vec4 vMaskTexels;
        flat out vec4 vMaskBorder;

        void main()
        {
            gl_Position = _ToClip * vec4(aPosition, 1);
            vUv = aUv;
            vUv1 = aUv1;
            vColor = aColor;
            vPlace = aPosition.xy;
            vKind = int(aMode.y * 255 + 0.5);
            int clip = int(aMode.x * 255 + 0.5) * {{ClipArea.Size}};
            vClip = _Clips[clip];
            vRound = _Clips[clip + 1].xyz;
            vMask = _Clips[clip + 2];
            vMaskTexels = _Clips[clip + 3];
            vMaskBorder = _Clips[clip + 4];
            vRoundBox = _Clips[clip + 5];
        }
        """;

    /// <summary>
    /// Kinds 0 and 2 are the numbers of PictureKind.Atlas and OwnTexture. An own texture is
    /// multiplied by alpha here, as atlas pictures already are. A letter's half coverage becomes
    /// about 0.61 in white and 0.46 in black, while 0 and 1 stay. In within, a point half a pixel
    /// inside a straight edge gets 1, on it 0.5 and half a pixel outside 0. In sliced, with size
    /// 100, borders of 10, 32 texels and one texel per pixel, 5 gives 5, 50 gives 16 and 95 gives
    /// 27.
    /// </summary>
    const string FragmentStart = """
        in vec2 vUv;
        in vec2 vUv1;
        in vec4 vColor;
        in vec2 vPlace;
        flat in int vKind;
        flat in vec4 vClip;
        flat in vec3 vRound;
        flat in vec4 vRoundBox;
        flat in vec4 vMask;
        flat in vec4 vMaskTexels;
        flat in vec4 vMaskBorder;
        uniform sampler2D _Atlas;
        uniform sampler2D _MainTex;
        out vec4 outColor;

        // the graphic's picture in its colour, multiplied by alpha
        vec4 picture()
        {
            vec4 tint = vec4(vColor.rgb * vColor.a, vColor.a);
        #ifndef ATLAS_ONLY
            if (vKind == 2)
            {
                vec4 own = texture(_MainTex, vUv);
                return vec4(own.rgb * own.a, own.a) * tint;
            }
        #endif

            vec4 found = texture(_Atlas, vUv / vec2(textureSize(_Atlas, 0)));
            if (vKind == 0) return found * tint;

            // bright letters look thinner than dark ones: even that out
            float cover = found.a;
            cover += (cover - cover * cover) * 0.6 * (dot(vColor.rgb, vec3(0.3, 0.6, 0.1)) - 0.25);
            return tint * cover;
        }

        // place in a stretched picture whose borders keep their size
        float sliced(float at, float size, float low, float high, float texels, float perPixel)
        {
            if (at < low) return at * perPixel;
            if (at > size - high) return texels - (size - at) * perPixel;
            return mix(low * perPixel, texels - high * perPixel, (at - low) / max(size - low - high, 0.001));
        }

        float within(vec4 box, float radius)
        {
            vec2 d = abs(vPlace - box.xy) - box.zw + radius;
            return clamp(0.5 + radius - length(max(d, 0)) - min(max(d.x, d.y), 0), 0, 1);
        }

        // how much of this pixel the masks above the graphic let through
        float inside()
        {
            float share = within(vClip, vRound.x);
            if (vRound.z > 0) share *= within(vRoundBox, vRound.z);
        #ifndef ATLAS_ONLY
            if (vMaskTexels.z > 0)
            {
                vec2 at = clamp(vPlace - vMask.xy, vec2(0), vMask.zw);
                vec2 texel = vMaskTexels.xy + vec2(
                    sliced(at.x, vMask.z, vMaskBorder.x, vMaskBorder.z, vMaskTexels.z, vRound.y),
                    sliced(at.y, vMask.w, vMaskBorder.y, vMaskBorder.w, vMaskTexels.w, vRound.y));
                share *= texture(_Atlas, texel / vec2(textureSize(_Atlas, 0))).a;
            }
        #endif

            return share;
        }

        """;

    /// <summary>
    /// Has to stay below the vertex field: static initialisers run in textual order, and Make would
    /// otherwise read null.
    /// </summary>
    internal static Shader Standard { get; } = Make("Interface", "void main() { outColor = picture() * inside(); }");

    /// <summary>
    /// Creates a shader for custom graphics. The fragment code can call picture() for the graphic's premultiplied colour and inside() for the masks'
    /// coverage, and must write outColor. Use it with <see cref="MakeMaterial"/>.
    /// </summary>
    public static Shader Make(string name, string fragment) => new(name, vertex, FragmentStart + fragment);

    /// <summary>Creates a material for graphics from a shader that <see cref="Make"/> created.</summary>
    public static Material MakeMaterial(Shader shader) => new(shader)
    {
        Queue = RenderQueue.Overlay,
        Blend = BlendMode.Premultiplied,
        Cull = CullMode.None,
        Depth = DepthMode.Ignore,
    };
}
