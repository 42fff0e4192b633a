using Zarn;

namespace UIBinding;

/// <summary>Loads a template below its object, with its own script if <see cref="ClassName"/> is set.</summary>
public class LuaPrefabBinding : LuaPartBinding
{
    [Stored] public WorldObject? Prefab;
    [Stored] public string? ClassName;

    /// <summary>The template's name, used if <see cref="Prefab"/> isn't set.</summary>
    [Stored] public string? PrefabPath;

    /// <summary>Loads the template when the page is created. Otherwise a script calls <see cref="Load"/>.</summary>
    [Stored] public bool LoadOnAwake = true;

    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public Quaternion Rotation = Quaternion.Identity;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Vector2 SizeDelta;

    public WorldObject? Go;

    /// <summary>The objects of the copy by name. If names are equal, the first one counts.</summary>
    public Dictionary<string, WorldObject> AllObjs = [];

    internal override string? ScriptName => ClassName;

    public void Load()
    {
        if (Go.Exists()) return;
        var template = Prefab.OrNull() ?? (string.IsNullOrEmpty(PrefabPath) ? null : Loader.UIPrefabLoader(PrefabPath));
        Go = new Placement(SiblingIndex, ResetPos ? Position : null, Rotation, Scale, SizeDelta).Copy(template, Transform);
        foreach (var part in Go.OrNull()?.GetComponentsInChildren<Transform>(includeInactive: true) ?? []) AllObjs.TryAdd(part.Name, part.WorldObject);
    }

    protected override void Build()
    {
        if (LoadOnAwake) Load();
    }
}
