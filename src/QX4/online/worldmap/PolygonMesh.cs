namespace WorldMap;

/// <summary>Cuts polygons into triangles.</summary>
static class PolygonMesh
{
    /// <summary>Triangulates a polygon by ear clipping.</summary>
    /// <param name="outline">Anticlockwise, without holes.</param>
    /// <param name="first">The number of its first point in the mesh.</param>
    public static void AddTriangles(ReadOnlySpan<Vector2> outline, int first, List<int> triangles)
    {
        var left = Enumerable.Range(0, outline.Length).ToList();
        for (var (i, misses) = (0, 0); left.Count > 2 && misses <= left.Count; i++)
        {
            var place = i % left.Count;
            var before = left[(place + left.Count - 1) % left.Count];
            var at = left[place];
            var after = left[(place + 1) % left.Count];
            if (!IsEar(outline, left, before, at, after))
            {
                misses++;
                continue;
            }

            triangles.AddRange([first + before, first + after, first + at]);
            left.RemoveAt(place);
            misses = 0;
        }
    }

    static bool IsEar(ReadOnlySpan<Vector2> outline, List<int> left, int before, int at, int after)
    {
        var a = outline[before];
        var b = outline[at];
        var c = outline[after];
        if (MapAirLineCal.Cross(b - a, c - b) <= 0) return false;
        foreach (var other in left)
        {
            if (other == before || other == at || other == after) continue;
            var p = outline[other];
            if (MapAirLineCal.Cross(b - a, p - a) >= 0 && MapAirLineCal.Cross(c - b, p - b) >= 0 && MapAirLineCal.Cross(a - c, p - c) >= 0) return false;
        }

        return true;
    }
}
