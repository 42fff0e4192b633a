/// <summary>Transforms with separate numbers, for scripts.</summary>
public static class TransformExtend
{
    /// <summary>
    /// Replaces all three coordinates; to change just one, read the others first with GetPosition.
    /// </summary>
    public static void SetPosition(this Transform transform, float x, float y, float z) => transform.Position = new Vector3(x, y, z);

    /// <summary>
    /// Counts from the parent, whereas SetPosition takes world coordinates.
    /// </summary>
    public static void SetLocalPosition(this Transform transform, float x, float y, float z) => transform.LocalPosition = new Vector3(x, y, z);

    /// <summary>
    /// The tuple assignment goes through VectorParts.Deconstruct, so the order of the out
    /// parameters there decides which number lands where.
    /// </summary>
    public static void GetPosition(this Transform transform, out float x, out float y, out float z) => (x, y, z) = transform.Position;

    public static void GetLocalPosition(this Transform transform, out float x, out float y, out float z) => (x, y, z) = transform.LocalPosition;

    /// <summary>
    /// These are quaternion components, not angles, and they aren't normalised here. For example,
    /// (0, 0, 0, 1) means no rotation.
    /// </summary>
    public static void SetRotation(this Transform transform, float x, float y, float z, float w) => transform.Rotation = new Quaternion(x, y, z, w);

    /// <summary>
    /// Quaternion components as in SetRotation, but relative to the parent.
    /// </summary>
    public static void SetLocalRotation(this Transform transform, float x, float y, float z, float w) => transform.LocalRotation = new Quaternion(x, y, z, w);

    /// <summary>Returns the rotation as a quaternion. The passed values are ignored.</summary>
    public static void GetRotation(this Transform transform, ref float x, ref float y, ref float z, ref float w) => (x, y, z, w) = transform.Rotation;

    /// <summary>
    /// Takes three angles where SetRotation takes four components. Both set the world rotation, so
    /// the later call wins.
    /// </summary>
    public static void SetEulerAngles(this Transform transform, float x, float y, float z) => transform.Euler = new Vector3(x, y, z);

    /// <summary>
    /// Angles relative to the parent, so the parent's own rotation comes on top.
    /// </summary>
    public static void SetLocalEulerAngles(this Transform transform, float x, float y, float z) => transform.LocalEuler = new Vector3(x, y, z);

    public static void GetLocalEulerAngles(this Transform transform, out float x, out float y, out float z) => (x, y, z) = transform.LocalEuler;

    /// <summary>
    /// Replaces the scale and doesn't multiply it: two calls with 2 leave 2, not 4.
    /// </summary>
    public static void SetLocalScale(this Transform transform, float x, float y, float z) => transform.LocalScale = new Vector3(x, y, z);

    /// <summary>
    /// Gives the object's own factors, without the scale of its parents.
    /// </summary>
    public static void GetLocalScale(this Transform transform, out float x, out float y, out float z) => (x, y, z) = transform.LocalScale;

    /// <summary>Converts the local point (x, y, 0) to world space.</summary>
    public static void LuaTransformPoint(this Transform transform, ref float x, ref float y, ref float z) =>
        (x, y, z) = transform.TransformPoint(new Vector3(x, y, 0));

    /// <summary>Rotates the object about its own axes.</summary>
    public static void LuaTransformRotate(this Transform transform, float x, float y, float z) => transform.Rotate(new Vector3(x, y, z));

    /// <summary>The object's path, such as "/Root/Child"; empty for null.</summary>
    public static string GetPath(this Transform? transform) => transform.Exists() ? $"{transform.Parent.GetPath()}/{transform.Name}" : "";
}
