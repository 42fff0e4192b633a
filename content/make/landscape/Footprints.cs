namespace LandscapeMaker;

/// <summary>Where houses stand on the ground's picture, and where their shadows fall: what one sees of them from far away.</summary>
sealed class Footprints
{
    static readonly Vector3 tiles = new(0.36f, 0.13f, 0.07f);
    static readonly Vector3 flatRoof = new(0.22f, 0.22f, 0.23f);

    readonly int side;
    readonly float step;
    readonly float half;
    readonly Vector4[] roofs;
    readonly float[] shadows;

    public Footprints(LandscapeSettings settings, House[] houses)
    {
        side = settings.GroundPixels;
        half = settings.Cells * settings.CellSize / 2;
        step = 2 * half / side;
        roofs = new Vector4[side * side];
        shadows = new float[side * side];
        foreach (var house in houses) Add(house, settings.SunDirection);
    }

    /// <summary>Colour of the roof over a pixel, and in w how much of it is covered.</summary>
    public Vector4 RoofAt(int x, int y) => roofs[y * side + x];

    /// <summary>How much of the sun a pixel loses to the houses.</summary>
    public float ShadowAt(int x, int y) => shadows[y * side + x];

    void Add(in House house, Vector3 sun)
    {
        var shadow = -new Vector2(sun.X, sun.Z) / sun.Y * house.Size.Y;
        var reach = MathF.Max(house.Size.X, house.Size.Z) + shadow.Length();
        var middle = new Vector2(house.Position.X, house.Position.Z);
        var (low, high) = ((middle - new Vector2(reach - half)) / step, (middle + new Vector2(reach + half)) / step);
        for (var y = Math.Max((int)low.Y, 0); y < Math.Min(high.Y, side); y++)
            for (var x = Math.Max((int)low.X, 0); x < Math.Min(high.X, side); x++)
            {
                var place = (new Vector2(x, y) + new Vector2(0.5f)) * step - new Vector2(half) - middle;
                var o = y * side + x;
                var roof = Cover(house, place);
                if (roof > roofs[o].W) roofs[o] = new Vector4(house.HasFlatRoof ? flatRoof : tiles, roof);
                for (var i = 0; i <= 6; i++) shadows[o] = MathF.Max(shadows[o], Cover(house, place - shadow * (i / 6f)));
            }
    }

    /// <summary>How much of a pixel lies below the house, seen from its middle.</summary>
    float Cover(in House house, Vector2 place)
    {
        var own = Vector2.Transform(place, Matrix3x2.CreateRotation(float.DegreesToRadians(house.Yaw)));
        var inside = (new Vector2(house.Size.X, house.Size.Z) / 2 - Vector2.Abs(own)) / step + new Vector2(0.5f);
        return Math.Clamp(inside.X, 0, 1) * Math.Clamp(inside.Y, 0, 1);
    }
}
