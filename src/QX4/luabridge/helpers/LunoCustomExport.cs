using Zarn;

/// <summary>Reads vectors and rotations from message tables, for scripts. Missing values are all zeros, even for rotations.</summary>
public static partial class LunoCustomExport
{
    public static Vector3 GetVector3(this Dictionary<string, object?> dic, string key) => dic.Get<Vector3>(key);

    public static Vector2 GetVector2(this Dictionary<string, object?> dic, string key) => dic.Get<Vector2>(key);

    public static Quaternion GetQuaternion(this Dictionary<string, object?> dic, string key) => dic.Get<Quaternion>(key);

    public static Vector3 GetVector3(this Dictionary<byte, object?> dic, byte key) => dic.Get<Vector3>(key);

    public static Vector2 GetVector2(this Dictionary<byte, object?> dic, byte key) => dic.Get<Vector2>(key);

    public static Quaternion GetQuaternion(this Dictionary<byte, object?> dic, byte key) => dic.Get<Quaternion>(key);
}
