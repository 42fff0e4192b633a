/*
 * Lays flat strips over the levelled ground and leaves all markings to the fragment shader, which
 * computes them in metres from each paving's middle. Show builds one mesh for taxiways and aprons
 * and one for the runway, along with two materials that differ in the RUNWAY keyword and the
 * runway's numbers. Lay stores the size and kind of a paving in its normals and the place within
 * it in its UVs. Positions are already in the world, so Draw uses the identity matrix.
 */
namespace OrrinEngine;

/// <summary>Draws an airfield's runway, taxiways and apron with their markings, sharp down to the wheels of a landing plane.</summary>
public sealed class AirfieldRenderer : Renderer
{
    /// <summary>Metres that are covered around each paving, for its border to be soft from afar.</summary>
    const float Margin = 6;

    /// <summary>Longer pavings are drawn in pieces, for the haze to follow their length.</summary>
    const float LongestPiece = 90;

    Mesh ways = null!;
    Mesh runway = null!;
    Material runwayMaterial = null!;
    Bounds bounds = Bounds.Empty;

    protected internal override Bounds LocalBounds => bounds;

    /// <param name="closeUp">The texture of soil and grass, for the grain of the asphalt.</param>
    public void Show(Airfield field, Texture closeUp)
    {
        ways = Lay(field, AirfieldLayout.Pavings(field));
        runway = Lay(field, [field.Runway]);
        // Covers both meshes, since one Draw call shows them together.
        bounds = ways.Bounds;
        bounds.Add(runway.Bounds);

        SharedMaterial = new Material(shader)
        {
            Queue = RenderQueue.Geometry + 150, // over the land
            Blend = BlendMode.Alpha,
            Depth = DepthMode.Test,
            Cull = CullMode.None,
            Texture = closeUp,
        };
        // Copied once the common settings are made; the keyword and numbers then go to the copy
        // alone, and the taxiways stay free of runway markings.
        runwayMaterial = SharedMaterial.Copy();
        runwayMaterial.SetKeyword("RUNWAY", true);
        // The first number is for planes that land along the heading, at the end where the place
        // along the runway is negative; the second is for the opposite end. A heading of 90 gives
        // 9 and 27.
        runwayMaterial.SetVector("_Numbers", new Vector2(NumberOf(field.Heading), NumberOf(field.Heading + 180)));
    }

    protected internal override void Draw(in DrawContext context, int part)
    {
        // Drawn before the runway, because the connecting taxiways begin at its centre line and
        // their inner part must be covered.
        context.Draw(ways, context.Material, Matrix4x4.Identity);
        context.Draw(runway, runwayMaterial, Matrix4x4.Identity);
    }

    /// <summary>Always infinite, because the terrain below sets the camera's near plane.</summary>
    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    /// <summary>
    /// Makes a strip of quads for each paving, in the order given, so that later pavings lie on
    /// top. Pavings share no corners, as each corner carries the data of its own paving.
    /// </summary>
    static Mesh Lay(Airfield field, IEnumerable<Paving> pavings)
    {
        var corners = new List<(Paving Paving, Vector2 Place)>();
        var triangles = new List<int>();
        foreach (var paving in pavings)
        {
            // The shader's soft border reaches half a pixel beyond the true edge; without the
            // margin it would be cut off. Six metres are enough until a pixel covers 12 m.
            var reach = paving.Reach + new Vector2(Margin);
            // A runway of 2000 m gives 2012 / 90, rounded up to 23 pieces of about 87 m. Haze and
            // light are computed at corners only, so longer pieces would blend them too coarsely.
            var pieces = (int)MathF.Ceiling(2 * reach.X / LongestPiece);
            for (var i = 0; i <= pieces; i++)
            {
                var (first, along) = (corners.Count, float.Lerp(-reach.X, reach.X, i / (float)pieces));
                // Refers to the pair of corners that the next round adds, so the last round must
                // not add triangles.
                if (i < pieces) triangles.AddRange([first, first + 1, first + 2, first + 2, first + 1, first + 3]);
                corners.AddRange([(paving, new Vector2(along, -reach.Y)), (paving, new Vector2(along, reach.Y))]);
            }
        }

        // The normals hold no directions: x and y are half the length and width without the
        // margin, and z is 1 for an apron. They are equal at all corners of a paving, which lets
        // the shader pass them on flat.
        return new Mesh
        {
            Name = "Paving",
            Positions = [.. corners.Select(corner => corner.Paving.Middle + corner.Place).Select(place => field.ToWorld(place.X, place.Y))],
            Normals = [.. corners.Select(corner => new Vector3(corner.Paving.Reach, corner.Paving.IsApron ? 1 : 0))],
            Uvs = [.. corners.Select(corner => corner.Place)],
            Triangles = [.. triangles],
        };
    }

    /// <summary>Runways are called by a tenth of the heading in which one lands there.</summary>
    static int NumberOf(float heading)
    {
        // Repeat brings heading + 180 back below 360. Halves round to the even number, so 45 gives
        // 4 and its opposite, 225, gives 22, still 18 apart.
        var number = (int)MathF.Round(Mathx.Repeat(heading, 360) / 10);
        // North is called 36, not 0: headings of 4 and 358 both end up there.
        return number == 0 ? 36 : number;
    }

    /// <summary>
    /// Shapes are measured in pixels, so edges stay smooth, and lines thinner than a pixel grow
    /// faint instead of flickering. On the runway, landing is the distance from the nearer end and
    /// the offset to the pilot's left: with 2000 m, the place (900, 10) becomes (100, -10) and
    /// takes the second number. A digit's strokes are bits, so 1 is 36 = 32 + 4, the two on the
    /// right; a number below 10 gets a leading zero. On a long taxiway the yellow line stops 9 m
    /// before the end, where it meets the middle of the outermost connecting one.
    /// </summary>
    static readonly Shader shader = new("Airfield", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aPaving;
        layout(location = 2) in vec2 aUv;
        uniform sampler2D _Sea;
        uniform float _Half;
        out vec2 vPlace;       // metres from the paving's middle: along the runway and to its left
        flat out vec3 vPaving; // half its length and width; 1 for an apron
        out vec3 vLight;
        out vec4 vHaze;

        void main()
        {
            gl_Position = uVP * vec4(mix(aPosition, uEye, 0.002), 1); // the same place in the picture, but a little before the land
            vPlace = aUv;
            vPaving = aPaving;
            float sunny = textureLod(_Sea, aPosition.xz / (2 * _Half) + 0.5, 0).g;
            vLight = uSunColor.rgb * uSun.y * sunny * 1.15 + vec3(0.34, 0.43, 0.62);
            vHaze = hazeOver(aPosition);
        }
        """, """
        in vec2 vPlace;
        flat in vec3 vPaving;
        in vec3 vLight;
        in vec4 vHaze;
        out vec4 color;
        uniform sampler2D _MainTex;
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
            float reach = vPaving.y, side = abs(p.y);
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
            float grain = texture(_MainTex, vPlace / 9).r, wear = texture(_MainTex, vPlace.yx / vec2(31, 210)).r;
            vec3 albedo = mix(vec3(0.125, 0.125, 0.130), vec3(0.235, 0.225, 0.205), vPaving.z) * (0.55 + 0.5 * grain + 0.4 * wear);
            vec2 slab = mix(vec2(25, 13.5), vec2(7.5), vPaving.z);
            albedo *= 1 - 0.35 * max(stripes(vPlace.x, slab.x, 0.2 / slab.x, pixel.x), stripes(vPlace.y, slab.y, 0.2 / slab.y, pixel.y));

        #ifdef RUNWAY
            vec2 landing = vec2(vPaving.x - abs(vPlace.x), vPlace.x > 0 ? -vPlace.y : vPlace.y);
            float rubber = smoothstep(60.0, 300.0, landing.x) * smoothstep(750.0, 380.0, landing.x) * exp(-pow(abs(abs(landing.y) - 4.5) / 3.5, 2.0));
            albedo *= 1 - 0.55 * rubber * (0.5 + wear);
            float ink = markings(landing, int(vPlace.x > 0 ? _Numbers.y : _Numbers.x));
            albedo = mix(albedo, vec3(0.60, 0.60, 0.57), ink * (0.55 + 0.6 * grain) * (1 - 0.5 * rubber));
        #else
            float line = box(vPlace, vPaving.x > vPaving.y ? vec2(vPaving.x - 9, 0.25) : vec2(0.25, vPaving.y));
            albedo = mix(albedo, vec3(0.52, 0.36, 0.05), line);
        #endif
            color = vec4(tone(mix(albedo * vLight, vHaze.rgb, vHaze.a)), box(vPlace, vPaving.xy));
        }
        """);
}
