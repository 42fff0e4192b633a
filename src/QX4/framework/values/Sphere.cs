namespace Zarn;

/// <summary>The sphere that encloses a box.</summary>
public struct Sphere(Bounds bounds)
{
    public Vector3 Center = bounds.Center;
    public float Radius = bounds.Size.Length() * 0.5f;
}
