using static LandscapeMaker.Noise;

namespace LandscapeMaker;

/// <summary>Puts a tree wherever the ground's picture shows crowns.</summary>
static class Forest
{
    const float Spacing = 17;

    /// <summary>The trees in an order by chance: the first half of them is a thinner forest everywhere.</summary>
    public static Tree[] Plant(HeightMap land, Picture ground, int pixels)
    {
        var side = (int)(land.Half * 2 / Spacing);
        var step = land.Half * 2 / pixels;
        var trees = new List<(float Order, Tree Tree)>();
        for (var row = 0; row < side; row++)
            for (var column = 0; column < side; column++)
            {
                var x = (int)((column + Random(column, row, 32)) * Spacing / step);
                var y = (int)((row + Random(column, row, 33)) * Spacing / step);
                if (!FindCrown(ground, pixels, ref x, ref y)) continue;

                var (east, north) = ((x + Random(column, row, 35)) * step - land.Half, (y + Random(column, row, 36)) * step - land.Half);
                var height = land.HeightAt(east, north);
                if (height < 3) continue;
                trees.Add((Random(column, row, 31), new Tree(new Vector3(east, height, north), 11 + 8 * Random(column, row, 34))));
            }

        return [.. trees.OrderBy(t => t.Order).Select(t => t.Tree)];
    }

    /// <summary>Moves to the densest spot nearby, so that hedges keep their trees. False where none grow.</summary>
    static bool FindCrown(Picture ground, int pixels, ref int x, ref int y)
    {
        var (bestX, bestY) = (x, y);
        for (var j = Math.Max(y - 1, 0); j <= Math.Min(y + 1, pixels - 1); j++)
            for (var i = Math.Max(x - 1, 0); i <= Math.Min(x + 1, pixels - 1); i++)
                if (ground[i, j].W > ground[bestX, bestY].W)
                    (bestX, bestY) = (i, j);

        (x, y) = (bestX, bestY);
        return ground[x, y].W > 0.45f;
    }
}
