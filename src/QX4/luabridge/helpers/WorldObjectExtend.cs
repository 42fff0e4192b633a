/// <summary>Poses of scene objects as numbers, for scripts. Setting does nothing to an object that is gone.</summary>
public static class WorldObjectExtend
{
    public static void SetPosition(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetPosition(x, y, z);
    }

    public static void SetLocalPosition(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetLocalPosition(x, y, z);
    }

    public static void GetPosition(this WorldObject obj, out float x, out float y, out float z) => obj.Transform.GetPosition(out x, out y, out z);

    public static void GetLocalPosition(this WorldObject obj, out float x, out float y, out float z) => obj.Transform.GetLocalPosition(out x, out y, out z);

    public static void SetRotation(this WorldObject? obj, float x, float y, float z, float w)
    {
        if (obj.Exists()) obj.Transform.SetRotation(x, y, z, w);
    }

    public static void SetLocalRotation(this WorldObject? obj, float x, float y, float z, float w)
    {
        if (obj.Exists()) obj.Transform.SetLocalRotation(x, y, z, w);
    }

    public static void SetEulerAngles(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetEulerAngles(x, y, z);
    }

    public static void SetLocalEulerAngles(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetLocalEulerAngles(x, y, z);
    }

    public static void SetLocalScale(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetLocalScale(x, y, z);
    }

    public static void GetLocalScale(this WorldObject obj, out float x, out float y, out float z) => obj.Transform.GetLocalScale(out x, out y, out z);

    /// <summary>There, active itself and under active parents.</summary>
    public static bool IsLogicActive(this WorldObject? obj) => obj.Exists() && obj.ActiveSelf && obj.ActiveInScene;
}
