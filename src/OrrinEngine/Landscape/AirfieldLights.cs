/*
 * Builds a list of lamps once in Show and draws them all as instances of one small square.
 * AtOneEnd describes the lamps of one half of the runway, and Show uses it for both ends with the
 * direction reversed. Places are world coordinates and Draw passes no transform, so moving the
 * object does not move the lamps. The shader turns each square to the camera and shapes its glow.
 */
namespace OrrinEngine;

/// <summary>Draws the lamps that lead to a runway and line it. No lamp shrinks below a few pixels, so a pilot finds the runway from afar.</summary>
sealed class AirfieldLights : Renderer
{
    static readonly Vector3 white = new(1, 0.93f, 0.72f), green = new(0.25f, 1, 0.45f), red = new(1, 0.2f, 0.12f);

    static readonly Mesh card = new()
    {
        Name = "Lamp",
        Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    readonly Instances<Lamp> lamps = new();
    Bounds bounds = Bounds.Empty;

    protected internal override Bounds LocalBounds => bounds;

    public void Show(Airfield field, HeightMap land)
    {
        var all = new List<Lamp>();
        foreach (var end in (int[])[-1, 1])
            foreach (var (beyond, left, color) in AtOneEnd(field))
            {
                var place = field.ToWorld(end * (field.RunwayLength / 2 + beyond), left);
                // The approach lamps stand up to 210 m outside the runway, so their height comes
                // from the land and not from the airfield.
                place.Y = land.HeightAt(place.X, place.Z) + 0.6f;
                all.Add(new Lamp(place, color));
                bounds.Add(place);
            }

        lamps.Set([.. all]);
        SharedMaterial = new Material(shader) { Queue = RenderQueue.Geometry + 170, Blend = BlendMode.Alpha, Depth = DepthMode.Test, Cull = CullMode.None };
    }

    protected internal override void Draw(in DrawContext context, int part) => context.DrawInstanced(card, context.Material, lamps);

    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    /// <summary>Metres beyond the end of the runway and to its left.</summary>
    static IEnumerable<(float Beyond, float Left, Vector3 Color)> AtOneEnd(Airfield field)
    {
        var edge = field.RunwayWidth / 2 + 1;
        // Stops at the middle, as the other end adds the rest. With 2000 m this gives 20 pairs
        // from 975 to 25 m off the middle, and the two innermost pairs are again 50 m apart.
        for (var beyond = -25f; beyond > -field.RunwayLength / 2; beyond -= 50)
        {
            yield return (beyond, -edge, white);
            yield return (beyond, edge, white);
        }

        // Thirteen lamps across the whole width, from edge to edge.
        for (var i = -6; i <= 6; i++) yield return (2, edge * i / 6, green);

        for (var beyond = 30f; beyond <= AirfieldLayout.Approach; beyond += 30)
        {
            // Steps of 30 are exact in a float, so comparing with 60 and 150 works. A crossbar has
            // 13 lamps out to 18 m on each side, other rows 3; at 60 m the outer ten are red.
            var aside = beyond is 60 or 150 ? 6 : 1; // two crossbars show the horizon
            for (var i = -aside; i <= aside; i++) yield return (beyond, i * 3, beyond == 60 && Math.Abs(i) > 1 ? red : white);
        }
    }

    /// <summary>
    /// Place and Color feed the shader's inputs 8 and 9, so the order of the fields has to match.
    /// </summary>
    readonly record struct Lamp(Vector3 Place, Vector3 Color);

    /// <summary>
    /// The radius is 0.35 m plus two pixels at the lamp's distance. Moving a corner 3% towards the
    /// eye leaves it at the same point of the picture but wins the depth test: 30 m at a distance
    /// of 1000. Lamps are at full strength up to 500 m and gone at 4000 m; the glow falls to zero
    /// at the circle inside the square, so its corners stay invisible.
    /// </summary>
    static readonly Shader shader = new("Airfield lights", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 8) in vec3 aPlace;
        layout(location = 9) in vec3 aColor;
        out vec2 vCorner;
        out vec4 vColor;

        void main()
        {
            float far = distance(aPlace, uEye), radius = 0.35 + 2 * far * uPixel;
            vec3 corner = transpose(mat3(uView)) * aPosition * radius;
            gl_Position = uVP * vec4(mix(aPlace + corner, uEye, 0.03), 1); // its glow is not cut by the ground
            vCorner = aPosition.xy;
            vColor = vec4(aColor, (1 - hazeShare(aPlace)) * (1 - smoothstep(500.0, 4000.0, far)));
        }
        """, """
        in vec2 vCorner;
        in vec4 vColor;
        out vec4 color;

        void main()
        {
            float glow = max(1 - dot(vCorner, vCorner), 0);
            glow *= glow;
            color = vec4(vColor.rgb + 0.3 * glow * glow, vColor.a * glow);
        }
        """);
}
