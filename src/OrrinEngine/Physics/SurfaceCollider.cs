namespace OrrinEngine;

/// <summary>Base of colliders made of triangles. They are hit from both sides and have no inside, and two of them never touch each other.</summary>
public abstract class SurfaceCollider : Collider
{
    [KeptState("A scratch buffer, refilled before each use.")]
    static readonly List<Triangle> nearby = new(256);

    Matrix4x4 toWorld;
    Matrix4x4 toLocal;

    protected override Vector3 Place => toWorld.Translation;

    /// <summary>The surface's bounds in the object's space.</summary>
    private protected abstract Bounds LocalBounds { get; }

    public override bool Contains(Vector3 point) => false;

    internal override bool Cast(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Vector3 normal)
    {
        // The local direction keeps the world's measure of distance: it is as long as the scale makes it.
        var localOrigin = Vector3.Transform(origin, toLocal);
        var localDirection = Vector3.TransformNormal(direction, toLocal);
        normal = default;
        if (!CastLocal(localOrigin, localDirection, maxDistance, out distance, out var face)) return false;

        var a = Vector3.Transform(face.A, toWorld);
        var b = Vector3.Transform(face.B, toWorld);
        var c = Vector3.Transform(face.C, toWorld);
        normal = new Triangle(a, b, c).Normal;
        if (Vector3.Dot(normal, direction) > 0) normal = -normal;
        return true;
    }

    internal override bool Meets(in RoundedBox shape, Vector3 way)
    {
        var box = shape.Bounds;
        box.Add(new Bounds(box.Min - way, box.Max - way));
        nearby.Clear();
        FindNear(box.Transformed(toLocal), nearby);
        foreach (var face in nearby)
        {
            var a = Vector3.Transform(face.A, toWorld);
            var b = Vector3.Transform(face.B, toWorld);
            var c = Vector3.Transform(face.C, toWorld);
            // Near the origin single precision tells more places apart.
            var triangle = new Triangle(Vector3.Zero, b - a, c - a);
            if (shape.Meets(triangle, Quaternion.Identity, a, way)) return true;
        }

        return false;
    }

    internal override bool Meets(Collider other, Vector3 way) => other is SolidCollider && other.Meets(this, -way);

    protected override Bounds Refresh()
    {
        toWorld = Transform.LocalToWorld;
        toLocal = Transform.WorldToLocal;
        return LocalBounds.Transformed(toWorld);
    }

    /// <summary>The nearest triangle on a ray, with its distance in lengths of the direction.</summary>
    private protected abstract bool CastLocal(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Triangle face);

    /// <summary>Adds all triangles that may touch a box.</summary>
    private protected abstract void FindNear(in Bounds box, List<Triangle> found);
}
