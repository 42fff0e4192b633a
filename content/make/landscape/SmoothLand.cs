namespace LandscapeMaker;

/// <summary>Heights between the grid's points without creases, for pictures that are finer than the grid.</summary>
static class SmoothLand
{
    public static float HeightAt(HeightMap land, float x, float z)
    {
        x = Math.Clamp((x + land.Half) / land.CellSize, 1, land.Cells - 2.001f);
        z = Math.Clamp((z + land.Half) / land.CellSize, 1, land.Cells - 2.001f);
        var (column, row) = ((int)x, (int)z);
        var (u, v) = (x - column, z - row);
        return Curve(Along(row - 1), Along(row), Along(row + 1), Along(row + 2), v);

        float Along(int line) =>
            Curve(land[column - 1, line], land[column, line], land[column + 1, line], land[column + 2, line], u);
    }

    /// <summary>From b to c, with slopes that fit a and d.</summary>
    static float Curve(float a, float b, float c, float d, float t) =>
        b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}
