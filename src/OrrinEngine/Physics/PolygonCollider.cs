namespace OrrinEngine;

/// <summary>
/// A flat area for maps, in the object's xy plane. Rays and other colliders ignore it; use
/// <see cref="Physics.OverlapPoint(Vector2, List{PolygonCollider}, int)"/>.
/// </summary>
public sealed class PolygonCollider : SceneBehaviour
{
    static readonly List<PolygonCollider> all = [];

    /// <summary>Closed outlines. An outline inside another one cuts a hole.</summary>
    [Stored] public List<Vector2[]> Outlines { get; set; } = [];

    /// <summary>True if the area contains a point in world space, ignoring z.</summary>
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
