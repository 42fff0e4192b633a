using UIBinding;

namespace Zarn.Realtime;

/// <summary>Keeps <see cref="MainThreadDispatcher"/> going from the first scene on.</summary>
sealed class MainThreadDispatchHelper : SceneBehaviour
{
    static Thread? _mainThread;

    /// <summary>False everywhere until the first scene is there.</summary>
    public static bool CheckIfMainThread() => Thread.CurrentThread == _mainThread;

    [RunAfterFirstScene]
    public static void OnRuntimeMethodLoad()
    {
        _mainThread = Thread.CurrentThread;
        var holder = MainThreadDispatcher.WorldObject = new WorldObject("MainThreadDispatchHelper(Realtime)");
        Engine.Keep(holder);
        holder.AddComponent<MainThreadDispatchHelper>().StartRoutine(MainThreadDispatcher.DispatchActions.Drain(holder));
    }

    [ResetState]
    static void Reset() => _mainThread = null;
}
