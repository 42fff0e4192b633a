/*
 * Makes smooth noise in three dimensions without stored state, so the same point gives the same
 * value on any thread. Layers sums ever finer and weaker Soft noise, Soft blends the eight corners
 * of the unit cube around a point, and Random scrambles the coordinates of a corner into its
 * value.
 */
using System.Runtime.CompilerServices;

namespace LandscapeMaker;

/// <summary>Chance in space, from which clouds and crowns are made.</summary>
static class Mist
{
    /// <summary>0 to about 1: soft lumps with smaller ones in them.</summary>
    public static float Layers(Vector3 p, int layers)
    {
        float weight = 0.5f, sum = 0;
        for (var i = 0; i < layers; i++)
        {
            sum += weight * Soft(p);
            // The scale is slightly off 2 and the point shifts, so that the corners of successive
            // layers don't line up.
            p = p * 2.03f + new Vector3(7.1f, 3.7f, 5.3f);
            weight *= 0.5f;
        }

        return sum;
    }

    /// <summary>0 to 1, without connection to the neighbours.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Random(Vector3 p)
    {
        p *= new Vector3(0.1031f, 0.1030f, 0.0973f);
        p -= Floor(p);
        p += new Vector3(p.X * (p.Y + 33.33f) + p.Y * (p.Z + 33.33f) + p.Z * (p.X + 33.33f));
        var chance = (p.X + p.Y) * p.Z;
        return chance - MathF.Floor(chance);
    }

    static float Soft(Vector3 p)
    {
        var corner = Floor(p);
        var t = p - corner;
        // Flat at 0 and 1, so that cubes join without a crease: 0.25 becomes 0.156.
        t = t * t * (new Vector3(3) - 2 * t);
        return float.Lerp(Plane(corner, t), Plane(corner + Vector3.UnitZ, t), t.Z);
    }

    static float Plane(Vector3 corner, Vector3 t) => float.Lerp(
        float.Lerp(Random(corner), Random(corner + Vector3.UnitX), t.X),
        float.Lerp(Random(corner + Vector3.UnitY), Random(corner + new Vector3(1, 1, 0)), t.X),
        t.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector3 Floor(Vector3 p) => new(MathF.Floor(p.X), MathF.Floor(p.Y), MathF.Floor(p.Z));
}
