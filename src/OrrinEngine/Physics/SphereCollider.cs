namespace OrrinEngine;

public sealed class SphereCollider : SolidCollider
{
    float radius = 0.5f;

    /// <summary>Radius in local space. It is multiplied by the largest component of the object's scale.</summary>
    [Stored]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            MarkChanged();
        }
    }

    private protected override RoundedBox Shape(Vector3 place, Quaternion rotation, Vector3 scale) =>
        new(place, rotation, Vector3.Zero, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}
