/*
 * Stores a template path with its placement, and loads the template for the twin while the twin is
 * being configured.
 */
namespace UIBinding;

/// <summary>Declares an <see cref="ActivePrefabLoaderBinding"/>.</summary>
public class LuaActivePrefabLoaderBinding : LuaBoolBinding
{
    /// <summary>
    /// ParticlePrefabLoader has the value 0, so a declaration that doesn't set loadtype uses the
    /// particle loader.
    /// </summary>
    public enum LoadType { ParticlePrefabLoader, UIPrefabLoader }

    [Stored] public string PrefabPath = "";
    [Stored] public int SiblingIndex;
    [Stored] public bool ResetPos;
    [Stored] public Vector3 Position;
    [Stored] public Quaternion Rotation = Quaternion.Identity;
    [Stored] public Vector3 Scale = Vector3.One;
    [Stored] public Vector2 SizeDelta;
    [Stored] public LoadType loadtype;

    protected override Type TwinType => typeof(ActivePrefabLoaderBinding);

    protected override void Configure(SceneBehaviour twin)
    {
        // An empty path leaves the twin's Prefab as it is. Otherwise the twin gets the loader's
        // result and not the path.
        if (PrefabPath == "") return;
        ((ActivePrefabLoaderBinding)twin).Prefab = loadtype == LoadType.UIPrefabLoader ? Zarn.Loader.UIPrefabLoader(PrefabPath) : Zarn.Loader.ParticlePrefabLoader(PrefabPath);
    }
}
