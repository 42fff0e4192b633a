namespace OrrinEngine;

/// <summary>Terrain from a grid of heights. The grid begins at the object's position, with x to the right and z forward.</summary>
public sealed class HeightField : SurfaceCollider
{
    /// <summary>The tolerance in metres: positions on a long ray are rounded by about that much.</summary>
    const float Slack = 0.01f;

    /// <summary>Cells along a block's side. Most rays pass high above the ground, and a look at its highest points spares them the cells.</summary>
    const int BlockSize = 16;

    float[] heights = [];
    float[] highest = []; // in each block, row by row
    int blockColumns;
    int blockRows;
    int columns;
    int rows;
    float cell = 1;
    Bounds bounds;

    private protected override Bounds LocalBounds => bounds;

    /// <summary>Sets the heights row by row, from the smallest z to the largest. The array is used, not copied.</summary>
    /// <param name="columns">Heights in each row.</param>
    /// <param name="cellSize">Distance between neighbours.</param>
    /// <remarks>The triangles of a cell meet along the line from its left far corner to its right near one.</remarks>
    public void SetHeights(float[] heights, int columns, float cellSize)
    {
        if (columns < 2 || heights.Length < columns * 2 || heights.Length % columns != 0)
            throw new ArgumentException($"{heights.Length} heights make no field of {columns} columns.");

        this.heights = heights;
        this.columns = columns;
        rows = heights.Length / columns;
        cell = cellSize;
        bounds = new Bounds(
            new Vector3(0, heights.Min(), 0),
            new Vector3((columns - 1) * cellSize, heights.Max(), (rows - 1) * cellSize));
        FindHighest();
        MarkChanged();
    }

    /// <summary>The terrain's height at a point in world space; null outside the grid. The object must not be tilted.</summary>
    public float? HeightAt(Vector3 point)
    {
        var local = Transform.InverseTransformPoint(point) / cell;
        var (column, row) = ((int)MathF.Floor(local.X), (int)MathF.Floor(local.Z));
        if (columns == 0 || local.X < 0 || local.Z < 0 || local.X > columns - 1 || local.Z > rows - 1) return null;

        column = Math.Min(column, columns - 2);
        row = Math.Min(row, rows - 2);
        var (x, z) = (local.X - column, local.Z - row);
        var (rightNear, leftFar) = (Height(column + 1, row), Height(column, row + 1));
        var height = x + z <= 1
            ? Height(column, row) * (1 - x - z) + rightNear * x + leftFar * z
            : Height(column + 1, row + 1) * (x + z - 1) + leftFar * (1 - x) + rightNear * (1 - z);
        return Transform.TransformPoint(new Vector3(local.X * cell, height, local.Z * cell)).Y;
    }

    private protected override bool CastLocal(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Triangle face)
    {
        distance = maxDistance;
        face = default;
        if (columns == 0 || !bounds.Grown(Slack).Meets(origin, direction, maxDistance, out var enter, out var leave)) return false;

        var blocks = new GridWalk(origin, direction, enter, leave, cell * BlockSize, blockColumns, blockRows);
        while (blocks.MoveNext())
        {
            var lowest = origin.Y + MathF.Min(direction.Y * blocks.From, direction.Y * blocks.To);
            if (lowest > highest[blocks.Row * blockColumns + blocks.Column] + Slack) continue;

            var cells = new GridWalk(origin, direction, MathF.Max(enter, blocks.From - Slack), MathF.Min(leave, blocks.To + Slack), cell, columns - 1, rows - 1);
            while (cells.MoveNext())
                if (CastCell(cells.Column, cells.Row, origin, direction, cells.From, cells.To, ref distance, ref face))
                    return true;
        }

        return false;
    }

    private protected override void FindNear(in Bounds box, List<Triangle> found)
    {
        if (columns == 0 || !box.Overlaps(bounds)) return;
        var lastColumn = Math.Min(columns - 2, (int)(box.Max.X / cell));
        var lastRow = Math.Min(rows - 2, (int)(box.Max.Z / cell));
        for (var row = Math.Max(0, (int)(box.Min.Z / cell)); row <= lastRow; row++)
            for (var column = Math.Max(0, (int)(box.Min.X / cell)); column <= lastColumn; column++)
            {
                var (near, far) = Faces(column, row);
                if (near.Bounds.Overlaps(box)) found.Add(near);
                if (far.Bounds.Overlaps(box)) found.Add(far);
            }
    }

    void FindHighest()
    {
        (blockColumns, blockRows) = ((columns - 2) / BlockSize + 1, (rows - 2) / BlockSize + 1);
        highest = new float[blockColumns * blockRows];
        Array.Fill(highest, float.NegativeInfinity);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // a height between two blocks belongs to both
                var height = Height(column, row);
                for (var blockRow = Math.Max(0, row - 1) / BlockSize; blockRow <= Math.Min(row / BlockSize, blockRows - 1); blockRow++)
                    for (var blockColumn = Math.Max(0, column - 1) / BlockSize; blockColumn <= Math.Min(column / BlockSize, blockColumns - 1); blockColumn++)
                    {
                        ref var block = ref highest[blockRow * blockColumns + blockColumn];
                        block = MathF.Max(block, height);
                    }
            }
    }

    bool CastCell(int column, int row, Vector3 origin, Vector3 direction, float enter, float leave, ref float distance, ref Triangle face)
    {
        var (a, b) = (origin.Y + direction.Y * enter, origin.Y + direction.Y * leave);
        var h00 = Height(column, row);
        var h10 = Height(column + 1, row);
        var h01 = Height(column, row + 1);
        var h11 = Height(column + 1, row + 1);
        if (MathF.Min(a, b) > MathF.Max(MathF.Max(h00, h10), MathF.Max(h01, h11)) + Slack) return false;
        if (MathF.Max(a, b) < MathF.Min(MathF.Min(h00, h10), MathF.Min(h01, h11)) - Slack) return false;

        var (near, far) = Faces(column, row);
        var found = false;
        if (near.Raycast(origin, direction, out var at) && at <= distance)
        {
            distance = at;
            face = near;
            found = true;
        }

        if (far.Raycast(origin, direction, out at) && at <= distance)
        {
            distance = at;
            face = far;
            found = true;
        }

        return found;
    }

    (Triangle Near, Triangle Far) Faces(int column, int row)
    {
        var (leftFar, rightNear) = (Corner(column, row + 1), Corner(column + 1, row));
        return (new Triangle(Corner(column, row), leftFar, rightNear), new Triangle(rightNear, leftFar, Corner(column + 1, row + 1)));
    }

    Vector3 Corner(int column, int row) => new(column * cell, Height(column, row), row * cell);

    float Height(int column, int row) => heights[row * columns + column];
}
