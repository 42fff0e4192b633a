namespace UIBinding;

/// <summary>Loads a picture once for all who ask for it meanwhile.</summary>
sealed class SharedLoads<T> where T : EngineObject
{
    readonly Dictionary<string, List<Action<T>>> waiting = [];

    /// <summary>Hands the picture to the asker once it is there. A failed load is forgotten, and the next asker starts another.</summary>
    public async Task Load(string name, Func<Task<T?>> load, Action<T> show)
    {
        if (waiting.TryGetValue(name, out var others))
        {
            others.Add(show);
            return;
        }

        List<Action<T>> askers = waiting[name] = [show];
        T? picture;
        try
        {
            picture = await load();
        }
        finally
        {
            waiting.Remove(name);
        }

        if (!picture.Exists()) return;
        foreach (var asker in askers) asker(picture);
    }
}
