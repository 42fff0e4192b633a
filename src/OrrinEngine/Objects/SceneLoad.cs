using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>A scene that is being loaded. Await it, or yield it in a routine.</summary>
public sealed class SceneLoad : Wait
{
    readonly TaskCompletionSource<Scene> source = new();

    internal SceneLoad(string key, SceneMode mode) => (Key, Mode) = (key, mode);

    public string Key { get; }

    public SceneMode Mode { get; }

    public Task<Scene> Task => source.Task;

    public TaskAwaiter<Scene> GetAwaiter() => Task.GetAwaiter();

    internal void Finish(Scene scene) => source.SetResult(scene);

    internal void Fail(Exception error)
    {
        source.SetException(error);
        _ = Task.Exception; // it is in the log already, whether or not anybody waits
    }

    protected internal override bool IsOver(in WaitStart start) => Task.IsCompleted;
}
