namespace OrrinEngine;

/// <summary>Triangles between rings of points that have one more point than spokes, since the last meets the first.</summary>
static class RingGrid
{
    /// <summary>Indices for a mesh of concentric rings, whose points run clockwise as seen from above.</summary>
    public static int[] Triangles(int rings, int spokes)
    {
        var triangles = new List<int>();
        for (var ring = 0; ring < rings; ring++)
            for (var spoke = 0; spoke < spokes; spoke++)
            {
                var inner = ring * (spokes + 1) + spoke;
                var outer = inner + spokes + 1;
                triangles.AddRange([inner, outer, inner + 1, inner + 1, outer, outer + 1]);
            }

        return [.. triangles];
    }
}
