namespace UIBinding;

public partial class VistaImageBinding
{
    /// <summary>Loads a sprite by name. The result must have the same name.</summary>
    public static Func<string, Sprite?>? SpriteLoader;

    /// <summary>Loads a sprite asynchronously and completes on the main thread. The second argument is the name of the requesting page.</summary>
    public static Func<string, string?, Task<Sprite?>>? AsyncSpriteLoader;

    public static bool UseAsyncSpriteLoader;

    static SharedLoads<Sprite> taskBindings = new();

    /// <summary>Asks for a sprite in the way that is switched on. Nothing happens when there is none.</summary>
    internal static void Load<TBinding>(string name, string? owner, Action<Sprite> show)
    {
        if (!UseAsyncSpriteLoader)
        {
            var sprite = SpriteLoader?.Invoke(name);
            if (sprite.Exists()) show(sprite);
        }
        else if (AsyncSpriteLoader is { } load)
        {
            taskBindings.Load(typeof(TBinding), name, () => load(name, owner), show).Forget();
        }
    }

    [ResetState]
    static void Reset()
    {
        SpriteLoader = null;
        AsyncSpriteLoader = null;
        UseAsyncSpriteLoader = false;
        taskBindings = new();
    }
}
