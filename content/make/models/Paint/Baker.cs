namespace ModelMaker.Paint;

/// <summary>Puts a place's light and shadows into its colours: into the texture where the coat paints, into the corners elsewhere.</summary>
/// <param name="shadeReach">How far things take the light from everywhere away from each other, in metres.</param>
public sealed class Baker((Vector3, Vector3, Vector3)[] triangles, Lighting lighting, float shadeReach)
{
    /// <summary>Pixels between the places where soft light is worked out. The sun's sharp shadows are found for each pixel.</summary>
    const int SoftStep = 5;

    /// <summary>A lamp that adds less is not worth a ray.</summary>
    const float Faint = 0.002f;

    const float Lift = 0.03f;
    const float GlowStrength = 4;

    static readonly Vector3[] sunDisc = [new(0.007f, 0.002f, -0.007f), new(-0.007f, -0.002f, 0.007f), new(-0.002f, 0.008f, 0.002f), new(0.002f, -0.008f, -0.002f)];

    readonly Openness near = new(triangles, shadeReach, rays: 64);
    readonly Openness far = new(triangles, reach: 500);

    public Picture Paint(Atlas atlas, Coat coat)
    {
        var picture = new Picture(atlas.Width, atlas.Height);
        Parallel.ForEach(atlas.Charts, chart => Paint(chart, coat, picture));
        for (int y = 0; atlas.IsSwatch(0, y); y++)
            for (int x = 0; atlas.IsSwatch(x, y); x++)
                picture[x, y] = Vector3.One;
        return picture;
    }

    /// <summary>Lights the corners that have a finish. Painted ones are white and stay so.</summary>
    public void Tint(Mesh mesh) => Parallel.For(0, mesh.Vertices.Count, i =>
    {
        var corner = mesh.Vertices[i];
        if (corner.Tint == Vector3.One) return;
        var light = corner.Glow > 0 ? new Vector3(GlowStrength) : SoftLight(corner.Position, corner.Normal) + Sunlight(corner.Position, corner.Normal);
        mesh.Vertices[i] = corner with { Tint = Vector3.SquareRoot(Develop(corner.Tint * light)) };
    });

    /// <summary>The game's own film curve, so that planes and landscape belong to the same picture.</summary>
    static Vector3 Develop(Vector3 light)
    {
        light *= 0.84f;
        var developed = light * (2.51f * light + new Vector3(0.03f)) / (light * (2.43f * light + new Vector3(0.59f)) + new Vector3(0.14f));
        return Vector3.Clamp(developed, Vector3.Zero, Vector3.One);
    }

    static Spot SpotAt(Chart chart, float s, float t)
    {
        var (surface, place) = (chart.Surface, chart.ToSurface(s, t));
        float texel = MathF.Max(chart.LengthU / chart.Width, chart.LengthV / chart.Height);
        return new(surface.Name, surface.At(place.X, place.Y), surface.Normal(place.X, place.Y), place, texel);
    }

    static Vector3 Read(Vector3[,] map, float s, float t)
    {
        float x = s * (map.GetLength(0) - 1), y = t * (map.GetLength(1) - 1);
        int i = Math.Min((int)x, map.GetLength(0) - 2), j = Math.Min((int)y, map.GetLength(1) - 2);
        return Vector3.Lerp(Vector3.Lerp(map[i, j], map[i + 1, j], x - i), Vector3.Lerp(map[i, j + 1], map[i + 1, j + 1], x - i), y - j);
    }

    /// <summary>Takes the steps out of the lamps' shadows.</summary>
    static Vector3[,] Blur(Vector3[,] map)
    {
        int columns = map.GetLength(0), rows = map.GetLength(1);
        var blurred = new Vector3[columns, rows];
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
                for (int k = 0; k < 9; k++)
                {
                    int x = k % 3 - 1, y = k / 3 - 1;
                    blurred[i, j] += map[Math.Clamp(i + x, 0, columns - 1), Math.Clamp(j + y, 0, rows - 1)] * (2 - x * x) * (2 - y * y) / 16;
                }
        return blurred;
    }

    void Paint(Chart chart, Coat coat, Picture picture)
    {
        int columns = chart.Width / SoftStep + 2, rows = chart.Height / SoftStep + 2;
        var soft = new Vector3[columns, rows];
        Parallel.For(0, rows, j =>
        {
            for (int i = 0; i < columns; i++)
            {
                var spot = SpotAt(chart, (i + 0.2f) / (columns - 0.6f), (j + 0.2f) / (rows - 0.6f)); // the very rim lies in its neighbours
                soft[i, j] = SoftLight(spot.Position, spot.Normal);
            }
        });
        soft = Blur(soft);

        Parallel.For(-Atlas.Margin, chart.Height + Atlas.Margin, row =>
        {
            float t = (Math.Clamp(row, 0, chart.Height - 1) + 0.5f) / chart.Height;
            for (int column = -Atlas.Margin; column < chart.Width + Atlas.Margin; column++)
            {
                float s = (Math.Clamp(column, 0, chart.Width - 1) + 0.5f) / chart.Width;
                var spot = SpotAt(chart, s, t);
                picture[chart.X + column, chart.Y + row] = Develop(coat.Colour(spot) * (Read(soft, s, t) + Sunlight(spot.Position, spot.Normal)));
            }
        });
    }

    Vector3 SoftLight(Vector3 point, Vector3 normal)
    {
        float open = near.At(point, normal) ?? 0.4f;
        var light = Vector3.Lerp(lighting.Below, lighting.Above, normal.Y * 0.5f + 0.5f) * open;
        var from = point + normal * Lift;
        foreach (var lamp in lighting.Lamps)
        {
            var (way, distance) = ((lamp.Position - from).Unit(), Vector3.Distance(lamp.Position, from));
            float aim = MathF.Pow(MathF.Max(-Vector3.Dot(way, lamp.Direction), 0), lamp.Focus);
            var arriving = lamp.Light * aim * Vector3.Dot(normal, way) / (distance * distance + lamp.Size * lamp.Size);
            if (arriving.X + arriving.Y + arriving.Z > 3 * Faint && far.IsClear(from, way, distance)) light += arriving;
        }
        return light;
    }

    Vector3 Sunlight(Vector3 point, Vector3 normal)
    {
        float facing = Vector3.Dot(normal, lighting.ToSun), seen = 0;
        if (facing <= 0) return Vector3.Zero;
        foreach (var aside in sunDisc)
            if (far.IsClear(point + normal * Lift, (lighting.ToSun + aside).Unit(), float.MaxValue))
                seen++;
        return lighting.Sun * facing * seen / sunDisc.Length;
    }
}
