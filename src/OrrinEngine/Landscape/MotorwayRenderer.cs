namespace OrrinEngine;

/// <summary>Draws the landscape's motorways with their lanes and the traffic on them. Where there is water below, they are bridges.</summary>
public sealed class MotorwayRenderer : Renderer
{
    /// <summary>Metres above the sea, at least.</summary>
    const float BridgeHeight = 6;

    /// <summary>Height of the ground, in metres, above which no road is drawn. In hills only the ground's texture shows it.</summary>
    const float HighestGround = 26;

    /// <summary>Metres; the road follows the ground, and the haze the road.</summary>
    const float PieceLength = 70;

    Mesh roads = null!;

    protected internal override Bounds LocalBounds => roads.Exists() ? roads.Bounds : Bounds.Empty;

    protected internal override void OnCreated()
    {
        if (Landscape.Current.OrNull() is not { } landscape) return;
        roads = Lay(landscape.Settings.Motorways, landscape.Shape.Land);
        SharedMaterial = new Material(shader)
        {
            Queue = RenderQueue.Geometry + 210, // over land and sea
            Blend = BlendMode.Alpha,
            Depth = DepthMode.Test,
            Cull = CullMode.None,
        };
    }

    protected internal override void Draw(in DrawContext context, int part) => context.Draw(roads, context.Material, Matrix4x4.Identity);

    /// <summary>Always infinite, because the terrain below sets the camera's near plane.</summary>
    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    static Mesh Lay(Motorway[] motorways, HeightMap land)
    {
        var positions = new List<Vector3>();
        var sizes = new List<Vector3>();
        var places = new List<Vector2>();
        var triangles = new List<int>();
        foreach (var motorway in motorways)
        {
            var along = 0f;
            var last = motorway.Points[0];
            var wasHigh = true;
            foreach (var (place, way) in motorway.Walk(PieceLength))
            {
                along += Vector2.Distance(place, last);
                last = place;
                var ground = land.HeightAt(place.X, place.Y);
                if (!wasHigh && ground < HighestGround) triangles.AddRange([positions.Count - 2, positions.Count - 1, positions.Count, positions.Count, positions.Count - 1, positions.Count + 1]);
                wasHigh = ground >= HighestGround;
                foreach (var aside in (float[])[-motorway.HalfWidth, motorway.HalfWidth])
                {
                    var edge = place + new Vector2(way.Y, -way.X) * aside;
                    positions.Add(new Vector3(edge.X, MathF.Max(ground, BridgeHeight) + 0.5f, edge.Y));
                    sizes.Add(new Vector3(motorway.HalfWidth, 0, 0));
                    places.Add(new Vector2(along, aside));
                }
            }
        }

        return new Mesh { Name = "Motorways", Positions = [.. positions], Normals = [.. sizes], Uvs = [.. places], Triangles = [.. triangles] };
    }

    static readonly Shader shader = new("Motorways", """
        layout(location = 0) in vec3 aPosition;
        layout(location = 1) in vec3 aSize;
        layout(location = 2) in vec2 aUv;
        uniform sampler2D _Sea;
        uniform float _Half;
        out vec2 vPlace; // metres along the road, and to the right of its middle
        flat out float vHalf;
        out vec3 vLight;
        out vec4 vHaze;

        void main()
        {
            gl_Position = uVP * vec4(mix(aPosition, uEye, 0.002), 1); // the same place in the picture, but a little before the land
            vPlace = aUv;
            vHalf = aSize.x;
            float sunny = textureLod(_Sea, aPosition.xz / (2 * _Half) + 0.5, 0).g;
            vLight = uSunColor.rgb * uSun.y * sunny * 1.15 + vec3(0.34, 0.43, 0.62);
            vHaze = hazeOver(aPosition);
        }
        """, """
        in vec2 vPlace;
        flat in float vHalf;
        in vec3 vLight;
        in vec4 vHaze;
        out vec4 color;

        const float LANE = 3.7, MEDIAN = 2.2, GAP = 34;

        // How much of a pixel lies in a rectangle around a middle.
        float box(vec2 place, vec2 reach, vec2 pixel)
        {
            vec2 inside = clamp((reach - abs(place)) / pixel + 0.5, 0, 1) * min(2 * reach / pixel, 1);
            return inside.x * inside.y;
        }

        void main()
        {
            vec2 pixel = max(fwidth(vPlace), 0.02);
            float side = abs(vPlace.y), lane = (side - MEDIAN) / LANE, number = floor(lane);
            float lanes = floor((vHalf - MEDIAN - 2) / LANE), inLanes = step(0, lane) * step(lane, lanes);

            vec3 albedo = vec3(0.125, 0.125, 0.13) * (0.9 + 0.2 * random(floor(vPlace / vec2(25, LANE)), 0));
            float dashes = clamp((0.1 - abs(fract(lane + 0.5) - 0.5) * LANE) / pixel.y + 0.5, 0, 1) * min(0.2 / pixel.y, 1) * step(0.6, fract(vPlace.x / 12));
            albedo = mix(albedo, vec3(0.55), dashes * inLanes * step(0.5, lane) * step(lane, lanes - 0.5));
            albedo = mix(albedo, vec3(0.40, 0.37, 0.31), clamp((MEDIAN - 0.8 - side) / pixel.y + 0.5, 0, 1) * min(2.8 / pixel.y, 1));

            // the inner lanes are the fast ones; everybody drives on the right
            float way = vPlace.y > 0 ? 1 : -1, speed = 34 - 4 * number;
            float place = vPlace.x * way - speed * uTime + 900 * random(vec2(number, way), 0);
            vec2 car = vec2(floor(place / GAP), number + 9 * way);
            float kind = random(car, 0), length = kind > 0.92 ? 6.5 : 2.4;
            vec2 at = vec2((fract(place / GAP) - 0.5) * GAP, (fract(lane) - 0.5) * LANE);
            vec3 paint = kind < 0.70 ? vec3(0.62, 0.63, 0.64) : kind < 0.78 ? vec3(0.40, 0.04, 0.03) : kind < 0.86 ? vec3(0.05, 0.12, 0.30) : vec3(0.70, 0.55, 0.20);
            albedo = mix(albedo, paint, box(at, vec2(length, 0.95), pixel) * step(0.42, kind) * inLanes);
            color = vec4(tone(mix(albedo * vLight, vHaze.rgb, vHaze.a)), clamp((vHalf - side) / pixel.y + 0.5, 0, 1));
        }
        """);
}
