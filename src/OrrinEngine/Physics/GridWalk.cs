namespace OrrinEngine;

/// <summary>The cells of a grid under a ray, in its order. The grid starts at the origin; x counts columns and z rows.</summary>
struct GridWalk
{
    readonly float end;
    readonly int columns;
    readonly int rows;
    readonly int stepX;
    readonly int stepZ;
    readonly float everyX;
    readonly float everyZ;
    float nextX;
    float nextZ;
    bool hasBegun;

    /// <param name="enter">Where on the ray to begin, counted in lengths of its direction; it ends at <paramref name="leave"/>.</param>
    public GridWalk(Vector3 origin, Vector3 direction, float enter, float leave, float cell, int columns, int rows)
    {
        this.columns = columns;
        this.rows = rows;
        end = leave;
        To = enter;
        var start = origin + direction * enter;
        Column = Math.Clamp((int)MathF.Floor(start.X / cell), 0, columns - 1);
        Row = Math.Clamp((int)MathF.Floor(start.Z / cell), 0, rows - 1);
        (stepX, nextX, everyX) = Steps(origin.X, direction.X, Column, cell);
        (stepZ, nextZ, everyZ) = Steps(origin.Z, direction.Z, Row, cell);
    }

    public int Column { get; private set; }

    public int Row { get; private set; }

    /// <summary>The place on the ray where it enters the cell.</summary>
    public float From { get; private set; }

    /// <summary>The place on the ray where it leaves the cell, or ends.</summary>
    public float To { get; private set; }

    public bool MoveNext()
    {
        if (hasBegun && !Step()) return false;
        hasBegun = true;
        (From, To) = (To, MathF.Min(MathF.Min(nextX, nextZ), end));
        return From <= end;
    }

    /// <summary>Which way a ray crosses the grid lines of one axis: the direction, the distance to the first and between two.</summary>
    static (int Step, float Next, float Every) Steps(float origin, float direction, int index, float cell)
    {
        if (direction == 0) return (0, float.PositiveInfinity, float.PositiveInfinity);
        var line = (index + (direction > 0 ? 1 : 0)) * cell;
        return (MathF.Sign(direction), (line - origin) / direction, cell / MathF.Abs(direction));
    }

    bool Step()
    {
        if (To >= end) return false;
        if (nextX < nextZ)
        {
            Column += stepX;
            nextX += everyX;
        }
        else
        {
            Row += stepZ;
            nextZ += everyZ;
        }

        return (uint)Column < columns && (uint)Row < rows;
    }
}
