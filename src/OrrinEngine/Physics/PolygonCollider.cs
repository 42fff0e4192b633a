namespace OrrinEngine;

/// <summary>A flat area for maps, in the x and y of its object. Rays and other colliders don't meet it; points are asked for.</summary>
public sealed class PolygonCollider : SceneBehaviour
{
    static readonly List<PolygonCollider> all = [];

    /// <summary>Outlines, closed by themselves. One inside another cuts a hole.</summary>
    [Stored] public List<Vector2[]> Outlines { get; set; } = [];

    /// <summary>Whether it holds a point of the world, seen along z.</summary>
    public bool Contains(Vector2 point)
    {
        var local = Transform.InverseTransformPoint(new Vector3(point, Transform.Position.Z));
        var inside = false;
        foreach (var outline in Outlines)
            for (var (i, j) = (0, outline.Length - 1); i < outline.Length; j = i++)
            {
                var (a, b) = (outline[i], outline[j]);
                if (a.Y > local.Y != b.Y > local.Y && local.X < (b.X - a.X) * (local.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
            }

        return inside;
    }

    internal static void FindAt(Vector2 point, int layers, List<PolygonCollider> found)
    {
        foreach (var area in all)
            if ((layers & (1 << area.WorldObject.Layer)) != 0 && area.Contains(point))
                found.Add(area);
    }

    protected internal override void OnEnabled() => all.Add(this);

    protected internal override void OnDisabled() => all.Remove(this);

    [ResetState]
    static void Reset() => all.Clear();
}
