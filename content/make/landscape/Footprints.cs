namespace LandscapeMaker;

/// <summary>Where houses stand on the ground's picture, and where their shadows fall: what one sees of them from far away.</summary>
sealed class Footprints
{
    static readonly Vector3 tiles = new(0.36f, 0.13f, 0.07f);

    readonly int side;
    readonly Vector3 flatRoof;
    readonly float step;
    readonly float half;
    readonly Vector4[] roofs;
    readonly float[] shadows;

    /// <param name="flatRoof">The colour of flat roofs.</param>
    public Footprints(LandscapeSettings settings, House[] houses, Vector3 flatRoof)
    {
        this.flatRoof = flatRoof;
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
        var reach = new Vector2(MathF.Max(house.Size.X, house.Size.Z));
        var middle = new Vector2(house.Position.X, house.Position.Z);
        var low = (middle - reach + Vector2.Min(shadow, Vector2.Zero) + new Vector2(half)) / step;
        var high = (middle + reach + Vector2.Max(shadow, Vector2.Zero) + new Vector2(half)) / step;
        var samples = Math.Max(6, (int)(shadow.Length() / (0.4f * MathF.Min(house.Size.X, house.Size.Z)))); // without gaps between them
        for (var y = Math.Max((int)low.Y, 0); y < Math.Min(high.Y, side); y++)
            for (var x = Math.Max((int)low.X, 0); x < Math.Min(high.X, side); x++)
            {
                var place = (new Vector2(x, y) + new Vector2(0.5f)) * step - new Vector2(half) - middle;
                var o = y * side + x;
                var roof = Cover(house, place);
                if (roof > roofs[o].W) roofs[o] = new Vector4(house.HasFlatRoof ? flatRoof : tiles, roof);
                for (var i = 0; i <= samples && shadows[o] < 1; i++) shadows[o] = MathF.Max(shadows[o], Cover(house, place - shadow * (i / (float)samples)));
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
