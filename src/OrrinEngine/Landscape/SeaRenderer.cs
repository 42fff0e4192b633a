namespace OrrinEngine;

/// <summary>Draws the sea up to the horizon, with waves, reflections, shallows and foam along the shore.</summary>
/// <remarks>
/// Its material has _OceanWidth and _OceanHeight (1 / the metres that the map of depths covers), _WorldLightDir and the keywords SHORELINE_OFF and
/// REFLECTION_OFF. From the global _FogStart to _FogEnd, blue in the upper row of _DynamicTexture hides the ground below the water.
/// With the keyword MIRROR it reflects _ReflectionTex, which was drawn with the world-to-clip matrix _ReflectionMatrix.
/// </remarks>
public sealed class SeaRenderer : Renderer
{
    const int Rings = 30;
    const int Spokes = 64;
    const float FirstRing = 12;
    const float LastRing = 30_000;

    static readonly Mesh rings = MakeRings();

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    /// <param name="waves">Slopes in red and green, height in blue, foam in alpha; repeats.</param>
    /// <param name="mapSize">Metres along a side of the map of depths.</param>
    public void Show(Texture waves, float mapSize)
    {
        var material = new Material(shader) { Queue = RenderQueue.Geometry + 200, Texture = waves };
        material.SetFloat("_OceanWidth", 1 / mapSize);
        material.SetFloat("_OceanHeight", 1 / mapSize);
        material.SetVector("_WorldLightDir", -Lighting.SunDirection);
        SharedMaterial = material;
    }

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(rings, context.Material, Matrix4x4.Identity);

    protected internal override float DistanceFrom(Vector3 point) => MathF.Abs(point.Y);

    /// <summary>Rings around the eye, finer near it.</summary>
    static Mesh MakeRings()
    {
        var positions = new List<Vector3>();
        for (var ring = 0; ring <= Rings; ring++)
        {
            var radius = ring == 0 ? 0 : FirstRing * MathF.Pow(LastRing / FirstRing, (ring - 1) / (Rings - 1f));
            for (var spoke = 0; spoke <= Spokes; spoke++)
            {
                var (sin, cos) = MathF.SinCos(spoke * MathF.Tau / Spokes);
                positions.Add(new Vector3(sin, 0, cos) * radius);
            }
        }

        return new Mesh { Name = "Sea", Positions = [.. positions], Triangles = RingGrid.Triangles(Rings, Spokes) };
    }

    static readonly Shader shader = new("Sea", """
        layout(location = 0) in vec3 aPosition;
        out vec2 vPlace;
        out vec4 vHaze;
        out float vClear; // how well one sees into the water
        uniform sampler2D _DynamicTexture;
        uniform float _FogStart;
        uniform float _FogEnd;

        void main()
        {
            vec3 world = vec3(aPosition.x + uEye.x, 0, aPosition.z + uEye.z);
            gl_Position = uVP * vec4(world, 1);
            gl_Position.z = min(gl_Position.z, gl_Position.w * 0.999999); // it reaches the horizon for cameras that see less far
            vPlace = world.xz;
            vHaze = hazeOver(world);
            vClear = 1;
        #ifndef FOG_OFF
            float far = (distance(world, uEye) - _FogStart) / (_FogEnd - _FogStart);
            if (_FogEnd > _FogStart) vClear -= textureLod(_DynamicTexture, vec2(far, 0.75), 0).b;
        #endif
        }
        """, """
        in vec2 vPlace;
        in vec4 vHaze;
        in float vClear;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _Sea;
        uniform float _OceanWidth;
        uniform float _OceanHeight;
        uniform vec3 _WorldLightDir;

        #ifdef MIRROR
        uniform sampler2D _ReflectionTex;
        uniform mat4 _ReflectionMatrix;

        // The mirrored scene as light: the inverse of tone(). Waves smear it mostly up and down. Outside the picture the sky takes over.
        vec3 mirrored(vec3 sky, vec2 slope)
        {
            vec4 clip = _ReflectionMatrix * vec4(vPlace.x, 0, vPlace.y, 1);
            vec2 place = clip.xy / max(clip.w, 0.01);
            vec3 y = min(texture(_ReflectionTex, place * 0.5 + 0.5 + slope * vec2(0.035, 0.11)).rgb, 0.96);
            y *= y;
            vec3 a = 2.51 - 2.43 * y, b = 0.03 - 0.59 * y;
            return mix(sky, (sqrt(b * b + 0.56 * a * y) - b) / (1.68 * a), smoothstep(1.25, 1.0, max(abs(place.x), abs(place.y))));
        }
        #endif

        // The same waves turned and stretched three ways, so that no pattern shows.
        vec4 ripples(vec2 p) { return texture(_MainTex, mat2(0.0189, 0.0061, -0.0061, 0.0189) * p + vec2(0.030, 0.018) * uTime); }
        vec4 swell(vec2 p) { return texture(_MainTex, mat2(0.00352, -0.00291, 0.00291, 0.00352) * p - vec2(0.006, 0.010) * uTime); }
        vec4 wind(vec2 p) { return texture(_MainTex, mat2(0.00031, 0.00052, -0.00052, 0.00031) * p + 0.0006 * uTime); }

        void main()
        {
            vec2 ground = texture(_Sea, vPlace * vec2(_OceanWidth, _OceanHeight) + 0.5).rg;
            if (ground.r < 0.002) discard; // land, which may lie too low here when it is far away
            vec3 toEye = uEye - vec3(vPlace.x, 0, vPlace.y);
            float distance = length(toEye);
            toEye /= distance;

            vec4 small = ripples(vPlace), large = swell(vPlace), gusts = wind(vPlace);
            small.xyz = mix(vec3(0.5), small.xyz, 1 / (1 + distance * distance * 4e-7)); // from high up nothing may repeat
            large.xyz = mix(vec3(0.5), large.xyz, 1 / (1 + distance * distance * 1.5e-8));
            float far = smoothstep(700.0, 3000.0, distance); // where patches of wind have to replace the waves that are too small to see
            float patches = gusts.b + wind(vPlace.yx * 0.29).b - 1;
            float gust = 0.5 + gusts.b;
            vec2 slope = ((small.xy - 0.5) * 0.85 + (large.xy - 0.5) * (0.50 + 0.20 * far) + (gusts.xy - 0.5) * (0.16 + 0.12 * far)) * gust;
            float rough = 0.0020 + 0.020 * sqrt(min(distance / 5000, 1)) * gust; // slopes too small to see one by one
            vec3 normal = normalize(vec3(-slope.x, 1, -slope.y));

            float facing = dot(normal, toEye), grazing = 1 - max(facing, 0);
            float mirror = min(0.02 + 0.98 * pow(grazing, 5.0) / (1 + 7 * sqrt(rough)), 0.70);
            float up = abs(2 * facing * normal.y - toEye.y) + 0.05;
            vec3 sky = mix(uZenith.rgb * 1.1, vHaze.rgb, exp(-up * 4.4));
        #ifdef REFLECTION_OFF
            sky = uMiddleSky.rgb;
        #elif defined MIRROR
            sky = mirrored(sky, slope);
            mirror = min(mirror * 1.25 + 0.06, 0.75);
        #endif

            vec3 between = toEye - _WorldLightDir;
            vec2 off = between.xz / between.y + slope;
            float glitter = min(exp(-dot(off, off) / (2 * rough)) / (rough * 26), 9);

            float depth = ground.r, sunny = ground.g, shallow = exp(-depth * 9) * vClear;
        #ifdef SHORELINE_OFF
            shallow = 0;
        #endif
            vec3 body = mix(vec3(0.004, 0.036, 0.070), vec3(0.022, 0.240, 0.235), shallow);
            body = mix(body, vec3(0.32, 0.33, 0.22), shallow * shallow * shallow * 0.8);
            body *= (0.5 + 0.5 * sunny) * (0.85 + 0.9 * (small.b - 0.5) + (0.8 + 0.5 * far) * (large.b - 0.5) + 0.5 * gusts.b + 0.8 * far * patches);
            vec3 light = mix(body, sky, mirror) + uSunColor.rgb * glitter * (0.02 + 0.6 * mirror) * sunny;

            float surf = smoothstep(0.80, 1.0, shallow + 0.16 * sin(depth * 190 + uTime * 0.7 + large.b * 6) * shallow) * smoothstep(0.34, 0.70, small.a + 0.10);
            float crests = smoothstep(0.60, 0.80, large.b * 0.55 + gusts.b * 0.35 + small.b * 0.12) * smoothstep(0.56, 0.76, small.a);
            float caps = smoothstep(0.62, 0.85, large.a) * smoothstep(-0.1, 0.3, patches) * far * 0.5; // what is left of the crests from high up
            float foam = clamp(surf + crests * smoothstep(120.0, 700.0, distance) + caps, 0, 1) * 0.85;
            light = mix(light, vec3(0.90, 0.90, 0.88) * (0.35 + 0.65 * sunny), foam);
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), 1);
        }
        """);
}
