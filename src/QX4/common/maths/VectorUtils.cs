/// <summary>Checks that vectors and rotations contain only finite numbers. Values from other players may not.</summary>
public static class VectorUtils
{
    public static bool IsValid(this Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);

    public static bool IsValid(this Vector3 v) => float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z);

    public static bool IsValid(this Vector4 v) => float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z) && float.IsFinite(v.W);

    public static bool IsValid(this Quaternion q) => float.IsFinite(q.X) && float.IsFinite(q.Y) && float.IsFinite(q.Z) && float.IsFinite(q.W);
}
