/*
 * Draws the dome that ShieldDome builds, with values that Shield sends in each of its updates. The
 * vertex stage passes on the position in object space, which serves as the direction from the
 * centre, and the red, green and blue of a triangle's corners, which interpolate to weights that
 * add up to 1. From these the fragment stage works out how much of the shield is shown, then the
 * net of cells, then the ripples, and sums them up as light. The ripple arrays hold 100 entries,
 * like Shield's MostRipples, and the two sizes must change together.
 */
namespace Zarn;

/// <summary>The shader of the energy shield, with hexagons that glow at its rim, at the sea and at hits.</summary>
public static class ShieldShader
{
    /// <summary>
    /// As the weights add up to 1, border equals the largest minus the middle one: (0.5, 0.3, 0.2)
    /// gives 1 + 0.2 - 1 = 0.2. It is 0 halfway between the two nearest corners and 1 at a corner,
    /// so the lines enclose a cell around each vertex. Opening starts at the top at once and
    /// reaches the bottom, where way.y is -1, after 1 / 1.1 = 0.9 seconds. With a threshold of 1
    /// the noise has no effect.
    /// </summary>
    public static readonly Shader Dome = new("EnergyShield", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 3) in vec4 aColor; // the place within its triangle
        out vec3 vWorld;
        out vec3 vWay;
        out vec3 vCorner;

        void main()
        {
            vec4 world = uModel * vec4(aPosition, 1);
            vWorld = world.xyz;
            vWay = aPosition;
            vCorner = aColor.rgb;
            gl_Position = uVP * world;
        }
        """, """
        in vec3 vWorld;
        in vec3 vWay;
        in vec3 vCorner;
        out vec4 color;
        uniform float _InteractionNumber;
        uniform vec4 _InteractionStartPosArray[100]; // the place that was struck
        uniform vec4 _InteractionArgs[100];          // the ripple's inner and outer radius, the ring's strength, the spot's strength
        uniform float _DissolveThreshold;            // 1 up, -1 gone
        uniform float _OpenSeconds;

        float waves(vec3 p) { return sin(p.x + 1.7 * sin(p.y * 0.8)) * sin(p.y * 1.3 + 1.3 * sin(p.z)) * sin(p.z * 0.9 + 1.1 * sin(p.x * 1.2)); }

        void main()
        {
            vec3 way = normalize(vWay), toEye = uEye - vWorld;
            float far = length(toEye), rim = 1 - abs(dot(way, toEye / far));

            // it grows from the top, and dissolves in patches
            float grown = _OpenSeconds * 1.1 - (1 - way.y) * 0.5;
            float whole = _DissolveThreshold * 0.5 + 0.5 + 0.35 * waves(way * 9) * (1 - _DissolveThreshold);
            float shown = smoothstep(0, 0.04, grown) * smoothstep(0.02, 0.2, whole);
            if (shown <= 0.001) discard;
            float front = exp(-grown * 9) + smoothstep(0.45, 0.15, whole);

            // borders between the corners' cells, at least a pixel wide
            float most = max(vCorner.x, max(vCorner.y, vCorner.z)), least = min(vCorner.x, min(vCorner.y, vCorner.z));
            float border = 2 * most + least - 1, pixel = fwidth(border);
            float net = smoothstep(0.035 + pixel, 0.035, border) * min(1, 0.10 / (pixel + 0.02));
            float inner = smoothstep(0.4, 0.03, border);

            float ring = 0, spot = 0;
            for (int i = 0; i < int(_InteractionNumber); i++)
            {
                vec4 args = _InteractionArgs[i];
                float from = distance(vWorld, _InteractionStartPosArray[i].xyz);
                ring += args.z * smoothstep(args.x, args.y, from) * smoothstep(args.y + 12, args.y, from);
                spot += args.w * exp(-from * 0.022);
            }

            float flow = 0.5 + 0.5 * waves(way * 5 + vec3(0, -uTime * 0.35, uTime * 0.12));
            float edge = rim * rim * rim, sea = exp(-abs(vWorld.y) * 0.03);
            float struck = ring * (0.15 + net + 0.25 * inner) + spot * (0.5 + net);
            float light = 0.015 + 0.40 * edge * edge + net * (0.07 + 0.16 * flow * flow + 0.3 * edge) + 0.02 * inner * flow
                + sea * 0.35 + front * (0.25 + net) + min(struck, 1.6);
            light *= shown * (1 - 0.92 * hazeShare(vWorld));
            vec3 glow = mix(vec3(0.10, 0.42, 1.0), vec3(0.62, 0.92, 1.0), clamp(light * 0.9, 0, 1)) * light;
            float cover = clamp(0.45 * light + 0.05 * shown, 0, 0.7);
            color = vec4(glow, cover);
        }
        """);
}
