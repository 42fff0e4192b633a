/*
 * Creates one particle object below its own transform, either on creation if LoadOnAwake is set or
 * when LoadPrefab is called. Go holds that copy, and LoadPrefab returns it as long as it exists;
 * after DestroyPrefab the next call makes a new one.
 */
using Zarn;

/// <summary>Creates a copy of a particle template below its object.</summary>
public class UIParticleLoader : SceneBehaviour
{
    [Stored] public WorldObject? Prefab;

    /// <summary>A name in particle_prefab, used if <see cref="Prefab"/> isn't set.</summary>
    [Stored] public string? PrefabPath;

    [Stored] public int SiblingIndex;
    [Stored] public bool ResetScale;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public bool LoadOnAwake = true;

    public WorldObject? Go { get; private set; }

    public WorldObject? LoadPrefab()
    {
        if (Go.Exists()) return Go;
        // Prefab takes precedence over PrefabPath; with neither, nothing is created and the result
        // is null.
        var template = Prefab.OrNull() ?? (string.IsNullOrEmpty(PrefabPath) ? null : Loader.ParticlePrefabLoader(PrefabPath));
        if (!template.Exists()) return null;
        Go = Engine.Instantiate(template, Transform);
        (Go.Name, Go.Transform.SiblingIndex) = (Prefab.Exists() ? Prefab.Name : PrefabPath!, SiblingIndex);
        // Unless ResetScale or ResetPos is set, the copy keeps the scale or position it got on
        // instantiation.
        if (ResetScale) Go.Transform.LocalScale = Scale;
        if (ResetPos) Go.Transform.LocalPosition = Position;
        return Go;
    }

    public void DestroyPrefab() => Engine.DestroyNow(Go);

    protected override void OnCreated()
    {
        if (LoadOnAwake) LoadPrefab();
    }
}
