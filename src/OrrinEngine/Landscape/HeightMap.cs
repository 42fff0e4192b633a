namespace OrrinEngine;

/// <summary>Terrain heights on a square grid around the world's origin.</summary>
public sealed class HeightMap(int cells, float cellSize)
{
    /// <summary>Cells along one side. There is one more height than cells.</summary>
    public int Cells { get; } = cells;

    /// <summary>Number of heights along one side.</summary>
    public int Side => Cells + 1;

    public float CellSize { get; } = cellSize;

    /// <summary>Distance from the origin to the border, in metres.</summary>
    public float Half => Cells * CellSize / 2;

    /// <summary>Metres above the sea, row by row from the south-west corner.</summary>
    public float[] Heights { get; } = new float[(cells + 1) * (cells + 1)];

    public ref float this[int column, int row] => ref Heights[row * Side + column];

    /// <summary>The point in the world at a grid position.</summary>
    public Vector3 PointAt(int column, int row) =>
        new(column * CellSize - Half, this[column, row], row * CellSize - Half);

    /// <summary>The terrain height at a point; outside the grid, the height at its border.</summary>
    public float HeightAt(float x, float z)
    {
        var (column, row, u, v) = Locate(x, z);
        return Blend(this[column, row], this[column + 1, row], this[column, row + 1], this[column + 1, row + 1], u, v);
    }

    /// <summary>The height at a grid point on a simplified surface that uses only every second, fourth, eighth … point.</summary>
    public float HeightAtLevel(int column, int row, int level)
    {
        var step = 1 << level;
        var (left, low) = (column & ~(step - 1), row & ~(step - 1));
        var (u, v) = ((column - left) / (float)step, (row - low) / (float)step);
        if (u == 0 && v == 0) return this[column, row];
        var (right, high) = (Math.Min(left + step, Cells), Math.Min(low + step, Cells));
        return Blend(this[left, low], this[right, low], this[left, high], this[right, high], u, v);
    }

    /// <summary>The surface normal at a point.</summary>
    public Vector3 NormalAt(float x, float z)
    {
        var reach = CellSize / 2;
        var east = HeightAt(x - reach, z) - HeightAt(x + reach, z);
        var north = HeightAt(x, z - reach) - HeightAt(x, z + reach);
        return Vector3.Normalize(new Vector3(east, CellSize, north));
    }

    /// <summary>Interpolates the height within a cell. Its two triangles meet along the line from the north-west to the south-east corner, as in drawing and collisions.</summary>
    static float Blend(float southWest, float southEast, float northWest, float northEast, float u, float v) => u + v <= 1
        ? southWest * (1 - u - v) + southEast * u + northWest * v
        : northEast * (u + v - 1) + northWest * (1 - u) + southEast * (1 - v);

    (int Column, int Row, float U, float V) Locate(float x, float z)
    {
        x = Math.Clamp((x + Half) / CellSize, 0, Cells - 0.001f);
        z = Math.Clamp((z + Half) / CellSize, 0, Cells - 0.001f);
        return ((int)x, (int)z, x - (int)x, z - (int)z);
    }
}
