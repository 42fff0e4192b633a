using Zarn;

/// <summary>Loads another template as a child.</summary>
public class PrefabLoader : SceneBehaviour
{
    [Stored] public WorldObject? Prefab;

    /// <summary>The template's name, used if <see cref="Prefab"/> isn't set.</summary>
    [Stored] public string PrefabPath = "";

    [Stored] public bool LoadOnAwake = true;
    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public bool ResetRotation = true;
    [Stored] public Vector3 Rotation;
    [Stored] public bool ResetScale = true;
    [Stored] public Vector3 Scale = Vector3.One;

    /// <summary>The copy's size; zero keeps the template's.</summary>
    [Stored] public Vector2 SizeDelta;

    /// <summary>The loaded copy.</summary>
    public WorldObject? Go;

    public void LoadPrefab()
    {
        if (Go.Exists()) return;
        var template = Prefab.OrNull() ?? (PrefabPath == "" ? null : Loader.UIPrefabLoader(PrefabPath));
        if (!template.Exists()) return;
        Go = Engine.Instantiate(template, Transform);
        Go.Name = Prefab.Exists() ? Prefab.Name : PrefabPath;
        var place = Go.Transform;
        place.SiblingIndex = SiblingIndex;
        if (ResetPos) place.LocalPosition = Position;
        if (ResetRotation) place.LocalEuler = Rotation;
        if (ResetScale) place.LocalScale = Scale;
        if (SizeDelta.LengthSquared() >= 1e-10f && place is RectTransform rect) rect.SizeDelta = SizeDelta;
    }

    /// <summary>Does nothing in the running game. For editors.</summary>
    public void DestroyPrefab()
    {
        if (!Host.IsPlaying && Go.Exists()) Engine.DestroyNow(Go);
    }

    protected override void OnCreated()
    {
        if (LoadOnAwake) LoadPrefab();
    }
}
