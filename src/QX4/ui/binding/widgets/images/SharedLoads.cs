namespace UIBinding;

/// <summary>Loads a picture once for all bindings of one class that ask for it meanwhile.</summary>
sealed class SharedLoads<T> where T : EngineObject
{
    readonly Dictionary<(Type Binding, string Name), List<Action<T>>> waiting = [];

    /// <summary>
    /// Loads a picture and shows it when it is ready. Requests for the same name share one load. A failed load is retried by the next request.
    /// </summary>
    public async Task Load(Type binding, string name, Func<Task<T?>> load, Action<T> show)
    {
        var key = (binding, name);
        if (waiting.TryGetValue(key, out var others))
        {
            others.Add(show);
            return;
        }

        List<Action<T>> askers = waiting[key] = [show];
        T? picture;
        try
        {
            picture = await load();
        }
        finally
        {
            waiting.Remove(key);
        }

        if (!picture.Exists()) return;
        foreach (var asker in askers) asker(picture);
    }
}
