namespace Zarn;

/// <summary>A cubic Bézier curve.</summary>
public class Bezier
{
    public Vector3 p0;

    /// <summary>The control point at the start, relative to the start point.</summary>
    public Vector3 p1;

    /// <summary>The control point at the end, relative to the end point.</summary>
    public Vector3 p2;

    public Vector3 p3;

    /// <summary>Only used by scripts.</summary>
    public float ti;

    // The points that the factors of t³, t² and t belong to.
    Vector3 b0, b1, b2, b3;

    public float Ax, Ay, Az, Bx, By, Bz, Cx, Cy, Cz;

    public Bezier()
    {
    }

    public Bezier(Vector3 start, Vector3 startHandle, Vector3 endHandle, Vector3 end) => Set(start, startHandle, endHandle, end);

    public void Set(Vector3 start, Vector3 startHandle, Vector3 endHandle, Vector3 end)
    {
        p0 = start;
        p1 = startHandle;
        p2 = endHandle;
        p3 = end;
    }

    /// <param name="t">0 for the start, 1 for the end.</param>
    public Vector3 GetPointAtTime(float t)
    {
        if (!Mathx.Same(p0, b0) || !Mathx.Same(p1, b1) || !Mathx.Same(p2, b2) || !Mathx.Same(p3, b3)) FindFactors();
        return ((new Vector3(Ax, Ay, Az) * t + new Vector3(Bx, By, Bz)) * t + new Vector3(Cx, Cy, Cz)) * t + p0;
    }

    void FindFactors()
    {
        b0 = p0;
        b1 = p1;
        b2 = p2;
        b3 = p3;
        var c = 3 * p1;
        var b = 3 * (p3 + p2 - (p0 + p1)) - c;
        var a = p3 - p0 - c - b;
        Ax = a.X;
        Ay = a.Y;
        Az = a.Z;
        Bx = b.X;
        By = b.Y;
        Bz = b.Z;
        Cx = c.X;
        Cy = c.Y;
        Cz = c.Z;
    }
}
