namespace WorldMapMaker;

/// <summary>A sheet cut into convex cells of about equal size, each of which is all that is nearest to one point.</summary>
sealed class Cells
{
    readonly Vector2 half;

    /// <param name="spacing">From one cell to the next, in metres.</param>
    public Cells(Vector2 size, float spacing)
    {
        half = size / 2;
        for (var y = spacing / 2 - half.Y; y < half.Y; y += spacing)
            for (var x = spacing / 2 - half.X; x < half.X; x += spacing)
                Points.Add(new Vector2(x, y) + spacing * 0.9f * new Vector2(Chance(1), Chance(2)));

        float Chance(int seed) => Noise.Random(Points.Count, 0, seed) - 0.5f;
        for (var i = 0; i < 2; i++) // towards their middles
        {
            Cut();
            for (var c = 0; c < Points.Count; c++) Points[c] = Sides[c].Aggregate(Vector2.Zero, (sum, side) => sum + side.Start) / Sides[c].Count;
        }

        Cut();
    }

    public List<Vector2> Points { get; } = [];

    /// <summary>The sides of each cell, anticlockwise. Beyond a side lies the cell <c>Beyond</c>, or the edge of the sheet if that is negative.</summary>
    public List<(Vector2 Start, int Beyond)>[] Sides { get; private set; } = [];

    void Cut() => Sides = [.. Enumerable.Range(0, Points.Count).AsParallel().AsOrdered().Select(CutCell)];

    List<(Vector2 Start, int Beyond)> CutCell(int cell)
    {
        var own = Points[cell];
        List<(Vector2 Start, int Beyond)> sides = [(new(-half.X, -half.Y), -1), (new(half.X, -half.Y), -2), (half, -3), (new(-half.X, half.Y), -4)];
        foreach (var other in Enumerable.Range(0, Points.Count).Where(other => other != cell).OrderBy(other => Vector2.DistanceSquared(own, Points[other])).Take(40))
        {
            var (middle, way) = ((own + Points[other]) / 2, Points[other] - own);
            var kept = new List<(Vector2 Start, int Beyond)>();
            for (var i = 0; i < sides.Count; i++)
            {
                var (a, b) = (sides[i].Start, sides[(i + 1) % sides.Count].Start);
                var (from, to) = (Vector2.Dot(a - middle, way), Vector2.Dot(b - middle, way));
                if (from <= 0) kept.Add(sides[i]);
                if (from <= 0 != to <= 0) kept.Add((Vector2.Lerp(a, b, from / (from - to)), from <= 0 ? other : sides[i].Beyond));
            }

            sides = kept;
        }

        return sides;
    }
}
