using System.Collections;

namespace Zarn;

/// <summary>Loads content from the package by short names. Missing content gives null.</summary>
public static partial class Loader
{
    static readonly List<IDisposable> handles = []; // they keep what was loaded until the scripts let go of all at once

    /// <summary>Loads the component on a template's root. It is not a copy.</summary>
    /// <param name="assetName">A full key.</param>
    public static T? SceneBehaviourLoader<T>(string assetName) where T : SceneBehaviour =>
        PrefabLoader(assetName).OrNull()?.GetComponent<T>();

    /// <param name="priority">Not used: scenes are loaded one after the other, in the order of the calls.</param>
    public static Task<Scene> LoadSceneAsync(string sceneName, SceneMode loadSceneMode = SceneMode.Single, int priority = 100) =>
        Scenes.Load($"scene_{sceneName}", loadSceneMode).Task;

    /// <summary>Loads a scene as a routine, which ends when the scene is loaded.</summary>
    [PublicApi]
    public static IEnumerator LoadScene(string sceneName, SceneMode loadSceneMode = SceneMode.Single, int priority = 100)
    {
        yield return Scenes.Load($"scene_{sceneName}", loadSceneMode);
    }

    /// <summary>Unloads all assets that are not in use.</summary>
    public static void UnloadUnusedAssets()
    {
        Log.Warning("UnloadUnusedAssets");
        CloseHandles();
        Assets.UnloadUnused();
    }

    /// <summary>Releases everything that was loaded so far. It is unloaded with the next clean-up, unless it is in use or loaded again by then.</summary>
    internal static void CloseHandles()
    {
        foreach (var handle in handles) handle.Dispose();
        handles.Clear();
    }

    /// <summary>Unloads all assets, even those in use: the next load reads the file again.</summary>
    public static void ForceUnloadAllAssets()
    {
        Log.Warning("ForceUnloadAllAssets");
        handles.Clear();
        Assets.UnloadAll();
    }

    [ResetState]
    static void Reset() => handles.Clear();

    static T? LoadAsset<T>(string key, bool logError = true) where T : EngineObject
    {
        if (!logError && !HasAsset(key)) return null;
        var handle = Assets.Load<T>(key);
        handles.Add(handle);
        return handle.Asset;
    }

    static EngineObject? LoadAsset(string key, Type type)
    {
        var handle = Assets.Load(key, type);
        handles.Add(handle);
        return handle.Asset;
    }

    static bool HasAsset(string key) => Assets.Has(key);

    /// <summary>Loads without keeping a handle.</summary>
    static T? Read<T>(string key) where T : EngineObject => Assets.Get<T>(key);
}
