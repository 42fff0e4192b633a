namespace OrrinEngine;

/// <summary>Draws an airfield's runway, taxiways and apron with their markings, sharp down to the wheels of a landing plane.</summary>
public sealed class AirfieldRenderer : Renderer
{
    /// <summary>Metres that are covered beyond the runway's ends and to its right; to its left lies the apron.</summary>
    const float Margin = 10, LeftReach = 180;

    const int Pieces = 24; // along the runway, for the haze to follow its length

    readonly Mesh ground = new() { Name = "Airfield" };

    protected internal override Bounds LocalBounds => ground.Bounds;

    /// <param name="closeUp">The texture of soil and grass, for the grain of the asphalt.</param>
    public void Show(Airfield field, Texture closeUp)
    {
        var (reach, right) = (field.RunwayLength / 2 + Margin, -field.RunwayWidth / 2 - Margin);
        var places = new List<Vector2>();
        var triangles = new List<int>();
        for (var i = 0; i <= Pieces; i++)
        {
            var along = float.Lerp(-reach, reach, i / (float)Pieces);
            if (i < Pieces) triangles.AddRange([2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 2, 2 * i + 1, 2 * i + 3]);
            places.AddRange([new Vector2(along, right), new Vector2(along, LeftReach)]);
        }

        ground.Positions = [.. places.Select(place => field.ToWorld(place.X, place.Y))];
        ground.Uvs = [.. places];
        ground.Triangles = [.. triangles];

        var material = new Material(shader)
        {
            Queue = RenderQueue.Geometry + 150, // over the land
            Blend = BlendMode.Alpha,
            Depth = DepthMode.Test,
            Cull = CullMode.None,
            Texture = closeUp,
        };
        material.SetVector("_Runway", new Vector2(field.RunwayLength, field.RunwayWidth) / 2);
        material.SetVector("_Numbers", new Vector2(NumberOf(field.Heading), NumberOf(field.Heading + 180)));
        SharedMaterial = material;
    }

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(ground, context.Material, Matrix4x4.Identity);

    /// <summary>The land below it tells how near it is.</summary>
    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    /// <summary>Runways are called by a tenth of the heading in which one lands there.</summary>
    static int NumberOf(float heading)
    {
        var number = (int)MathF.Round(Mathx.Repeat(heading, 360) / 10);
        return number == 0 ? 36 : number;
    }

    static readonly Shader shader = new("Airfield", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 2) in vec2 aUv;
        uniform float _Half;
        out vec2 vPlace; // metres along the runway and to its left
        out vec2 vMap;
        out vec4 vHaze;

        void main()
        {
            gl_Position = uVP * vec4(mix(aPosition, uEye, 0.002), 1); // the same place in the picture, but a little before the land
            vPlace = aUv;
            vMap = aPosition.xz / (2 * _Half) + 0.5;
            vHaze = hazeOver(aPosition);
        }
        """, """
        in vec2 vPlace;
        in vec2 vMap;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
        uniform sampler2D _Sea;
        uniform vec2 _Runway; // half its length and width
        uniform vec2 _Numbers;

        vec2 pixel; // metres that a pixel covers along and across

        // How much of a pixel lies in a rectangle around a middle.
        float box(vec2 place, vec2 reach)
        {
            vec2 inside = clamp((reach - abs(place)) / pixel + 0.5, 0, 1) * min(2 * reach / pixel, 1);
            return inside.x * inside.y;
        }

        // Boxes in a row, each as wide as a share of the step; far away they become their average.
        float stripes(float place, float every, float share, float size)
        {
            float edge = abs(fract(place / every) - 0.5) * every;
            float sharp = clamp((share * every * 0.5 - edge) / size + 0.5, 0, 1);
            return mix(sharp, share, clamp(size / every * 2 - 0.5, 0, 1));
        }

        // A digit from seven strokes, 9 m high and 3 m wide.
        float digit(vec2 p, int number)
        {
            int strokes = int[10](119, 36, 93, 109, 46, 107, 123, 37, 127, 111)[number];
            float ink = 0;
            if ((strokes & 1) != 0) ink = max(ink, box(p - vec2(4, 0), vec2(0.5, 1.5)));
            if ((strokes & 2) != 0) ink = max(ink, box(p - vec2(2, 1), vec2(2.5, 0.5)));
            if ((strokes & 4) != 0) ink = max(ink, box(p - vec2(2, -1), vec2(2.5, 0.5)));
            if ((strokes & 8) != 0) ink = max(ink, box(p, vec2(0.5, 1.5)));
            if ((strokes & 16) != 0) ink = max(ink, box(p - vec2(-2, 1), vec2(2.5, 0.5)));
            if ((strokes & 32) != 0) ink = max(ink, box(p - vec2(-2, -1), vec2(2.5, 0.5)));
            if ((strokes & 64) != 0) ink = max(ink, box(p - vec2(-4, 0), vec2(0.5, 1.5)));
            return ink;
        }

        // What is painted on the runway, as seen by a plane that lands on this end: metres from the end and to the left.
        float markings(vec2 p, int number)
        {
            float reach = _Runway.y, side = abs(p.y);
            float ink = box(vec2(side - reach + 3, 0), vec2(0.5, 1));
            ink = max(ink, box(vec2(p.x - 25, side - 12.6), vec2(15, 9)) * stripes(side, 3.6, 0.5, pixel.y));
            ink = max(ink, max(digit(vec2(p.x - 56, p.y - 4) / 1.5, number / 10), digit(vec2(p.x - 56, p.y + 4) / 1.5, number % 10)));
            ink = max(ink, box(vec2(p.x - 330, side - 9), vec2(25, 4)));
            ink = max(ink, box(vec2(p.x - 180, side - 9), vec2(11, 4)) * stripes(side, 2.7, 0.6, pixel.y));
            return max(ink, box(vec2(0, p.y), vec2(1, 0.6)) * step(80, p.x) * stripes(p.x, 50, 0.6, pixel.x));
        }

        void main()
        {
            pixel = max(fwidth(vPlace), 0.01);
            float end = abs(vPlace.x), side = vPlace.x > 0 ? -vPlace.y : vPlace.y;
            float runway = box(vPlace, _Runway);
            float ways = max(box(vPlace - vec2(0, 95), vec2(_Runway.x - 2, 9)), box(vPlace - vec2(0, 135), vec2(557, 33)));
            for (int i = -3; i <= 3; i += 2) ways = max(ways, box(vPlace - vec2(i * (_Runway.x - 10) / 3, 50), vec2(9, 50)));

            float grain = texture(_MainTex, vPlace / 9).r, wear = texture(_MainTex, vPlace.yx / vec2(31, 210)).r;
            vec3 albedo = vec3(0.125, 0.125, 0.130) * (0.55 + 0.5 * grain + 0.4 * wear);
            vec2 slab = abs(fract(vPlace / vec2(25, 13.5)) - 0.5) * vec2(25, 13.5); // joints between the slabs
            albedo *= 1 - 0.35 * clamp(0.12 / max(pixel.x, pixel.y), 0, 1) * step(min(12.5 - slab.x, 6.75 - slab.y), 0.12);

            vec2 landing = vec2(_Runway.x - end, side);
            float rubber = runway * smoothstep(60.0, 300.0, landing.x) * smoothstep(750.0, 380.0, landing.x) * exp(-pow(abs(abs(side) - 4.5) / 3.5, 2.0));
            albedo *= 1 - 0.55 * rubber * (0.5 + wear);
            float ink = runway * markings(landing, int(vPlace.x > 0 ? _Numbers.y : _Numbers.x));
            albedo = mix(albedo, vec3(0.60, 0.60, 0.57), ink * (0.55 + 0.6 * grain) * (1 - 0.5 * rubber));
            float yellow = (1 - runway) * box(vec2(0, vPlace.y - 95), vec2(1, 0.25));
            albedo = mix(albedo, vec3(0.52, 0.36, 0.05), yellow);

            float sunny = texture(_Sea, vMap).g;
            vec3 light = albedo * (uSunColor.rgb * uSun.y * sunny * 1.15 + vec3(0.34, 0.43, 0.62));
            color = vec4(tone(mix(light, vHaze.rgb, vHaze.a)), max(runway, ways));
        }
        """);
}
