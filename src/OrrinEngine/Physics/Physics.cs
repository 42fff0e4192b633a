namespace OrrinEngine;

/// <summary>
/// Queries all colliders. A ray hits surfaces from both sides, but not a solid collider in which it starts.
/// Layers are a mask, see <see cref="Layers.Mask"/>.
/// </summary>
public static class Physics
{
    /// <summary>Finds the nearest hit.</summary>
    public static bool Raycast(Vector3 origin, Vector3 direction, out RayHit hit, float maxDistance = float.PositiveInfinity, int layers = Layers.All, bool triggers = true)
    {
        hit = default;
        return CollisionWorld.Cast(origin, direction, maxDistance, layers, triggers, new Span<RayHit>(ref hit)) > 0;
    }

    public static bool Raycast(Vector3 origin, Vector3 direction, float maxDistance = float.PositiveInfinity, int layers = Layers.All, bool triggers = true) =>
        Raycast(origin, direction, out _, maxDistance, layers, triggers);

    public static bool Raycast(Ray ray, out RayHit hit, float maxDistance = float.PositiveInfinity, int layers = Layers.All, bool triggers = true) =>
        Raycast(ray.Origin, ray.Direction, out hit, maxDistance, layers, triggers);

    /// <summary>Writes the nearest hits to a buffer and returns their number. They are sorted by distance, with one for each collider.</summary>
    public static int Raycast(Vector3 origin, Vector3 direction, Span<RayHit> hits, float maxDistance = float.PositiveInfinity, int layers = Layers.All, bool triggers = true) =>
        CollisionWorld.Cast(origin, direction, maxDistance, layers, triggers, hits);

    /// <summary>All hits, sorted by distance, with one for each collider.</summary>
    public static RayHit[] RaycastAll(Vector3 origin, Vector3 direction, float maxDistance = float.PositiveInfinity, int layers = Layers.All, bool triggers = true)
    {
        var hits = new RayHit[16];
        while (true)
        {
            var count = CollisionWorld.Cast(origin, direction, maxDistance, layers, triggers, hits);
            if (count < hits.Length) return hits[..count];
            hits = new RayHit[hits.Length * 4];
        }
    }

    /// <summary>True if something stands between two points. Returns the hit nearest to the first one.</summary>
    public static bool Linecast(Vector3 from, Vector3 to, out RayHit hit, int layers = Layers.All, bool triggers = true) =>
        Raycast(from, to - from, out hit, (to - from).Length(), layers, triggers);

    public static bool Linecast(Vector3 from, Vector3 to, int layers = Layers.All, bool triggers = true) =>
        Linecast(from, to, out _, layers, triggers);

    /// <summary>Adds all colliders that touch a sphere to the list.</summary>
    public static void OverlapSphere(Vector3 center, float radius, List<Collider> found, int layers = Layers.All, bool triggers = true) =>
        CollisionWorld.FindTouching(new RoundedBox(center, Quaternion.Identity, Vector3.Zero, radius), layers, triggers, found);

    /// <summary>Adds all colliders that touch a box to the list.</summary>
    public static void OverlapBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> found, int layers = Layers.All, bool triggers = true) =>
        CollisionWorld.FindTouching(new RoundedBox(center, rotation, size / 2, 0), layers, triggers, found);

    /// <summary>Adds all colliders that contain a point to the list.</summary>
    public static void OverlapPoint(Vector3 point, List<Collider> found, int layers = Layers.All, bool triggers = true) =>
        OverlapSphere(point, 0, found, layers, triggers);

    /// <summary>Adds all map areas that contain a point to the list. The z coordinate is ignored.</summary>
    public static void OverlapPoint(Vector2 point, List<PolygonCollider> found, int layers = Layers.All) =>
        PolygonCollider.FindAt(point, layers, found);
}
