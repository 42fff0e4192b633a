/*
 * Tracks the upper outline of the taken space as a row of steps and sets each new rectangle on top
 * of it. TryPlace tries the steps' left ends, takes the lowest fit and lets Raise update the
 * outline. Gaps below a rectangle are not recorded, so their room is lost.
 */
namespace OrrinEngine;

/// <summary>Finds room for rectangles side by side, keeping the upper edge of what is taken as low as possible.</summary>
sealed class SkylinePacker(int width, int height)
{
    /// <summary>
    /// Ordered by X without gaps or overlaps, so the widths add up to the full width; TopOver needs
    /// this to stay within the list.
    /// </summary>
    readonly List<Step> steps = [new(0, 0, width)];

    record struct Step(int X, int Y, int Width);

    /// <returns>False when there is no room left.</returns>
    public bool TryPlace(int wantedWidth, int wantedHeight, out int x, out int y)
    {
        (x, y) = (0, int.MaxValue);
        var best = -1;
        for (var i = 0; i < steps.Count && steps[i].X + wantedWidth <= width; i++)
        {
            var top = TopOver(i, wantedWidth);
            // At equal height the narrower step wins, which keeps wide ones free.
            if (top > y || top == y && steps[i].Width >= steps[best].Width) continue;
            best = i;
            x = steps[i].X;
            y = top;
        }

        if (best < 0 || y + wantedHeight > height) return false;
        Raise(best, new Step(x, y + wantedHeight, wantedWidth));
        return true;
    }

    int TopOver(int first, int wantedWidth)
    {
        var top = 0;
        for (var i = first; wantedWidth > 0; i++)
        {
            top = Math.Max(top, steps[i].Y);
            wantedWidth -= steps[i].Width;
        }

        return top;
    }

    /// <summary>
    /// With a width of 10, a first rectangle of 4 by 3 inserts (0, 3, 4) and cuts the old step to
    /// (4, 0, 6).
    /// </summary>
    void Raise(int index, Step raised)
    {
        steps.Insert(index, raised);
        var end = raised.X + raised.Width;
        while (index + 1 < steps.Count && steps[index + 1].X < end)
        {
            var (x, y, covered) = steps[index + 1];
            if (x + covered > end)
            {
                steps[index + 1] = new Step(end, y, x + covered - end);
                break;
            }

            steps.RemoveAt(index + 1);
        }

        // Merges neighbours of equal height. After a merge i stays, because the widened step may
        // match the next one too.
        for (var i = Math.Max(index - 1, 0); i + 1 < steps.Count && i <= index + 1;)
        {
            if (steps[i].Y != steps[i + 1].Y)
            {
                i++;
                continue;
            }

            steps[i] = steps[i] with { Width = steps[i].Width + steps[i + 1].Width };
            steps.RemoveAt(i + 1);
        }
    }
}
