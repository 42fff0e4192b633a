namespace Zarn;

/// <summary>Base of both kinds of scene managers, with one registered instance for each class.</summary>
/// <remarks>Managers set themselves up in <see cref="Construct"/> and clean up in <see cref="Release"/>, never in the engine's callbacks.</remarks>
public abstract class SceneSingleton<T> : SceneBehaviour where T : SceneSingleton<T>
{
    static T? instance;

    /// <summary>The scene that was active when the manager was created.</summary>
    public string BirthSceneName { get; private set; } = "";

    bool InstInit { get; set; }

    /// <summary>True if a manager exists. Never creates one.</summary>
    public static bool Exist => instance.Exists();

    protected static T? Registered => instance.OrNull();

    /// <summary>Destroys the manager, if there is one. Its scene object stays.</summary>
    public static void Destroy()
    {
        if (instance.Exists()) instance.ManDestroy();
    }

    /// <summary>Called once, after a getter has created or found the manager.</summary>
    protected virtual void OnInstConstruct() { }

    /// <summary>Called once when the component is created. Override it to initialise the manager.</summary>
    protected abstract void Construct();

    /// <summary>Called once when the manager ends. Override it to clean up.</summary>
    protected abstract void Release();

    protected sealed override void OnCreated()
    {
        if (instance.Exists() && instance != this)
        {
            // A scene that holds a kept manager was loaded again: the first one goes on.
            Enabled = false; // was never set up, so it must not take a step
            Engine.Destroy(this);
            return;
        }

        instance = (T)this;
        BirthSceneName = Scenes.Active.Name;
        Construct();
    }

    protected sealed override void OnDestroyed()
    {
        if (instance != this) return; // one that was dropped has nothing to release, even if it is the last to go
        try
        {
            Release();
        }
        finally
        {
            instance = null;
        }
    }

    protected static T? FindInstance() => instance = WorldObject.FindComponent<T>();

    /// <summary>Finds the manager, or creates a temporary one.</summary>
    protected static void FindOrCreateInstance()
    {
        if (FindInstance().Exists()) return;
        var name = typeof(T).FullName;
        Log.Info($"No instance of {name}, a temporary one is created.");
        instance = new WorldObject($"A Temp Instance of {name}").AddComponent<T>();
        if (!instance.Exists()) Log.Error($"Problem during the creation of {name}");
    }

    protected static void InstConstruct()
    {
        if (!instance.Exists() || instance.InstInit) return;
        instance.OnInstConstruct();
        instance.InstInit = true;
    }

    void ManDestroy()
    {
        Log.Info($"{typeof(T).FullName} ManDestroy");
        Engine.Destroy(this);
    }
}
