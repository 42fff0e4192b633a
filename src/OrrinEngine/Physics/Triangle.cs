/*
 * Gives surface colliders their ray test, and Jitter's narrow phase a convex shape through
 * SupportMap and GetCenter.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace OrrinEngine;

/// <summary>One face of a surface, solid from both sides.</summary>
readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C) : ISupportMappable
{
    public Bounds Bounds => new(Vector3.Min(A, Vector3.Min(B, C)), Vector3.Max(A, Vector3.Max(B, C)));

    /// <summary>
    /// The corner order decides the sign; SurfaceCollider.Cast turns it against the ray.
    /// </summary>
    public Vector3 Normal => Mathx.Normalize(Vector3.Cross(B - A, C - A));

    /// <param name="distance">In lengths of the direction.</param>
    public bool Raycast(Vector3 origin, Vector3 direction, out float distance)
    {
        distance = 0;
        var (ab, ac) = (B - A, C - A);
        var p = Vector3.Cross(direction, ac);
        var determinant = Vector3.Dot(ab, p);
        // Zero means that the ray runs parallel to the plane or the triangle has no area.
        if (determinant == 0) return false;

        // A hair beyond its edges, so that no ray slips between two neighbours.
        const float edge = 1e-4f;
        var t = origin - A;
        // The hit is A + u * ab + v * ac. With corners (0,0,0), (1,0,0), (0,1,0), a ray from
        // (0.25,0.5,-2) along (0,0,1) gives u 0.25, v 0.5 and distance 2.
        var u = Vector3.Dot(t, p) / determinant;
        // Written negated so that NaN fails too.
        if (!(u >= -edge && u <= 1 + edge)) return false;
        var q = Vector3.Cross(t, ab);
        var v = Vector3.Dot(direction, q) / determinant;
        if (!(v >= -edge && u + v <= 1 + edge)) return false;
        distance = Vector3.Dot(ac, q) / determinant;
        return distance >= 0;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        var a = Vector3.Dot(A, d);
        var b = Vector3.Dot(B, d);
        var c = Vector3.Dot(C, d);
        result = a >= b && a >= c ? A : b >= c ? B : C;
    }

    public void GetCenter(out JVector point) => point = (A + B + C) / 3;
}
