namespace OrrinEngine;

/// <summary>The point at which a ray hit a collider.</summary>
/// <param name="Normal">Points against the ray, whichever side of a surface was hit.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public Transform Transform => Collider.Transform;

    /// <summary>The body that owns the collider, if any.</summary>
    public Rigidbody? Rigidbody => Collider.Rigidbody;
}
