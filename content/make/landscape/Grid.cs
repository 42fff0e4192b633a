namespace LandscapeMaker;

/// <summary>Numbers for a square around the world's origin, one for each pixel of a picture.</summary>
sealed class Grid(int side, float metres)
{
    public int Side { get; } = side;

    /// <summary>Metres from one pixel to the next.</summary>
    public float Step { get; } = metres / side;

    public float[] Values { get; } = new float[side * side];

    public float Middle(int pixel) => (pixel + 0.5f) * Step - metres / 2;

    /// <summary>Computes every value from its point in the world, on all cores.</summary>
    public void Fill(Func<float, float, float> valueAt) =>
        Parallel.For(0, Side, row =>
        {
            for (var column = 0; column < Side; column++)
                Values[row * Side + column] = valueAt(Middle(column), Middle(row));
        });

    public float At(float x, float z)
    {
        x = Math.Clamp((x + metres / 2) / Step - 0.5f, 0, Side - 1.001f);
        z = Math.Clamp((z + metres / 2) / Step - 0.5f, 0, Side - 1.001f);
        var (column, row) = ((int)x, (int)z);
        var o = row * Side + column;
        return float.Lerp(
            float.Lerp(Values[o], Values[o + 1], x - column),
            float.Lerp(Values[o + Side], Values[o + Side + 1], x - column),
            z - row);
    }
}
