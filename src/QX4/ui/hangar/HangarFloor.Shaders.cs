/*
 * Draws the hangar floor and softens the two pictures it uses. Blurred runs the blur shader over
 * what the mirror and shadow cameras have drawn, and OnStart hands the softened results to the
 * floor shader as _Mirror and _Shadow. The floor shader then layers paint, turntable, shadow,
 * reflection and glow over the base texture. Uniform names must match the strings that
 * HangarFloor's other methods set.
 */
namespace Zarn;

public partial class HangarFloor
{
    /// <summary>
    /// Vertex ids 0, 1 and 2 give the corners (-1, -1), (3, -1) and (-1, 3), one triangle that
    /// covers the whole target without vertex data. Samples come in opposite pairs, so the picture
    /// doesn't shift, and dividing the six by 6 keeps its brightness. _Step is in texture
    /// coordinates, which is why Blurred divides its pixels by the picture's size.
    /// </summary>
    static readonly Shader blurShader = new("Hangar blur", """
        out vec2 vUv;

        void main()
        {
            vUv = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
            gl_Position = vec4(vUv * 2 - 1, 1, 1);
        }
        """, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform vec2 _Step;

        vec4 pair(vec2 aside) { return texture(_MainTex, vUv + aside * _Step) + texture(_MainTex, vUv - aside * _Step); }

        void main() { color = (pair(vec2(0.3, 0.5)) + pair(vec2(1.2, -0.6)) + pair(vec2(0.4, 1.5))) / 6; }
        """);

    /// <summary>
    /// Distances are in the mesh's own space, so its origin must be the turntable's middle. rim is
    /// negative on the table and positive outside. line fades what is thinner than a pixel instead
    /// of letting it flicker: a joint 0.04 wide under a pixel of 0.16 gets at most a quarter of its
    /// strength. _Turn is in radians and shifts the 48 marks. Reflection grows from 0.10 seen from
    /// straight above to 0.44 at a grazing angle.
    /// </summary>
    static readonly Shader floorShader = new("Hangar floor", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 2) in vec2 aUv;
        uniform mat4 _ToShadow;
        out vec2 vPlace; // metres from the turntable's middle
        out vec2 vUv;
        out vec2 vShadow;
        out vec3 vToEye;

        void main()
        {
            vec4 world = uModel * vec4(aPosition, 1);
            gl_Position = uVP * world;
            vPlace = aPosition.xz;
            vUv = aUv;
            vShadow = (_ToShadow * vec4(aPosition, 1)).xy * 0.5 + 0.5;
            vToEye = uEye - world.xyz;
        }
        """, """
        in vec2 vPlace;
        in vec2 vUv;
        in vec2 vShadow;
        in vec3 vToEye;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _Mirror;
        uniform sampler2D _Shadow;
        uniform float _Turn;

        const float Table = 7.6, Slab = 6;

        // How much of a pixel lies on a line, from the distance to its middle and what a pixel covers across it.
        float line(float away, float halfWidth, float pixel)
        {
            return clamp((halfWidth - abs(away)) / pixel + 0.5, 0, 1) * min(2 * halfWidth / pixel, 1);
        }

        void main()
        {
            vec2 pixel = fwidth(vPlace);
            float rim = length(vPlace) - Table, rimPixel = fwidth(rim);
            float outside = clamp(rim / rimPixel + 0.5, 0, 1), clear = clamp((rim - 0.6) / rimPixel + 0.5, 0, 1);

            vec2 joint = (fract(vPlace / Slab) - 0.5) * Slab;
            vec3 paint = vec3(1 - 0.35 * outside * max(line(joint.x, 0.02, pixel.x), line(joint.y, 0.02, pixel.y)));
            float guide = max(line(vPlace.x, 0.11, pixel.x) * step(0, vPlace.y), line(abs(vPlace.x) - 12, 0.09, pixel.x));
            paint = mix(paint * mix(1, 0.86, outside), vec3(1.25, 0.92, 0.2), guide * clear);

            // the turntable: a dark ring with a light in it, and marks that turn with the fighter
            float around = (atan(vPlace.x, vPlace.y) - _Turn) / 6.2831853 * 48;
            float mark = line(fract(around) - 0.5, 0.035, length(pixel) * 0.6) * line(rim + 0.4, 0.22, rimPixel);
            paint *= (1 - 0.62 * (outside - clear)) * (1 - 0.45 * mark);

            vec3 lit = textureLod(_MainTex, vUv, 0).rgb * paint * (1 - texture(_Shadow, vShadow).a * vec3(0.66, 0.64, 0.58));
            float flatness = 1 - normalize(vToEye).y;
            flatness *= flatness;
            lit = mix(lit, texture(_Mirror, gl_FragCoord.xy * uScreen.zw).rgb, 0.10 + 0.34 * flatness * flatness);

            float glow = 0.22 / (1 + 30 * (rim - 0.3) * (rim - 0.3));
            color = vec4(mix(lit + vec3(0.1, 0.6, 1) * glow, vec3(0.45, 0.92, 1), line(rim - 0.3, 0.05, rimPixel)), 1);
        }
        """);
}
