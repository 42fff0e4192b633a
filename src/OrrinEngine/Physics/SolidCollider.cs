/*
 * Answers ray, overlap and point queries from one world-space RoundedBox, which derived classes
 * build in Shape. Refresh rebuilds it from the transform, so a new Center or pose counts only
 * after the next Refresh.
 */
namespace OrrinEngine;

/// <summary>A collider with an inside: <see cref="BoxCollider"/>, <see cref="SphereCollider"/>, <see cref="CapsuleCollider"/>.</summary>
public abstract class SolidCollider : Collider
{
    RoundedBox shape;
    Vector3 center;

    /// <summary>The shape's centre, in the object's local space.</summary>
    [Stored]
    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            MarkChanged();
        }
    }

    protected override Vector3 Place => shape.Center;

    public override bool Contains(Vector3 point)
    {
        // When the collider is off, nothing is synced and the shape last built answers.
        if (IsOn) CollisionWorld.Sync();
        return shape.Contains(point);
    }

    internal override bool Cast(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Vector3 normal) =>
        shape.Raycast(origin, direction, out distance, out normal) && distance <= maxDistance;

    internal override bool Meets(in RoundedBox other, Vector3 way) => other.Meets(shape, shape.Rotation, shape.Center, way);

    /// <summary>
    /// This shape becomes the moving one in the other collider's test, so way keeps its sign.
    /// </summary>
    internal override bool Meets(Collider other, Vector3 way) => other.Meets(shape, way);

    protected override Bounds Refresh()
    {
        // Absolute scale keeps the extents of a mirrored object positive.
        shape = Shape(Transform.TransformPoint(center), Transform.Rotation, Vector3.Abs(Transform.LossyScale));
        return shape.Bounds;
    }

    private protected abstract RoundedBox Shape(Vector3 place, Quaternion rotation, Vector3 scale);
}
