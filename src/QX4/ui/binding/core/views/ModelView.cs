namespace UIBinding;

/// <summary>
/// Provides the bindings below it with a context, and caches the members found at each path. A failed search is cached too, until
/// <see cref="ClearCache"/>.
/// </summary>
public abstract class ModelView : SceneBehaviour
{
    readonly Dictionary<int, Dictionary<string, Action?>> cacheActions = [];
    readonly Dictionary<int, Dictionary<string, Collection?>> cacheCollections = [];
    readonly Dictionary<int, Dictionary<string, Func<bool>?>> cacheFuncs = [];
    readonly Dictionary<int, Dictionary<string, Action<object[]>?>> cacheParamsActions = [];
    readonly Dictionary<int, Dictionary<string, Property?>> cacheProperties = [];
    readonly Dictionary<string, ScriptCommand> scriptCommands = [];

    /// <summary>Key of the cached paths: the item's index, or -1 outside lists.</summary>
    protected int CachePathPrefix = -1;

    internal IContext? Context { get; private protected set; }

    /// <summary>A script's model answers from its own tables, so its members are not cached.</summary>
    ScriptModel? Script => Context as ScriptModel;

    public Property? FindProperty(string path, string? processedPath) => Script?.FindProperty(path, processedPath) ??
        Find(cacheProperties, path, static (context, path, processed) => BindingCore.FindProperty(context, path, processed), "property", processedPath);

    public Action? FindAction(string path) => ScriptCommandAt(path)?.Action ??
        Find(cacheActions, path, static (context, path, _) => BindingCore.Find(context, path, BindingCore.NodeToAction));

    public Func<bool>? FindFunc(string path) => ScriptCommandAt(path)?.Func ??
        Find(cacheFuncs, path, static (context, path, _) => BindingCore.Find(context, path, BindingCore.NodeToFunc));

    public Action<object[]>? FindParamsAction(string path) => ScriptCommandAt(path)?.ParamsAction ??
        Find(cacheParamsActions, path, static (context, path, _) => BindingCore.Find(context, path, BindingCore.NodeToParamsAction));

    public Collection? FindCollection(string path) => Script?.ListAt(path) ??
        Find(cacheCollections, path, static (context, path, _) => BindingCore.Find(context, path, BindingCore.NodeToCollection), "collection");

    /// <summary>Clears the cache. Call it when a context has new members, or other items at the same indices.</summary>
    public virtual void ClearCache()
    {
        cacheActions.Clear();
        cacheCollections.Clear();
        cacheFuncs.Clear();
        cacheParamsActions.Clear();
        cacheProperties.Clear();
    }

    ScriptCommand? ScriptCommandAt(string path)
    {
        if (Script == null) return null;
        return scriptCommands.TryGetValue(path, out var command) ? command : scriptCommands[path] = new(this, path);
    }

    /// <param name="kind">The word for what is looked for, for the log. Null does not log a failure.</param>
    T? Find<T>(Dictionary<int, Dictionary<string, T?>> cache, string path, Func<IContext, string, string?, T?> resolve, string? kind = null, string? processedPath = null)
        where T : class
    {
        if (Context == null) return null;
        if (!cache.TryGetValue(CachePathPrefix, out var known)) cache[CachePathPrefix] = known = [];
        if (known.TryGetValue(path, out var found)) return found;
        try
        {
            return known[path] = resolve(Context, path, processedPath);
        }
        catch (Exception error)
        {
            if (kind != null) Log.Error($"Failed to find {kind} {path}\n{error}", this);
            return null;
        }
    }
}
