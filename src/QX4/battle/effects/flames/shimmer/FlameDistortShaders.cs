/*
 * Holds the two steps of the shimmer: Mask writes the heat of each body as a grey value, and
 * Distort reads it to shift the picture's samples. The uniform names in Distort must match the
 * property names that the render pass sets.
 */
namespace Zarn;

/// <summary>The shaders of <see cref="EngineFlameDistortRenderPass"/>; materials find them by name.</summary>
public static class FlameDistortShaders
{
    /// <summary>The shader for the mask. It fades towards the body's silhouette, so that the shimmer has no hard edge.</summary>
    public static readonly Shader Mask = new("FlameMask", """
        layout(location = 0) in vec3 aPosition;
        out vec3 vNormal;
        out vec3 vToEye;

        void main()
        {
            // in the body's own space it is a ball, however it is stretched
            vNormal = aPosition;
            vToEye = (inverse(uModel) * vec4(uEye, 1)).xyz - aPosition;
            gl_Position = uVP * uModel * vec4(aPosition, 1);
        }
        """, """
        in vec3 vNormal;
        in vec3 vToEye;
        out vec4 color;

        void main() { color = vec4(vec3(smoothstep(0.2, 0.9, dot(normalize(vNormal), normalize(vToEye)))), 1); }
        """);

    /// <summary>
    /// Ripples lie between -1 and 1, so heat 1 and strength 0.03 shift a sample by up to 0.0168
    /// across and 0.03 up or down. The pattern travels _DistortTimeFactor picture heights a second.
    /// Clamping keeps shifted samples inside the picture.
    /// </summary>
    public static readonly Shader Distort = new("FlameDistort", Shader.ScreenVertex, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _FlameMaskTex;
        uniform float _DistortTimeFactor;
        uniform float _DistortStrength;

        void main()
        {
            float heat = texture(_FlameMaskTex, vUv).r;
            if (heat < 0.01) discard; // the rest of the picture keeps its samples
            vec2 p = vUv * vec2(190, 130) + vec2(0, uTime * _DistortTimeFactor * 130);
            vec2 ripple = sin(p.yx + 1.7 * sin(p * 0.63 + p.yx * 0.41));
            color = vec4(textureLod(_MainTex, clamp(vUv + ripple * vec2(0.56, 1) * heat * _DistortStrength, 0.001, 0.999), 0).rgb, 1);
        }
        """);
}
