namespace OrrinEngine;

/// <summary>A square piece of land and how much of its shape each level of detail loses.</summary>
sealed class TerrainChunk
{
    /// <summary>Metres that the surface is off by on average, for each level.</summary>
    readonly float[] errors = new float[TerrainVertex.Levels];

    public TerrainChunk(HeightMap land, int column, int row)
    {
        (Column, Row) = (column, row);
        var (left, low) = (column * TerrainMesh.ChunkCells, row * TerrainMesh.ChunkCells);
        var box = Bounds.Empty;
        for (var z = low; z <= low + TerrainMesh.ChunkCells; z++)
            for (var x = left; x <= left + TerrainMesh.ChunkCells; x++)
                box.Add(land.PointAt(x, z));

        Box = box;
        for (var level = 1; level < errors.Length; level++)
            errors[level] = MathF.Max(errors[level - 1] + 0.01f, ErrorOf(land, left, low, level));
    }

    /// <summary>Index of the chunk, counted from the land's south-west corner.</summary>
    public int Column { get; }

    public int Row { get; }

    public Bounds Box { get; }

    /// <summary>The coarsest level of detail whose error stays below the given metres. The fraction blends towards the next level.</summary>
    public float LevelFor(float error)
    {
        for (var level = 1; level < errors.Length; level++)
            if (errors[level] > error)
                return level - 1 + (error - errors[level - 1]) / (errors[level] - errors[level - 1]);

        return errors.Length - 1;
    }

    /// <summary>The mean difference in height, or in the coastline where steep land would stand out into the sea.</summary>
    static float ErrorOf(HeightMap land, int left, int low, int level)
    {
        const float foreshortening = 0.3f; // one looks at the sea from the side more than from above
        var sum = 0f;
        var count = 0;
        var overhang = 0;
        for (var z = low; z < low + TerrainMesh.ChunkCells; z++)
            for (var x = left; x < left + TerrainMesh.ChunkCells; x++)
            {
                var height = land[x, z];
                if (height < 0 && TerrainMesh.HeightAt(land, x, z, level) > 0) overhang++;
                if (height < -10) continue; // nobody sees the sea's floor
                var error = land.HeightAtLevel(x, z, level) - height;
                sum += error * error;
                count++;
            }

        var coast = overhang * land.CellSize / TerrainMesh.ChunkCells * foreshortening;
        return count == 0 ? coast : MathF.Max(MathF.Sqrt(sum / count), coast);
    }
}
