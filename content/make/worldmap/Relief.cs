using System.Threading.Tasks;

namespace WorldMapMaker;

/// <summary>
/// The map's ground as the map's shader wants it: the light on its hills in red, their height in green, the distance from the shore in
/// blue, and the nearness of a border in alpha. All are soft, so that the picture can be enlarged.
/// </summary>
sealed class Relief(Atlas atlas, Vector2 size, int pixelsPerMetre)
{
    const float ShoreReach = 14, BorderReach = 3;

    readonly int width = (int)size.X * pixelsPerMetre, height = (int)size.Y * pixelsPerMetre;

    public Texture2D Paint()
    {
        var shore = Distances(atlas.Borders.Where(border => border.Key.Length == "1001_0".Length).Select(border => border.Value));
        var border = Distances(atlas.Borders.Values);
        var hills = new float[width * height];
        Parallel.For(0, hills.Length, i =>
        {
            var place = PlaceOf(i);
            var inland = Noise.Step(0, 7, shore[i]);
            hills[i] = 0.12f * Noise.Layers(place.X / 6, place.Y / 6, 51, 4) + inland * Noise.Crests(place.X / 11 + 7, place.Y / 11, 61, 6);
        });

        var pixels = new Color32[hills.Length];
        Parallel.For(0, hills.Length, i =>
        {
            var (x, y) = (i % width, i / width);
            var slope = new Vector2(At(x + 1, y) - At(x - 1, y), At(x, y + 1) - At(x, y - 1)) * pixelsPerMetre / 2;
            var light = Vector3.Dot(Vector3.Normalize(new Vector3(-slope * 2.6f, 1)), Vector3.Normalize(new Vector3(-0.7f, 0.7f, 0.9f)));
            pixels[i] = new Color32(Byte(light), Byte(hills[i] * 1.3f), Byte(shore[i] / ShoreReach), Byte(1 - border[i] / BorderReach));
        });
        return new Texture2D(width, height, pixels);

        float At(int x, int y) => hills[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)];
    }

    static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);

    Vector2 PlaceOf(int pixel) => new Vector2(pixel % width + 0.5f, pixel / width + 0.5f) / pixelsPerMetre - size / 2;

    /// <summary>How far each pixel is from the nearest of some lines, in metres.</summary>
    float[] Distances(IEnumerable<int[]> lines)
    {
        var squares = new float[width * height];
        Array.Fill(squares, 1e9f);
        foreach (var line in lines)
            for (var i = 1; i < line.Length; i++)
            {
                var (a, b) = (atlas.Points[line[i - 1]], atlas.Points[line[i]]);
                var steps = (int)(Vector2.Distance(a, b) * pixelsPerMetre * 2) + 1;
                for (var step = 0; step <= steps; step++)
                {
                    var pixel = (Vector2.Lerp(a, b, (float)step / steps) + size / 2) * pixelsPerMetre;
                    squares[(int)pixel.Y * width + (int)pixel.X] = 0;
                }
            }

        Parallel.For(0, height, y => Spread(squares, y * width, 1, width));
        Parallel.For(0, width, x => Spread(squares, x, width, height));
        return Array.ConvertAll(squares, square => MathF.Sqrt(square) / pixelsPerMetre);
    }

    /// <summary>Lets each value of a row or column reach the others, growing with the square of the way: the lower envelope of parabolas.</summary>
    static void Spread(float[] values, int first, int stride, int count)
    {
        var old = new float[count];
        var roots = new int[count];
        var limits = new float[count + 1];
        for (var i = 0; i < count; i++) old[i] = values[first + i * stride];
        var last = 0;
        (limits[0], limits[1]) = (float.NegativeInfinity, float.PositiveInfinity);
        for (var i = 1; i < count; i++)
        {
            float cut;
            while ((cut = (old[i] + (float)i * i - old[roots[last]] - (float)roots[last] * roots[last]) / (2 * (i - roots[last]))) <= limits[last]) last--;
            roots[++last] = i;
            (limits[last], limits[last + 1]) = (cut, float.PositiveInfinity);
        }

        for (var (i, root) = (0, 0); i < count; i++)
        {
            while (limits[root + 1] < i) root++;
            values[first + i * stride] = (i - roots[root]) * (i - roots[root]) + old[roots[root]];
        }
    }
}
