namespace Zarn;

/// <summary>The shader of displays in the cockpit's panel, which are emissive and darker at their edges.</summary>
public static class CockpitScreenShader
{
    /// <summary>The shader. Values: _BaseMap is the picture, _Rings the brightness of range rings.</summary>
    public static readonly Shader Shader = new("CockpitScreen", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 2) in vec2 aUv;
        out vec2 vUv;

        void main()
        {
            vUv = aUv;
            gl_Position = uVP * uModel * vec4(aPosition, 1);
        }
        """, """
        in vec2 vUv;
        out vec4 color;
        uniform sampler2D _BaseMap;
        uniform vec4 _Color;
        uniform float _Rings;

        void main()
        {
            vec2 place = vUv * 2 - 1;
            float radius = length(place) * 2.2;
            float ring = clamp(1 - abs(radius - max(round(radius), 1)) / fwidth(radius), 0, 1) * _Rings;
            vec3 picture = mix(texture(_BaseMap, vUv).rgb * _Color.rgb, vec3(0.55, 1, 0.68), ring);
            vec2 edge = smoothstep(1.05, 0.8, abs(place));
            color = vec4(picture * (0.45 + 0.55 * edge.x * edge.y), 1);
        }
        """);
}
