namespace UIBinding;

/// <summary>Shows a template below its object while its value is true. The copy is created on first use.</summary>
public class ActivePrefabLoaderBinding : BooleanBinding
{
    [Stored] public WorldObject? Prefab;
    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public Quaternion Rotation = Quaternion.Identity;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Vector2 SizeDelta;

    public WorldObject? Go;

    public void LoadPrefab()
    {
        if (!Go.Exists()) Go = new Placement(SiblingIndex, ResetPos ? Position : null, Rotation, Scale, SizeDelta).Copy(Prefab, Transform);
    }

    /// <summary>Does nothing in the running game. For editors.</summary>
    public void DestroyPrefab()
    {
        if (!Host.IsPlaying && Go.Exists()) Engine.DestroyNow(Go);
    }

    protected override void ApplyNewValue(bool newValue)
    {
        if (Go.Exists()) Go.SetActive(newValue);
        else if (newValue) LoadPrefab();
    }
}
