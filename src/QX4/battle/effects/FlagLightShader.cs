namespace Zarn;

/// <summary>Light in a team's colour, _TintColor. With a _Height above 0 it is a beam of that many metres, which fades upwards, at its edges and near the eye.</summary>
static class FlagLightShader
{
    static readonly Shader shader = new("Custom/FlagLight", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        out vec3 vWorld;
        out vec3 vNormal;
        out float vHeight;
        uniform float _Height;

        void main()
        {
            vec3 world = (uModel * vec4(aPosition, 1)).xyz, axis = uModel[3].xyz;
            if (_Height > 0) world.xz = axis.xz + (world.xz - axis.xz) * max(1, 0.8 * uPixel * distance(axis, uEye)); // far away it keeps some pixels of width
            gl_Position = uVP * vec4(world, 1);
            vWorld = world;
            vNormal = mat3(uModel) * aNormal;
            vHeight = aPosition.y;
        }
        """, """
        in vec3 vWorld;
        in vec3 vNormal;
        in float vHeight;
        out vec4 color;
        uniform vec4 _TintColor;
        uniform float _Height;

        void main()
        {
            vec3 light = pow(_TintColor.rgb, vec3(2.2));
            if (_Height == 0)
            {
                color = vec4(tone(hazed(light * 1.3, vWorld)), 1);
                return;
            }
            vec3 toEye = uEye - vWorld;
            float facing = abs(dot(normalize(vNormal), normalize(vec3(toEye.x, 0, toEye.z))));
            float share = facing * facing * pow(1 - clamp(vHeight / _Height, 0, 1), 1.5) * smoothstep(150, 700, length(toEye));
            color = vec4(tone(light * 1.3), 0.75 * share * (1 - hazeOver(vWorld).a));
        }
        """);

    /// <summary>Lets materials of the content find the shader by its name.</summary>
    [RunBeforeFirstScene]
    static void Register() => _ = shader;
}
