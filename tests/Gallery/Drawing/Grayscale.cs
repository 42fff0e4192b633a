/*
 * Redraws the finished picture of the camera on its object through a shader that keeps only
 * brightness.
 */
namespace Gallery.Drawing;

/// <summary>Takes the colours out of its camera's picture.</summary>
public sealed class Grayscale : SceneBehaviour
{
    /// <summary>
    /// Vertices 0, 1 and 2 land at (-1, -1), (3, -1) and (-1, 3), one triangle that covers the
    /// whole target without a mesh. The weights add up to 1, so white stays white.
    /// </summary>
    static readonly Shader shader = new("Grayscale", """
        out vec2 vUv;
        void main() { vUv = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2); gl_Position = vec4(vUv * 2 - 1, 0, 1); }
        """, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        void main() { color = vec4(vec3(dot(texture(_MainTex, vUv).rgb, vec3(0.30, 0.59, 0.11))), 1); }
        """);

    readonly Material material = new(shader) { Depth = DepthMode.Ignore, Cull = CullMode.None };

    protected override void OnCameraDrawn(RenderTexture source, RenderTexture target) => source.DrawTo(target, material);
}
