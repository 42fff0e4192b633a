namespace OrrinEngine;

/// <summary>Collects sprites that face the camera and draws them at once, sorted from back to front.</summary>
/// <param name="room">The number of sprites that it can hold without growing.</param>
public sealed class SpriteBatch(int room = 256)
{
    /// <summary>Sprites begin to fade at this much of their own size before the eye.</summary>
    const float FadeShare = 0.8f;

    const float Nearest = 0.5f;

    readonly VertexMesh<SpriteVertex> mesh = new() { Name = "Sprites" };
    SpriteVertex[] vertices = new SpriteVertex[room * 4];
    float[] farness = new float[room];
    int[] order = new int[room];
    int[] indices = new int[room * 6];

    Matrix4x4 viewProjection;
    Vector3 spread; // what a metre is in clip space along x, y and w
    Vector3 sun;
    float near; // metres to the near plane

    /// <summary>Fades out sprites that come close to the camera, before they fill the picture.</summary>
    public bool FadesNear { get; init; }

    public int Count { get; private set; }

    public Vector3 Eye { get; private set; }

    public Vector3 Forward { get; private set; }

    /// <summary>The camera's right axis.</summary>
    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    /// <summary>Empties the batch for the next picture.</summary>
    public void Begin(in DrawContext context)
    {
        Count = 0;
        Eye = context.Eye;
        var m = viewProjection = context.ViewProjection;
        var x = new Vector3(m.M11, m.M21, m.M31);
        var y = new Vector3(m.M12, m.M22, m.M32);
        var z = new Vector3(m.M13, m.M23, m.M33);
        Right = Vector3.Normalize(x);
        Up = Vector3.Normalize(y);
        Forward = Vector3.Normalize(z);
        spread = new Vector3(x.Length(), y.Length(), new Vector3(m.M14, m.M24, m.M34).Length());
        sun = Lighting.SunDirection;
        var nearPlane = Plane.Normalize(new Plane(m.M13 + m.M14, m.M23 + m.M24, m.M33 + m.M34, m.M43 + m.M44));
        near = MathF.Max(-Plane.DotCoordinate(nearPlane, Eye), 0.01f);
    }

    /// <summary>Adds a round sprite.</summary>
    /// <param name="size">Half the sprite's width.</param>
    /// <param name="turn">The sprite's rotation in the picture, in radians.</param>
    public void Add(Vector3 place, float size, float turn, in SpriteLook look)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Add(place, Right * (cos * size) + Up * (sin * size), Up * (cos * size) - Right * (sin * size), look);
    }

    /// <summary>Adds a sprite. The vectors reach from its centre to its right and upper edge.</summary>
    public void Add(Vector3 place, Vector3 right, Vector3 up, in SpriteLook look)
    {
        var size = MathF.Max(right.Length(), up.Length());
        var distance = Vector3.Dot(place - Eye, Forward);
        var fade = FadesNear ? Math.Clamp((distance - Nearest) / (size * FadeShare), 0, 1) : 1;
        if (fade == 0 || look.Color.A <= 0.002f || !MaySee(place, size)) return;

        var toEye = Vector3.Normalize(Eye - place);
        var light = new Vector3(Vector3.Dot(sun, Vector3.Normalize(right)), Vector3.Dot(sun, Vector3.Normalize(up)), Vector3.Dot(sun, toEye));
        var color = look.Color.WithAlpha(look.Color.A * fade);
        if (FadesNear) Bulge(ref place, ref right, ref up, size, look.Light);
        var (burn, area) = (new Vector2(look.Heat, look.Light), look.Area);
        var corners = Room(distance);
        corners[0] = new SpriteVertex(place - right - up, area.Min, light, color, burn);
        corners[1] = new SpriteVertex(place - right + up, new Vector2(area.Min.X, area.Max.Y), light, color, burn);
        corners[2] = new SpriteVertex(place + right + up, area.Max, light, color, burn);
        corners[3] = new SpriteVertex(place + right - up, new Vector2(area.Max.X, area.Min.Y), light, color, burn);
    }

    /// <summary>Adds a segment of a trail. Segments that share a point join without a gap.</summary>
    public void AddRibbon(in RibbonPoint from, in RibbonPoint to, in SpriteLook look)
    {
        var middle = (from.Position + to.Position) / 2;
        var distance = Vector3.Dot(middle - Eye, Forward);
        var reach = Vector3.Distance(from.Position, to.Position) / 2 + MathF.Max(from.Width, to.Width);
        if (distance < -reach || from.Color.A + to.Color.A <= 0.002f || !MaySee(middle, reach)) return;

        var toEye = Vector3.Normalize(Eye - middle);
        var corners = Room(distance);
        PutEnd(corners, 0, from, look, toEye);
        PutEnd(corners[2..], 1, to, look, toEye);
    }

    /// <summary>Sorts and draws all sprites.</summary>
    /// <param name="own">Values that override the material's.</param>
    public void Draw(in DrawContext context, Material material, ShaderValues? own = null)
    {
        if (Count == 0) return;
        Array.Sort(farness, order, 0, Count);
        for (var i = 0; i < Count; i++)
        {
            var (first, place) = (order[i] * 4, i * 6);
            indices[place] = first;
            indices[place + 1] = first + 1;
            indices[place + 2] = first + 2;
            indices[place + 3] = first + 2;
            indices[place + 4] = first + 3;
            indices[place + 5] = first;
        }

        mesh.Take(vertices, Count * 4, indices, Count * 6);
        context.Draw(mesh, material, Matrix4x4.Identity, own: own);
    }

    /// <summary>Draws one sprite without any size.</summary>
    internal void Rehearse(in DrawContext context, Material material, ShaderValues? own)
    {
        Begin(context);
        Room(distance: 0).Clear();
        Draw(context, material, own);
    }

    /// <summary>
    /// Moves a sprite towards the eye by about its radius, and scales it so that it looks the same. Otherwise it would end in a straight line where
    /// it touches the ground.
    /// </summary>
    void Bulge(ref Vector3 place, ref Vector3 right, ref Vector3 up, float size, float light)
    {
        var way = Eye - place;
        var distance = way.Length();
        var share = MathF.Min(size * (0.35f + 0.45f * light), distance / 2) / distance;
        place += way * share;
        right *= 1 - share;
        up *= 1 - share;
    }

    bool MaySee(Vector3 place, float reach)
    {
        var clip = Vector4.Transform(place, viewProjection);
        var room = clip.W + reach * spread.Z;
        return room > 0 && MathF.Abs(clip.X) < room + reach * spread.X && MathF.Abs(clip.Y) < room + reach * spread.Y;
    }

    void PutEnd(Span<SpriteVertex> corners, int end, in RibbonPoint point, in SpriteLook look, Vector3 toEye)
    {
        var side = Mathx.Normalize(Vector3.Cross(point.Along, point.Position - Eye));
        var light = new Vector3(0, Vector3.Dot(sun, side), Vector3.Dot(sun, toEye));
        var color = look.Color * point.Color;
        if (FadesNear) color.A *= Mathx.InverseLerp(near, near * 1.8f, Vector3.Dot(point.Position - Eye, Forward)); // or the near plane would cut it off
        var burn = new Vector2(look.Heat, look.Light);
        var along = look.Area.Min.X + look.Area.Width * point.Run;
        corners[end] = new SpriteVertex(point.Position - side * point.Width, new Vector2(along, look.Area.Min.Y), light, color, burn);
        corners[1 - end] = new SpriteVertex(point.Position + side * point.Width, new Vector2(along, look.Area.Max.Y), light, color, burn);
    }

    Span<SpriteVertex> Room(float distance)
    {
        if (Count == order.Length)
        {
            Array.Resize(ref vertices, Count * 8);
            Array.Resize(ref farness, Count * 2);
            Array.Resize(ref order, Count * 2);
            Array.Resize(ref indices, Count * 12);
        }

        (farness[Count], order[Count]) = (-distance, Count);
        return vertices.AsSpan(Count++ * 4, 4);
    }
}
