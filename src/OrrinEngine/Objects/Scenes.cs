using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>The loaded scenes. Loading and unloading happen at the end of the frame that asked for it.</summary>
public static class Scenes
{
    static readonly List<Scene> all = [];
    static readonly Queue<SceneLoad> loads = new();
    static readonly Queue<(Scene Scene, TaskCompletionSource Done)> unloads = new();

    /// <summary>Raised after a scene's last <c>OnEnabled</c>, before any <c>OnStart</c>.</summary>
    public static event Action<Scene, SceneMode>? Loaded;

    /// <summary>Raised after a scene's last <c>OnDestroyed</c>.</summary>
    public static event Action<Scene>? Unloaded;

    /// <summary>All loaded scenes, including <see cref="Kept"/>.</summary>
    public static ReadOnlySpan<Scene> All => CollectionsMarshal.AsSpan(all);

    /// <summary>The scene to which new root objects are added.</summary>
    public static Scene Active { get; set; } = new("");

    /// <summary>The scene of the objects that are kept when scenes change.</summary>
    public static Scene Kept { get; private set; } = new("Kept");

    /// <summary>Makes a scene's root objects, without a scene yet; throws when the key is unknown or its file broken.</summary>
    internal static Func<string, IReadOnlyList<WorldObject>> Read { get; set; } = Assets.ReadScene;

    public static SceneLoad Load(string key, SceneMode mode = SceneMode.Single)
    {
        var load = new SceneLoad(key, mode);
        loads.Enqueue(load);
        return load;
    }

    public static Task Unload(Scene scene)
    {
        var done = new TaskCompletionSource();
        unloads.Enqueue((scene, done));
        return done.Task;
    }

    public static Scene? Find(string name) => all.Find(scene => scene.Name == name && scene.IsLoaded);

    internal static void RunRequests()
    {
        while (unloads.TryDequeue(out var unload))
        {
            if (unload.Scene.IsLoaded && unload.Scene != Kept) Remove(unload.Scene, successor: null);
            unload.Done.SetResult();
        }

        while (loads.TryDequeue(out var load)) Run(load);
    }

    [ResetInOrder]
    internal static void Reset()
    {
        loads.Clear();
        unloads.Clear();
        Read = Assets.ReadScene;
        Loaded = null;
        Unloaded = null;
        all.Clear();
        all.Add(Kept = new Scene("Kept") { IsLoaded = true });
        all.Add(Active = new Scene("") { IsLoaded = true });
    }

    /// <summary>Destroys what is in the scenes. Objects made meanwhile go too, so that tear-down code may ask for a manager.</summary>
    internal static void DestroyAll()
    {
        for (var round = 0; round < 10 && all.Exists(scene => scene.Roots.Length > 0); round++)
            for (var i = all.Count - 1; i >= 0; i--)
                all[i].DestroyAll();
    }

    static void Run(SceneLoad load)
    {
        IReadOnlyList<WorldObject> roots;
        try
        {
            roots = Read(load.Key);
        }
        catch (Exception error)
        {
            Log.Error($"Scene \"{load.Key}\" did not load: {error.Message}");
            load.Fail(error);
            return;
        }

        var isFirst = !all.Exists(old => old != Kept && old.Roots.Length > 0);
        var scene = new Scene(load.Key[(load.Key.IndexOf('_') + 1)..]) { IsLoaded = true };
        if (load.Mode == SceneMode.Single)
            foreach (var old in all.FindAll(old => old != Kept))
                Remove(old, successor: scene);

        if (!all.Contains(scene)) all.Add(scene);
        if (load.Mode == SceneMode.Single) Active = scene;
        foreach (var root in roots)
        {
            root.HomeScene = scene;
            scene.Add(root);
        }

        Lifecycle.Activate(roots.ToArray());
        Startup.RunAfterFirstScene();
        foreach (var listener in Delegate.EnumerateInvocationList(Loaded)) Callback.Run(() => listener(scene, load.Mode));
        if (load.Mode == SceneMode.Single && !isFirst && Gpu.IsReady) Assets.UnloadUnused(); // without a window, tests change scenes all the time
        load.Finish(scene);
    }

    /// <param name="successor">The scene that takes new objects when no other is left. Null creates an empty one.</param>
    static void Remove(Scene scene, Scene? successor)
    {
        scene.DestroyAll();
        scene.IsLoaded = false;
        all.Remove(scene);
        if (all.Count == 1) all.Add(successor ?? new Scene("") { IsLoaded = true });
        if (Active == scene) Active = all[^1];
        foreach (var listener in Delegate.EnumerateInvocationList(Unloaded)) Callback.Run(() => listener(scene));
    }
}
