using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace OrrinEngine;

/// <summary>All colliders that are on, sorted by place. Poses are taken over just before somebody asks.</summary>
static class CollisionWorld
{
    /// <summary>Metres up to which a ray's box is hardly larger than the ray.</summary>
    const float ShortRay = 50;

    static readonly List<Collider> moved = new(1024);
    static readonly List<Collider> candidates = new(1024);
    static DynamicTree tree = NewTree();

    public static void Add(Collider collider)
    {
        tree.AddProxy(collider, active: collider.Rigidbody.Exists());
        MarkMoved(collider);
    }

    public static void Remove(Collider collider)
    {
        tree.RemoveProxy(collider);
        candidates.Clear(); // they would keep the collider in memory, and with it the whole tree of its object
    }

    public static void MarkMoved(Collider collider)
    {
        if (collider.IsMarkedMoved) return;
        collider.IsMarkedMoved = true;
        moved.Add(collider);
    }

    public static void Sync()
    {
        foreach (var collider in moved)
        {
            collider.IsMarkedMoved = false;
            if (!collider.IsOn) continue;
            collider.TakePose();
            if (collider.Rigidbody.Exists())
                tree.ActivateProxy(collider);
            else
                tree.DeactivateProxy(collider);

            tree.Update(collider);
        }

        moved.Clear();
    }

    /// <summary>Finds the nearest hits, sorted by distance, with one for each collider.</summary>
    public static int Cast(Vector3 origin, Vector3 direction, float maxDistance, int layers, bool triggers, Span<RayHit> hits)
    {
        direction = Mathx.Normalize(direction);
        if (direction == Vector3.Zero || hits.IsEmpty) return 0;
        Sync();
        FindOnRay(origin, direction, maxDistance);
        var count = 0;
        foreach (var collider in candidates)
        {
            if (!IsWanted(collider, layers, triggers)) continue;
            var limit = count == hits.Length ? hits[^1].Distance : maxDistance;
            if (!collider.Box.Meets(origin, direction, limit) || !collider.Cast(origin, direction, limit, out var distance, out var normal)) continue;

            var place = count < hits.Length ? count++ : count - 1;
            while (place > 0 && hits[place - 1].Distance > distance)
            {
                hits[place] = hits[place - 1];
                place--;
            }

            hits[place] = new RayHit(collider, origin + direction * distance, normal, distance);
        }

        return count;
    }

    public static void FindTouching(in RoundedBox shape, int layers, bool triggers, List<Collider> found)
    {
        Sync();
        foreach (var collider in Near(shape.Bounds))
            if (IsWanted(collider, layers, triggers) && collider.Meets(shape, Vector3.Zero))
                found.Add(collider);
    }

    /// <summary>Adds all pairs that touch now or touched on their way since the last step. Some appear twice.</summary>
    public static void FindContacts(List<ContactPair> found)
    {
        Sync();
        var proxies = tree.Proxies;
        for (var i = 0; i < proxies.ActiveCount; i++)
        {
            var collider = (Collider)proxies[i];
            var box = ((IDynamicTreeProxy)collider).WorldBoundingBox;
            foreach (var other in Near(new Bounds(box.Min, box.Max)))
                if (other != collider && other.Rigidbody != collider.Rigidbody && Meet(collider, other))
                    found.Add(new ContactPair(collider, other));
        }

        for (var i = 0; i < proxies.ActiveCount; i++) ((Collider)proxies[i]).StartWay();
    }

    /// <summary>Whether two colliders touch, or touched on their way if one of them is swept.</summary>
    static bool Meet(Collider a, Collider b) => a.Meets(b, a.Swept || b.Swept ? a.Way - b.Way : Vector3.Zero);

    [ResetState]
    static void Reset()
    {
        moved.Clear();
        candidates.Clear();
        tree = NewTree();
    }

    static DynamicTree NewTree() => new(static (_, _) => false);

    static bool IsWanted(Collider collider, int layers, bool triggers) =>
        (layers & (1 << collider.WorldObject.Layer)) != 0 && (triggers || !collider.IsTrigger);

    /// <summary>The tree follows rays without an end. The way of a plane since the last frame is short, and few boxes are near it.</summary>
    static void FindOnRay(Vector3 origin, Vector3 direction, float maxDistance)
    {
        if (maxDistance <= ShortRay)
        {
            var end = origin + direction * maxDistance;
            Near(new Bounds(Vector3.Min(origin, end), Vector3.Max(origin, end)));
            return;
        }

        candidates.Clear();
        var sink = new Sink(candidates);
        tree.Query(ref sink, origin, direction);
    }

    static List<Collider> Near(in Bounds box)
    {
        candidates.Clear();
        var sink = new Sink(candidates);
        tree.Query(ref sink, new JBoundingBox(box.Min, box.Max));
        return candidates;
    }

    readonly struct Sink(List<Collider> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy item) => found.Add((Collider)item);
    }
}
