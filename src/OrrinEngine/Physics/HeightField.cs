namespace OrrinEngine;

/// <summary>Terrain from a grid of heights. The grid begins at the object's position, with x to the right and z forward.</summary>
public sealed class HeightField : SurfaceCollider
{
    /// <summary>The tolerance in metres: positions on a long ray are rounded by about that much.</summary>
    const float Slack = 0.01f;

    float[] heights = [];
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

        (this.heights, this.columns, rows, cell) = (heights, columns, heights.Length / columns, cellSize);
        bounds = new Bounds(
            new Vector3(0, heights.Min(), 0),
            new Vector3((columns - 1) * cellSize, heights.Max(), (rows - 1) * cellSize));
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

        // Walks the cells along the ray while the ray is between the lowest and the highest ground.
        var start = origin + direction * enter;
        var column = Math.Clamp((int)MathF.Floor(start.X / cell), 0, columns - 2);
        var row = Math.Clamp((int)MathF.Floor(start.Z / cell), 0, rows - 2);
        var (stepX, nextX, everyX) = Steps(origin.X, direction.X, column);
        var (stepZ, nextZ, everyZ) = Steps(origin.Z, direction.Z, row);
        var at = enter;
        while (column >= 0 && row >= 0 && column < columns - 1 && row < rows - 1 && at <= leave)
        {
            var next = MathF.Min(MathF.Min(nextX, nextZ), leave);
            if (CastCell(column, row, origin, direction, at, next, ref distance, ref face)) return true;
            at = next;
            if (nextX < nextZ)
            {
                column += stepX;
                nextX += everyX;
            }
            else
            {
                if (stepZ == 0) break;
                row += stepZ;
                nextZ += everyZ;
            }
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

    /// <summary>Which way a ray crosses the grid lines of one axis: the direction, the distance to the first and between two.</summary>
    (int Step, float Next, float Every) Steps(float origin, float direction, int index)
    {
        if (direction == 0) return (0, float.PositiveInfinity, float.PositiveInfinity);
        var line = (index + (direction > 0 ? 1 : 0)) * cell;
        return (MathF.Sign(direction), (line - origin) / direction, cell / MathF.Abs(direction));
    }

    bool CastCell(int column, int row, Vector3 origin, Vector3 direction, float enter, float leave, ref float distance, ref Triangle face)
    {
        var (a, b) = (origin.Y + direction.Y * enter, origin.Y + direction.Y * leave);
        var (h00, h10, h01, h11) = (Height(column, row), Height(column + 1, row), Height(column, row + 1), Height(column + 1, row + 1));
        if (MathF.Min(a, b) > MathF.Max(MathF.Max(h00, h10), MathF.Max(h01, h11)) + Slack) return false;
        if (MathF.Max(a, b) < MathF.Min(MathF.Min(h00, h10), MathF.Min(h01, h11)) - Slack) return false;

        var (near, far) = Faces(column, row);
        var found = false;
        if (near.Raycast(origin, direction, out var at) && at <= distance) (distance, face, found) = (at, near, true);
        if (far.Raycast(origin, direction, out at) && at <= distance) (distance, face, found) = (at, far, true);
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
