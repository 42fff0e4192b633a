namespace OrrinEngine;

/// <summary>The volume that a camera can see: six planes whose normals point inwards.</summary>
public readonly struct Frustum
{
    readonly Planes planes;

    /// <param name="worldToClip">View times projection, with clip depth from -w to w.</param>
    public Frustum(in Matrix4x4 worldToClip)
    {
        var m = Matrix4x4.Transpose(worldToClip);
        var x = Row(m, 0);
        var y = Row(m, 1);
        var z = Row(m, 2);
        var w = Row(m, 3);
        planes[0] = Unit(w + x);
        planes[1] = Unit(w - x);
        planes[2] = Unit(w + y);
        planes[3] = Unit(w - y);
        planes[4] = Unit(w + z);
        planes[5] = Unit(w - z);
    }

    /// <summary>The planes in the order left, right, bottom, top, near, far.</summary>
    public Plane this[int index] => planes[index];

    /// <summary>False if the box is certainly outside. Some boxes just outside give true.</summary>
    public bool MaySee(in Bounds box)
    {
        var center = box.Center;
        var half = box.Extents;
        foreach (var plane in planes)
            if (Plane.DotCoordinate(plane, center) + Vector3.Dot(Vector3.Abs(plane.Normal), half) < 0)
                return false;

        return true;
    }

    /// <summary>False if the sphere is certainly outside. Some spheres just outside give true.</summary>
    public bool MaySee(Vector3 center, float radius)
    {
        foreach (var plane in planes)
            if (Plane.DotCoordinate(plane, center) < -radius)
                return false;

        return true;
    }

    static Vector4 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2], m[row, 3]);

    static Plane Unit(Vector4 plane) => Plane.Normalize(new Plane(plane));

    [System.Runtime.CompilerServices.InlineArray(6)]
    struct Planes
    {
        Plane first;
    }
}
