namespace UIBinding;

/// <summary>Keeps <see cref="MainThreadDispatcher"/> going from the first scene on.</summary>
sealed class MainThreadDispatchHelper : SceneBehaviour
{
    static Thread? mainThread;

    /// <summary>True on the main thread. Before the first scene has loaded it is false on every thread.</summary>
    public static bool CheckIfMainThread() => Thread.CurrentThread == mainThread;

    [RunAfterFirstScene]
    public static void OnRuntimeMethodLoad()
    {
        mainThread = Thread.CurrentThread;
        var holder = MainThreadDispatcher.WorldObject = new WorldObject("UIBindingMainThreadDispatchHelper");
        Engine.Keep(holder);
        holder.AddComponent<MainThreadDispatchHelper>().StartRoutine(MainThreadDispatcher.Drain());
    }

    [ResetState]
    static void Reset() => mainThread = null;
}
