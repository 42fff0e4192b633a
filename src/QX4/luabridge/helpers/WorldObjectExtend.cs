/// <summary>Positions, rotations and scales of scene objects with separate numbers, for scripts. Setters ignore destroyed objects.</summary>
public static class WorldObjectExtend
{
    /// <summary>
    /// An extension method can be called on null, so a script may call this on an object that is
    /// already gone.
    /// </summary>
    public static void SetPosition(this WorldObject? obj, float x, float y, float z)
    {
        // The check has to come before Transform is read, since reading it from null would throw.
        if (obj.Exists()) obj.Transform.SetPosition(x, y, z);
    }

    public static void SetLocalPosition(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetLocalPosition(x, y, z);
    }

    /// <summary>
    /// Needs an object that exists: Transform is read without the check that the setters make.
    /// </summary>
    public static void GetPosition(this WorldObject obj, out float x, out float y, out float z) => obj.Transform.GetPosition(out x, out y, out z);

    public static void GetLocalPosition(this WorldObject obj, out float x, out float y, out float z) => obj.Transform.GetLocalPosition(out x, out y, out z);

    public static void SetRotation(this WorldObject? obj, float x, float y, float z, float w)
    {
        // The four quaternion components go on in the same order to TransformExtend.SetRotation,
        // which replaces the world rotation.
        if (obj.Exists()) obj.Transform.SetRotation(x, y, z, w);
    }

    public static void SetLocalRotation(this WorldObject? obj, float x, float y, float z, float w)
    {
        if (obj.Exists()) obj.Transform.SetLocalRotation(x, y, z, w);
    }

    public static void SetEulerAngles(this WorldObject? obj, float x, float y, float z)
    {
        // Angles for the world rotation; SetLocalEulerAngles is the form relative to the parent.
        if (obj.Exists()) obj.Transform.SetEulerAngles(x, y, z);
    }

    public static void SetLocalEulerAngles(this WorldObject? obj, float x, float y, float z)
    {
        if (obj.Exists()) obj.Transform.SetLocalEulerAngles(x, y, z);
    }

    public static void SetLocalScale(this WorldObject? obj, float x, float y, float z)
    {
        // A skipped call gives no sign to the caller; a script that needs to know can ask
        // MiscExt.IsNull first.
        if (obj.Exists()) obj.Transform.SetLocalScale(x, y, z);
    }

    /// <summary>
    /// Like the other getters, this needs an object that exists.
    /// </summary>
    public static void GetLocalScale(this WorldObject obj, out float x, out float y, out float z) => obj.Transform.GetLocalScale(out x, out y, out z);

    /// <summary>True if the object exists and is active, including its parents.</summary>
    public static bool IsLogicActive(this WorldObject? obj) => obj.Exists() && obj.ActiveSelf && obj.ActiveInScene;
}
