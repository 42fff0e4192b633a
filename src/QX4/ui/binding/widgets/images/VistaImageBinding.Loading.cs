namespace UIBinding;

public partial class VistaImageBinding
{
    /// <summary>Gives the sprite of a name. It has to bear that name itself.</summary>
    public static Func<string, Sprite?>? SpriteLoader;

    /// <summary>The same for later, on the main thread. Its second argument names the page that asks.</summary>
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
    static void Reset() => (SpriteLoader, AsyncSpriteLoader, UseAsyncSpriteLoader, taskBindings) = (null, null, false, new());
}
