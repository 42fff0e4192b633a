/*
 * Wears down a height map by sending drops over it one after another. Rain picks the starts, Run
 * moves a drop cell by cell, Slope reads the ground below it, and Leave and Take change the
 * heights. Each drop meets the land as the earlier ones left it, so their order counts and they
 * can't simply run in parallel. Places are in cells, not metres.
 */
namespace LandscapeMaker;

/// <summary>Rain on a landscape: each drop runs downhill, takes soil while it is fast and leaves it where it slows down.</summary>
sealed class Erosion(HeightMap land, int seed)
{
    const int StepsOfDrop = 70;
    const float Steadiness = 0.08f; // how much a drop keeps its way
    /// <summary>
    /// After all 70 steps about 17 % of the water is left.
    /// </summary>
    const float Evaporation = 0.025f;

    readonly Random random = new(seed);
    readonly float[] heights = land.Heights;
    readonly int side = land.Side;

    public void Rain(int drops)
    {
        for (var i = 0; i < drops; i++)
        {
            // Keeps starts within the border that Run checks, because Slope and Leave also touch
            // the next column and row.
            var start = new Vector2(random.NextSingle(), random.NextSingle()) * (side - 3) + Vector2.One;
            if (heights[(int)start.Y * side + (int)start.X] > 3) Run(start);
        }
    }

    void Run(Vector2 place)
    {
        var way = Vector2.Zero;
        float speed = 1, water = 1, load = 0;
        for (var step = 0; step < StepsOfDrop; step++)
        {
            var from = place;
            // Slope points uphill, hence the minus.
            way = way * Steadiness - Slope(place, out var height) * (1 - Steadiness);
            // On flat ground there is no direction to normalize.
            if (way.LengthSquared() < 1e-10f) return;
            way = Vector2.Normalize(way);
            place += way;
            if (place.X < 1 || place.Y < 1 || place.X >= side - 2 || place.Y >= side - 2) return;

            Slope(place, out var next);
            if (next < 1) return; // the sea
            var rise = next - height;
            // Falling 1 m over a 10 m cell at speed 1 with full water, a drop can carry 0.1 * 14 =
            // 1.4. The 0.02 lets it carry a little on nearly flat ground.
            var capacity = MathF.Max(-rise / land.CellSize, 0.02f) * speed * water * 14;
            if (rise > 0 || load > capacity)
            {
                // Uphill it fills the hollow behind it, but no higher than the rise; otherwise it
                // gives up a fifth of what is too much.
                var dropped = rise > 0 ? MathF.Min(rise, load) : (load - capacity) * 0.2f;
                load -= dropped;
                Leave(from, dropped);
            }
            else
            {
                // No more than half the fall, or the drop would dig a pit below its next place.
                var taken = MathF.Min((capacity - load) * 0.25f, -rise * 0.5f);
                load += taken;
                Take(from, taken);
            }

            // The lower bound keeps the root valid and the drop moving uphill.
            speed = MathF.Sqrt(MathF.Max(0.05f, speed * speed - rise * 0.12f));
            water *= 1 - Evaporation;
        }
    }

    Vector2 Slope(Vector2 place, out float height)
    {
        var (x, y) = ((int)place.X, (int)place.Y);
        var (u, v) = (place.X - x, place.Y - y);
        var o = y * side + x;
        var a = heights[o];
        var b = heights[o + 1];
        var c = heights[o + side];
        var d = heights[o + side + 1];
        height = float.Lerp(float.Lerp(a, b, u), float.Lerp(c, d, u), v);
        // Height differences per cell, blended between the opposite edges of the cell.
        return new Vector2(float.Lerp(b - a, d - c, v), float.Lerp(c - a, d - b, u));
    }

    void Leave(Vector2 place, float soil)
    {
        var (x, y) = ((int)place.X, (int)place.Y);
        var (u, v) = (place.X - x, place.Y - y);
        var o = y * side + x;
        // The four shares add up to 1, so the corners get exactly the soil that the load lost.
        heights[o] += soil * (1 - u) * (1 - v);
        heights[o + 1] += soil * u * (1 - v);
        heights[o + side] += soil * (1 - u) * v;
        heights[o + side + 1] += soil * u * v;
    }

    /// <summary>Digs wider than a cell, or the land would fill with narrow trenches.</summary>
    void Take(Vector2 place, float soil)
    {
        var (x, y) = ((int)place.X, (int)place.Y);
        for (var row = Math.Max(y - 1, 0); row <= Math.Min(y + 2, side - 1); row++)
            for (var column = Math.Max(x - 1, 0); column <= Math.Min(x + 2, side - 1); column++)
            {
                var share = MathF.Max(0, 1.9f - Vector2.Distance(place, new Vector2(column, row)));
                // A point right below the drop loses 0.2 of the soil, its direct neighbour 0.1,
                // and from 1.9 cells on nothing.
                heights[row * side + column] -= soil * share * 0.107f;
            }
    }
}
