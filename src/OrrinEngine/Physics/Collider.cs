using Jitter2.Collision;
using Jitter2.LinearMath;

namespace OrrinEngine;

/// <summary>
/// Base of shapes that rays hit and that report contacts. A collider belongs to the nearest <see cref="OrrinEngine.Rigidbody"/> on its object or
/// above. Colliders without one never touch each other, and neither do two of the same body.
/// </summary>
public abstract class Collider : SceneBehaviour, IDynamicTreeProxy
{
    /// <summary>Bounds far below the world, used for a pose that isn't finite. Such a pose would damage the tree of colliders for good.</summary>
    static readonly Bounds nowhere = Bounds.At(new Vector3(0, -1e7f, 0), Vector3.One);

    readonly Action onMoved;
    Vector3 lastPlace;

    [Stored] bool isTrigger;

    protected Collider() => onMoved = () => CollisionWorld.MarkMoved(this);

    /// <summary>Triggers report when other colliders enter, stay and exit. Others report only the first touch.</summary>
    public bool IsTrigger { get => isTrigger; set => isTrigger = value; }

    /// <summary>
    /// Continuous collision detection, for small and fast objects: reports everything on the way since the last physics step. Enabling it starts a
    /// new way.
    /// </summary>
    [Stored] public bool Swept { get; set; }

    /// <summary>The body that owns it, if any.</summary>
    public Rigidbody? Rigidbody { get; private set; }

    /// <summary>The axis-aligned bounding box in world space.</summary>
    public Bounds Bounds
    {
        get
        {
            if (IsOn) CollisionWorld.Sync();
            return Box;
        }
    }

    /// <summary>Changes whenever the contacts end without a notification: when the collider is switched off or on.</summary>
    internal int Stint { get; private set; }

    internal Bounds Box { get; private set; }

    /// <summary>
    /// The movement since the last physics step, which decides whether a swept collider met this one. Unless it is swept itself, a collider that moved
    /// farther than its own size was placed there, and met nothing on the way.
    /// </summary>
    internal Vector3 Way
    {
        get
        {
            if (!Swept && !Rigidbody.Exists()) return Vector3.Zero;
            var way = Place - lastPlace;
            return IsFinite(way) && (Swept || way.LengthSquared() <= Box.Size.LengthSquared()) ? way : Vector3.Zero;
        }
    }

    internal bool IsMarkedMoved { get; set; }

    int IDynamicTreeProxy.NodePtr { get; set; }

    int Jitter2.DataStructures.IPartitionedSetIndex.SetIndex { get; set; } = -1;

    JVector IDynamicTreeProxy.Velocity => JVector.Zero;

    JBoundingBox IDynamicTreeProxy.WorldBoundingBox
    {
        get
        {
            var box = Box;
            box.Add(new Bounds(Box.Min - Way, Box.Max - Way));
            return new JBoundingBox(box.Min, box.Max);
        }
    }

    /// <summary>The shape's centre in world space.</summary>
    protected abstract Vector3 Place { get; }

    /// <summary>True if a point in world space lies inside. Surfaces have no inside.</summary>
    public abstract bool Contains(Vector3 point);

    /// <summary>Tests a ray against this collider only. A ray that starts inside a solid collider doesn't hit it.</summary>
    public bool Raycast(Ray ray, out RayHit hit, float maxDistance = float.PositiveInfinity)
    {
        if (IsOn) CollisionWorld.Sync();
        hit = default;
        if (!Cast(ray.Origin, ray.Direction, maxDistance, out var distance, out var normal)) return false;
        hit = new RayHit(this, ray.At(distance), normal, distance);
        return true;
    }

    /// <summary>Updates the shape from its object's pose and returns its bounding box.</summary>
    protected abstract Bounds Refresh();

    internal abstract bool Cast(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Vector3 normal);

    /// <summary>Whether a shape touches this one somewhere on its way to its place.</summary>
    internal abstract bool Meets(in RoundedBox shape, Vector3 way);

    internal abstract bool Meets(Collider other, Vector3 way);

    internal void TakePose()
    {
        var box = Refresh();
        Box = IsFinite(box.Size) ? box : nowhere;
        Rigidbody = WorldObject.GetComponentInParent<Rigidbody>(includeInactive: true);
    }

    internal void StartWay() => lastPlace = Place;

    /// <summary>Call it after changing the shape.</summary>
    protected void MarkChanged()
    {
        if (IsOn) CollisionWorld.MarkMoved(this);
    }

    protected internal override void OnEnabled()
    {
        Stint++;
        TakePose();
        StartWay();
        CollisionWorld.Add(this);
        Transform.BecameStale += onMoved;
    }

    protected internal override void OnDisabled()
    {
        Stint++;
        Transform.BecameStale -= onMoved;
        CollisionWorld.Remove(this);
    }

    static bool IsFinite(Vector3 v) => float.IsFinite(v.X + v.Y + v.Z);
}
