namespace ModelMaker.Paint;

/// <summary>Draws a model from above as a green line drawing on a grid, nose up.</summary>
public static class PlanView
{
    const int Size = 128, Samples = 4, Fine = Size * Samples, GridStep = 16;
    const float Empty = -100, EdgeHeight = 0.16f; // metres

    static readonly Vector3 ground = new(0.001f, 0.006f, 0.004f), green = new(0.16f, 0.95f, 0.36f);

    public static Picture Draw((Vector3 A, Vector3 B, Vector3 C)[] triangles)
    {
        var heights = Heights(triangles);
        var picture = new Picture(Size, Size);
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float light = 0;
                for (int i = 0; i < Samples * Samples; i++) light += LightAt(heights, x * Samples + i % Samples, y * Samples + i / Samples);
                float grid = x % GridStep == 0 || y % GridStep == 0 ? 0.02f : 0;
                picture[x, y] = ground + green * MathF.Max(light / (Samples * Samples), grid);
            }
        return picture;
    }

    // Bright where the height steps, dim inside the outline.
    static float LightAt(float[,] heights, int x, int y)
    {
        float At(int dx, int dy) => heights[Math.Clamp(x + dx, 0, Fine - 1), Math.Clamp(y + dy, 0, Fine - 1)];
        float bend = MathF.Abs(At(-2, 0) + At(2, 0) - 2 * At(0, 0)) + MathF.Abs(At(0, -2) + At(0, 2) - 2 * At(0, 0));
        return bend > EdgeHeight ? 1 : At(0, 0) > Empty ? 0.07f : 0;
    }

    static float[,] Heights((Vector3 A, Vector3 B, Vector3 C)[] triangles)
    {
        Vector3 min = triangles.Select(t => t.A).Aggregate(Vector3.Min), max = triangles.Select(t => t.A).Aggregate(Vector3.Max), middle = (min + max) / 2;
        float scale = 0.88f * Fine / MathF.Max(max.X - min.X, max.Z - min.Z);
        Vector2 Pixel(Vector3 p) => new Vector2(p.X - middle.X, middle.Z - p.Z) * scale + new Vector2(Fine / 2f);
        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

        var heights = new float[Fine, Fine];
        for (int i = 0; i < Fine * Fine; i++) heights[i % Fine, i / Fine] = Empty;
        foreach (var triangle in triangles)
        {
            Vector2 a = Pixel(triangle.A), b = Pixel(triangle.B), c = Pixel(triangle.C);
            Vector2 from = Vector2.Min(a, Vector2.Min(b, c)), to = Vector2.Max(a, Vector2.Max(b, c));
            float area = Cross(b - a, c - a);
            for (int y = (int)from.Y; y <= to.Y; y++)
                for (int x = (int)from.X; x <= to.X; x++)
                {
                    var p = new Vector2(x, y);
                    float u = Cross(b - p, c - p) / area, v = Cross(c - p, a - p) / area, w = 1 - u - v;
                    if (u >= 0 && v >= 0 && w >= 0) heights[x, y] = MathF.Max(heights[x, y], u * triangle.A.Y + v * triangle.B.Y + w * triangle.C.Y);
                }
        }
        return heights;
    }
}
