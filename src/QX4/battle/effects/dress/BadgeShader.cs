/*
 * Draws a badge as a transparent layer over the paint, lit by sun, sky and ground. The vertex
 * stage places the picture, and the fragment stage drops what lies outside it or is nearly
 * transparent.
 */
namespace Zarn;

/// <summary>A picture stuck on a plane's paint: turned by _SpinEuler degrees, mirrored by _Flip, and _Scale times smaller than its place.</summary>
static class BadgeShader
{
    /// <summary>
    /// Coordinates are scaled, mirrored and then turned around the picture's centre. With a _Scale
    /// of 3 they run from -1 to 2, so the picture fills only the middle third. The shift towards
    /// the eye is 0.05 % of the distance, 5 cm at 100 m, and keeps the badge from flickering
    /// against the paint.
    /// </summary>
    static readonly Shader shader = new("Custom/QX4Badge", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv;
        out vec3 vWorld;
        out vec3 vNormal;
        out vec2 vUv;
        uniform float _Scale;
        uniform float _SpinEuler;
        uniform float _Flip;

        void main()
        {
            vWorld = (uModel * vec4(aPosition, 1)).xyz;
            vNormal = mat3(uModel) * aNormal;
            gl_Position = uVP * vec4(mix(vWorld, uEye, 0.0005), 1); // a little before the paint
            float turn = radians(_SpinEuler);
            vec2 place = (aUv - 0.5) * _Scale;
            place.x *= 1 - 2 * _Flip;
            vUv = vec2(place.x * cos(turn) + place.y * sin(turn), place.y * cos(turn) - place.x * sin(turn)) + 0.5;
        }
        """, """
        in vec3 vWorld;
        in vec3 vNormal;
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _BaseMap;

        void main()
        {
            vec4 paint = texture(_BaseMap, vUv);
            if (any(notEqual(clamp(vUv, 0, 1), vUv)) || paint.a < 0.02) discard;
            vec3 normal = normalize(vNormal);
            vec3 light = uSunColor.rgb * max(dot(normal, uSun), 0) + mix(uGroundLight.rgb, uSkyLight.rgb, normal.y * 0.5 + 0.5);
            color = vec4(tone(hazed(pow(paint.rgb, vec3(2.2)) * light, vWorld)), paint.a);
        }
        """);

    /// <summary>
    /// Drawn after the opaque geometry, because blending needs the paint to be in the picture
    /// already.
    /// </summary>
    public static Material MakeMaterial() => new(shader) { Name = "Badge", Queue = RenderQueue.Geometry + 100, Blend = BlendMode.Alpha, Depth = DepthMode.Test };
}
