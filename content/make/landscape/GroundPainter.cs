namespace LandscapeMaker;

/// <summary>Paints the ground as the sun lights it, so that no frame has to work that out.</summary>
sealed class GroundPainter(LandscapeSettings settings, HeightMap land, Light light, Site site, Footprints houses)
{
    /// <summary>Light of this strength is the brightest that the picture can hold.</summary>
    public const float Brightest = 1.6f;

    readonly int side = settings.GroundPixels;
    readonly float step = land.Half * 2 / settings.GroundPixels;
    readonly Vector3 sun = settings.SunDirection;
    readonly float[] tops = new float[settings.GroundPixels * settings.GroundPixels];

    /// <summary>The ground's own colours, and in alpha from -1 for rock to 1 for trees.</summary>
    public Picture Paint()
    {
        var picture = new Picture(side, side);
        picture.Fill((x, y) =>
        {
            var ground = CoverAt(Middle(x), Middle(y), out var height);
            var roof = houses.RoofAt(x, y);
            ground.Cover(roof.AsVector3(), roof.W);
            tops[y * side + x] = height + ground.Relief;
            return new Vector4(ground.Color, ground.Canopy - ground.Rock);
        });
        return picture;
    }

    /// <summary>Turns the painted colours into the square root of the light that they throw back.</summary>
    public void Shine(Picture picture, TreeShadows trees) => picture.Fill((x, y) =>
    {
        var ground = picture[x, y];
        var shade = trees.At(x, y) * float.Lerp(0.8f, 0.25f, MathF.Max(ground.W, 0)); // from afar, woods are seen as their sunlit crowns
        var lit = ground.AsVector3() * LightAt(x, y, shade) / Brightest;
        return new Vector4(Vector3.SquareRoot(Vector3.Clamp(lit, Vector3.Zero, Vector3.One)), ground.W);
    });

    /// <summary>Depth of the water in red, sunlight in green, and in blue where the town is.</summary>
    public Picture PaintSea()
    {
        var picture = new Picture(1024, 1024);
        var pixel = land.Half * 2 / 1024;
        picture.Fill((x, y) =>
        {
            var (east, north) = ((x + 0.5f) * pixel - land.Half, (y + 0.5f) * pixel - land.Half);
            return new Vector3(Math.Clamp(-SmoothLand.HeightAt(land, east, north) / 45, 0, 1), light.SunAt(east, north), site.StreetsAt(east, north));
        });
        return picture;
    }

    float Middle(int pixel) => (pixel + 0.5f) * step - land.Half;

    Surface CoverAt(float x, float z, out float height)
    {
        const float reach = 12;
        height = SmoothLand.HeightAt(land, x, z);
        var east = SmoothLand.HeightAt(land, x + reach, z) - SmoothLand.HeightAt(land, x - reach, z);
        var north = SmoothLand.HeightAt(land, x, z + reach) - SmoothLand.HeightAt(land, x, z - reach);
        var slope = MathF.Sqrt(east * east + north * north) / (2 * reach);
        return site.Cover(site.Survey(x, z, height, slope, light.OpennessAt(x, z)));
    }

    Vector3 LightAt(int x, int y, float shade)
    {
        var east = tops[y * side + Math.Max(x - 1, 0)] - tops[y * side + Math.Min(x + 1, side - 1)];
        var north = tops[Math.Max(y - 1, 0) * side + x] - tops[Math.Min(y + 1, side - 1) * side + x];
        var normal = Vector3.Normalize(new Vector3(east, 2 * step, north));
        var direct = Math.Clamp(Vector3.Dot(normal, sun) * 0.94f + 0.06f, 0, 1) * light.SunAt(Middle(x), Middle(y));
        direct *= 1 - MathF.Max(0.9f * houses.ShadowAt(x, y), shade);
        var sky = Vector3.Lerp(new(0.14f, 0.14f, 0.12f), new(0.42f, 0.54f, 0.78f), normal.Y * 0.5f + 0.5f);
        return settings.Sky.Sun * (direct * 1.15f) + sky * (light.OpennessAt(Middle(x), Middle(y)) * 0.80f);
    }
}
