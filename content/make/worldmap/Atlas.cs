/*
 * Divides a sheet of cells among the cities and the sea, and turns the edges between owners into
 * ragged lines. The constructor gives each cell an owner, drains lakes, then traces city by city;
 * Trace needs the final owners. It chains cell sides into closed outlines for Shores, and Split
 * cuts those into Borders. Both refer to places in Points, and the two dictionaries of corners and
 * sides make neighbours share the same places.
 */
namespace WorldMapMaker;

/// <summary>Which cell of the sheet belongs to whom, and the lines between.</summary>
sealed class Atlas
{
    const int Sea = 0;

    readonly Cells cells;
    readonly int[] owners;
    readonly Dictionary<(int, int, int), int> corners = [];
    readonly Dictionary<(int, int), int[]> sides = [];

    public Atlas(Vector2 size)
    {
        cells = new Cells(size, spacing: 2.6f);
        owners = [.. cells.Points.Select(point => OwnerOf(point, size))];
        DrainLakes();
        foreach (var city in City.All) Shores[city.Id] = Trace(city.Id);
    }

    /// <summary>Those of all lines.</summary>
    public List<Vector2> Points { get; } = [];

    /// <summary>By city the outlines of its land and islands, anticlockwise, as places in <see cref="Points"/>.</summary>
    public Dictionary<int, List<int[]>> Shores { get; } = [];

    /// <summary>Lines between two owners: "10011002_0" between cities, "1001_0" at the sea.</summary>
    public Dictionary<string, int[]> Borders { get; } = [];

    /// <summary>
    /// Asking for number 0 is enough, because Split counts from there. The smaller id comes first,
    /// as in the names that Split gives.
    /// </summary>
    public static bool Touch(Atlas atlas, int a, int b) => atlas.Borders.ContainsKey($"{Math.Min(a, b)}{Math.Max(a, b)}_0");

    static int OwnerOf(Vector2 point, Vector2 size)
    {
        var bent = point + 3.5f * new Vector2(Noise.Layers(point.X / 14, point.Y / 14, 11, 3), Noise.Layers(point.X / 14, point.Y / 14, 21, 3));
        // Distance is divided by reach, so a city with more reach wins points that are nearer to
        // another: 6 / 11.5 = 0.52 beats 5 / 7 = 0.71.
        var city = City.All.MinBy(city => Vector2.Distance(bent, city.Place) / city.Reach)!;
        var reach = Vector2.Distance(bent, city.Place) / city.Reach + 0.9f * Noise.Layers(point.X / 10, point.Y / 10, 31, 2);
        // Land stays 5 units off the rim. Trace looks up the owner beyond each side of a land
        // cell, and at the sheet's edge that index would be negative.
        var isAtRim = MathF.Abs(point.X) > size.X / 2 - 5 || MathF.Abs(point.Y) > size.Y / 2 - 5;
        return reach < 1 && !isAtRim ? city.Id : Sea;
    }

    /// <summary>Water without a way to the rim becomes land, because a territory can have no hole.</summary>
    void DrainLakes()
    {
        var (open, waiting) = (new HashSet<int>(), new Queue<int>());
        for (var cell = 0; cell < owners.Length; cell++)
            if (cells.Sides[cell].Exists(side => side.Beyond < 0))
                waiting.Enqueue(cell);

        // Floods the sea from the cells at the edge. A cell may wait more than once, but Add lets
        // it spread only the first time.
        while (waiting.TryDequeue(out var cell))
            if (owners[cell] == Sea && open.Add(cell))
                foreach (var (_, beyond) in cells.Sides[cell])
                    if (beyond >= 0) waiting.Enqueue(beyond);

        for (var cell = 0; cell < owners.Length; cell++)
            if (owners[cell] == Sea && !open.Contains(cell))
                owners[cell] = City.All.MinBy(city => Vector2.Distance(cells.Points[cell], city.Place))!.Id;
    }

    List<int[]> Trace(int owner)
    {
        var next = new Dictionary<int, (int[] Line, int Beyond)>();
        for (var cell = 0; cell < owners.Length; cell++)
            for (var side = 0; side < cells.Sides[cell].Count && owners[cell] == owner; side++)
                if (owners[cells.Sides[cell][side].Beyond] is var beyond && beyond != owner)
                {
                    var line = Side(cell, side);
                    // Three cells meet at a corner, so just one side of this owner's outline can
                    // start there; Add would throw on a second.
                    next.Add(line[0], (line, beyond));
                }

        var shores = new List<int[]>();
        while (next.Count > 0)
        {
            var loop = new List<(int[] Line, int Beyond)>();
            // Each line ends where the next begins. The walk stops when it returns to its first
            // corner, which has been removed by then.
            for (var at = next.Keys.First(); next.Remove(at, out var part); at = part.Line[^1]) loop.Add(part);
            // The last place of a line is the first of the next, so it is left out, and the
            // outline does not repeat its start.
            shores.Add([.. loop.SelectMany(part => part.Line[..^1])]);
            Split(owner, loop);
        }

        return [.. shores.OrderByDescending(shore => shore.Length)];
    }

    /// <summary>Cuts an outline where the land beyond it changes.</summary>
    void Split(int owner, List<(int[] Line, int Beyond)> loop)
    {
        // Starts where a run begins, so that none is cut at the list's end: for A, A, B, A it is
        // 2, giving B and then A, A, A. With one neighbour all round, FindIndex gives -1 and it
        // starts at 0.
        var start = Math.Max(0, loop.FindIndex(part => part.Beyond != loop[^1].Beyond));
        for (var i = 0; i < loop.Count;)
        {
            var beyond = loop[(start + i) % loop.Count].Beyond;
            var line = new List<int>();
            for (; i < loop.Count && loop[(start + i) % loop.Count].Beyond == beyond; i++) line.AddRange(loop[(start + i) % loop.Count].Line[(line.Count > 0 ? 1 : 0)..]);
            if (beyond != Sea && beyond < owner) continue; // the other city has drawn it
            var name = beyond == Sea ? $"{owner}" : $"{owner}{beyond}";
            // Two owners can meet in several stretches, which become _0, _1 and so on.
            var number = 0;
            while (!Borders.TryAdd($"{name}_{number}", [.. line])) number++;
        }
    }

    /// <summary>A ragged line along a cell's side. Both cells get the same one.</summary>
    int[] Side(int cell, int side)
    {
        var list = cells.Sides[cell];
        var beyond = list[side].Beyond;
        // The neighbour walks the same side the other way, so it gets the places in reverse.
        if (sides.TryGetValue((beyond, cell), out var known)) return [.. known.Reverse()];
        if (sides.TryGetValue((cell, beyond), out known)) return known;
        var (from, to) = (Corner(cell, side), Corner(cell, (side + 1) % list.Count));
        var line = new List<int> { from };
        Bend(line, Points[from], Points[to], 3);
        line.Add(to);
        return sides[(cell, beyond)] = [.. line];
    }

    int Corner(int cell, int side)
    {
        var list = cells.Sides[cell];
        // The three cells that meet where this side starts. Sorted, they form the same key from
        // whichever cell one comes, so all three share one place even if their computed corners
        // differ slightly.
        int[] around = [cell, list[side].Beyond, list[(side + list.Count - 1) % list.Count].Beyond];
        Array.Sort(around);
        var key = (around[0], around[1], around[2]);
        return corners.TryGetValue(key, out var place) ? place : corners[key] = Add(list[side].Start);
    }

    void Bend(List<int> line, Vector2 from, Vector2 to, int depth)
    {
        if (depth == 0 || Vector2.Distance(from, to) < 0.15f) return;
        var way = to - from;
        // Shifts the middle sideways; for a random number from 0 to 1, by at most 0.17 of the
        // length. The count of points feeds the noise, so a different order of tracing gives
        // different lines.
        var middle = (from + to) / 2 + new Vector2(-way.Y, way.X) * (Noise.Random(Points.Count, depth, 41) - 0.5f) * 0.34f;
        // The middle is added between the two halves to keep the places in order along the line.
        // Depth 3 gives at most 7 places between the corners.
        Bend(line, from, middle, depth - 1);
        line.Add(Add(middle));
        Bend(line, middle, to, depth - 1);
    }

    int Add(Vector2 point)
    {
        Points.Add(new Vector2(MathF.Round(point.X, 2), MathF.Round(point.Y, 2)));
        return Points.Count - 1;
    }
}
