/*
 * Lights, hazes and colours the quads that SpriteBatch builds, with one vertex stage feeding
 * either fragment stage. Haze and the sunlight coming through are worked out per corner and
 * interpolated, which keeps the pixel work small. Both fragment stages scale alpha by one minus
 * the second burn value: at 0 a sprite covers what is behind it, at 1 alpha is 0 and premultiplied
 * blending only adds. The lit stage mixes in haze before it adds fire, so haze doesn't dim the
 * glow.
 */
namespace OrrinEngine;

/// <summary>Shaders over <see cref="SpriteVertex"/>; what they give is premultiplied.</summary>
static class SpriteShaders
{
    /// <summary>
    /// Corners arrive in world space, so only the view projection is applied. The max keeps the
    /// base of pow from going negative, where GLSL leaves the result undefined. Looking straight at
    /// the sun, vThrough is 0.25 + 0.9 + 0.9 = 2.05; at a right angle to it or facing away, it
    /// stays 0.25. The power of 6 gives a broad glow and the power of 40 a tight one around the
    /// sun.
    /// </summary>
    public const string Vertex = """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec2 aUv;
        layout(location = 2) in vec3 aSun;
        layout(location = 3) in vec4 aColor;
        layout(location = 4) in vec2 aBurn;
        out vec2 vUv;
        out vec3 vSun;
        out vec4 vColor;
        out vec2 vBurn;
        out vec4 vHaze;
        out float vThrough; // light that comes through thin places towards the eye

        void main()
        {
            gl_Position = uVP * vec4(aPosition, 1);
            vUv = aUv;
            vSun = aSun;
            vColor = aColor;
            vBurn = aBurn;
            vec3 way = aPosition - uEye;
            vHaze = hazeOver(aPosition);
            float towards = max(dot(normalize(way), uSun), 0);
            vThrough = 0.25 + 0.9 * pow(towards, 6.0) + 0.9 * pow(towards, 40.0);
        }
        """;

    /// <summary>
    /// Fragment shader for lit sprites. The texture has the surface direction in red and green, openness to ambient light in blue and coverage in
    /// alpha.
    /// </summary>
    public const string LitFragment = """
        in vec2 vUv;
        in vec3 vSun;
        in vec4 vColor;
        in vec2 vBurn;
        in vec4 vHaze;
        in float vThrough;
        out vec4 color;
        uniform sampler2D _MainTex;

        void main()
        {
            vec4 spot = texture(_MainTex, vUv);
            vec2 facing = spot.rg * 2 - 1;
            float open = spot.b, thin = 1 - spot.a, cover = spot.a * vColor.a, add = vBurn.y;
            float lit = dot(vec3(facing, sqrt(max(1 - dot(facing, facing), 0))), vSun) * 0.5 + 0.5;
            lit *= lit * (0.30 + 0.95 * open);
            vec3 light = vColor.rgb * (uSunColor.rgb * (lit * 0.62 + vThrough * thin * 0.9 + 0.05) + vec3(0.30, 0.40, 0.58) * (0.40 + 0.55 * open));
            light = mix(light, vHaze.rgb, vHaze.a);

            float heat = clamp(vBurn.x * (0.25 + 1.5 * open) - 0.35 * thin, 0, 3);
            vec3 fire = vec3(3.6, 0.95, 0.13) * heat * heat + vec3(1.3, 1.0, 0.5) * heat * heat * heat;
            color = vec4(mix(tone(light + fire), vColor.rgb, add) * cover, cover * (1 - add));
        }
        """;

    /// <summary>Fragment shader for unlit sprites: texture times colour.</summary>
    public const string PlainFragment = """
        in vec2 vUv;
        in vec4 vColor;
        in vec2 vBurn;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform vec4 _Color;

        void main()
        {
            vec4 paint = texture(_MainTex, vUv) * vColor * _Color;
            color = vec4(mix(paint.rgb, sqrt(vHaze.rgb), vHaze.a * (1 - vBurn.y)) * paint.a, paint.a * (1 - vBurn.y));
        }
        """;
}
