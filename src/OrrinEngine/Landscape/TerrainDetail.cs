namespace OrrinEngine;

/// <summary>
/// Chooses the level of detail for every place of the land: a number for each corner between chunks, blended between them.
/// Neighbouring corners differ by one at most, so neighbouring chunks do too.
/// </summary>
sealed class TerrainDetail(int chunksAlongSide)
{
    readonly int side = chunksAlongSide + 1;
    readonly int[] neighbours = new int[(chunksAlongSide + 1) * (chunksAlongSide + 1)];

    /// <summary>Levels of detail at the chunks' corners, row by row from the south-west, as the shader reads them.</summary>
    public float[] Corners { get; } = new float[(chunksAlongSide + 1) * (chunksAlongSide + 1)];

    /// <param name="error">How far off the land may look, in metres for each metre of distance.</param>
    public void Choose(TerrainChunk[] chunks, Vector3 eye, float error)
    {
        Array.Clear(Corners);
        Array.Clear(neighbours);
        foreach (var chunk in chunks)
        {
            var level = chunk.LevelFor(Vector3.Distance(eye, chunk.Box.Nearest(eye)) * error);
            for (var corner = 0; corner < 4; corner++)
            {
                var i = (chunk.Row + corner / 2) * side + chunk.Column + corner % 2;
                Corners[i] += level;
                neighbours[i]++;
            }
        }

        for (var i = 0; i < Corners.Length; i++)
            Corners[i] = neighbours[i] > 0 ? Corners[i] / neighbours[i] : TerrainVertex.Levels - 1;

        // forwards and backwards once is enough for limits to reach everywhere
        for (var i = 0; i < Corners.Length; i++) Limit(i, -1, -side);
        for (var i = Corners.Length - 1; i >= 0; i--) Limit(i, 1, side);
    }

    /// <summary>The level of detail of a chunk, which is that of its finest corner.</summary>
    public int LevelOf(int column, int row)
    {
        if (column < 0 || row < 0 || column >= side - 1 || row >= side - 1) return 0;
        var i = row * side + column;
        return (int)MathF.Min(MathF.Min(Corners[i], Corners[i + 1]), MathF.Min(Corners[i + side], Corners[i + side + 1]));
    }

    void Limit(int corner, int besides, int aboveOrBelow)
    {
        var column = corner % side + besides;
        if (column >= 0 && column < side) Corners[corner] = MathF.Min(Corners[corner], Corners[corner + besides] + 1);
        var other = corner + aboveOrBelow;
        if (other >= 0 && other < Corners.Length) Corners[corner] = MathF.Min(Corners[corner], Corners[other] + 1);
    }
}
