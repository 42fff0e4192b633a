/*
 * Draws one mesh of buildings twice with a single shader: part 0 lit, part 1 with the SHADOW
 * keyword as dark shapes on the ground. Show must hand over the mesh first and sets up a material
 * for each part; Draw is the same for both, since the vertex shader does the flattening. The mesh
 * has its zero at the middle of the runway, so the Transform has to put it in its place in the
 * world.
 */
namespace OrrinEngine;

/// <summary>Draws an airfield's buildings, and the same once more as their shadows, pressed flat onto the level ground.</summary>
sealed class AirfieldBuildingRenderer : Renderer
{
    /// <summary>Metres that a shadow may reach beyond the buildings.</summary>
    const float LongestShadow = 130;

    Mesh buildings = null!;

    /// <summary>
    /// Grown because the shader moves the shadows' corners out of the mesh's bounds. A 54 m mast
    /// fits while its shadow is at most 130 / 54 = 2.4 times its height.
    /// </summary>
    protected internal override Bounds LocalBounds => buildings.Exists() ? buildings.Bounds.Grown(LongestShadow) : Bounds.Empty;

    protected internal override int PartCount => 2;

    public void Show(Mesh buildings)
    {
        this.buildings = buildings;
        // Comes after the buildings at 10, whose depth hides what lies behind them, and after the
        // pavings at 150, which would otherwise cover the shadows.
        var shadows = new Material(shader) { Queue = RenderQueue.Geometry + 160, Blend = BlendMode.Darker, Depth = DepthMode.Test };
        shadows.SetKeyword("SHADOW", true);
        SetMaterial(0, new Material(shader) { Queue = RenderQueue.Geometry + 10 });
        SetMaterial(1, shadows);
    }

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(buildings, context.Material, Transform.LocalToWorld);

    protected internal override float DistanceFrom(Vector3 point)
    {
        // Compared in the mesh's own space, so the result is in metres only while the Transform
        // does not scale.
        var own = Vector3.Transform(point, Transform.WorldToLocal);
        return Vector3.Distance(own, buildings.Bounds.Nearest(own));
    }

    /// <summary>
    /// Height depends on girth in pixels: none below 0.3, full above 0.5. A mast of girth 0.4 thus
    /// sinks away as a pixel grows from 0.8 to 1.33 m. With the sun at 45 degrees, a shadow corner
    /// 10 m up moves 10 m away from it; max keeps corners below the ground from moving the other
    /// way.
    /// </summary>
    static readonly Shader shader = new("Airfield buildings", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aNormal;
        layout(location = 2) in vec2 aUv; // ribs, girth
        layout(location = 3) in vec4 aColor; // and how deep the ribs are
        uniform sampler2D _Sea;
        uniform float _Half;
        out vec3 vColor;
        out vec3 vRibColor;
        out float vRibs;

        void main()
        {
            vec3 ground = (uModel * vec4(aPosition.x, 0, aPosition.z, 1)).xyz;
            float height = aPosition.y * smoothstep(0.3, 0.5, aUv.y / (distance(ground, uEye) * uPixel));
            vec4 haze = hazeOver(ground);
        #ifdef SHADOW
            ground.xz -= uSun.xz / uSun.y * max(height, 0);
            gl_Position = uVP * vec4(mix(ground, uEye, 0.002), 1);
            vColor = tone(mix(vec3(0.045, 0.056, 0.075), haze.rgb, haze.a));
        #else
            gl_Position = uVP * vec4(ground + vec3(0, height, 0), 1);
            vec3 normal = mat3(uModel) * aNormal;
            float sunny = textureLod(_Sea, ground.xz / (2 * _Half) + 0.5, 0).g;
            vec3 around = mix(vec3(0.62, 0.56, 0.46), vec3(0.42, 0.54, 0.78), normal.y * 0.5 + 0.5) * mix(0.7, 1.0, clamp(height / 8, 0, 1));
            vec3 light = pow(aColor.rgb, vec3(2.2)) * 0.7 * (uSunColor.rgb * (max(dot(normal, uSun), 0) * sunny) + around);
            vColor = tone(mix(light, haze.rgb, haze.a));
            vRibColor = tone(mix(light * (1 - aColor.a), haze.rgb, haze.a));
            vRibs = aUv.x;
        #endif
        }
        """, """
        in vec3 vColor;
        in vec3 vRibColor;
        in float vRibs;
        out vec4 color;

        void main()
        {
        #ifdef SHADOW
            color = vec4(vColor, 1);
        #else
            float pixel = max(fwidth(vRibs), 1e-4);
            float rib = clamp((0.25 - abs(fract(vRibs) - 0.5)) / pixel + 0.5, 0, 1);
            color = vec4(mix(vColor, vRibColor, mix(rib, 0.5, clamp(pixel * 4 - 1, 0, 1))), 1); // far ribs become their average
        #endif
        }
        """);
}
