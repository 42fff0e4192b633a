/*
 * Keeps common vectors in static readonly fields, so that callers share one set of values and need
 * not build them for each use.
 */
namespace WorldMap;

/// <summary>Vectors shared by the map's code and scripts.</summary>
public static class Misc
{
    /// <summary>
    /// The direction of Vector3Back with a fourth component of 0.
    /// </summary>
    public static readonly Vector4 Vector4Back = new(0, 0, -1, 0);
    public static readonly Vector3 Vector3One = Vector3.One;
    public static readonly Vector3 Vector3Zero = Vector3.Zero;
    public static readonly Vector3 Vector3Back = new(0, 0, -1);
    public static readonly Vector3 Vector3Right = new(1, 0, 0);
    public static readonly Vector3 Vector3Left = new(-1, 0, 0);
    public static readonly Vector3 Vector3Up = new(0, 1, 0);
    public static readonly Vector3 Vector3Down = new(0, -1, 0);
    /// <summary>
    /// A Vector3 with z at 0, equal in value to Vector3Down.
    /// </summary>
    public static readonly Vector3 Vector2Down = new(0, -1, 0);
    public static readonly Vector3 ViewportCenter = new(0.5f, 0.5f, 0);
    public static readonly Vector2 Vector2One = Vector2.One;
    public static readonly Vector2 Vector2Zero = Vector2.Zero;
    public static readonly Vector2 Vector2Half = new(0.5f);
}
