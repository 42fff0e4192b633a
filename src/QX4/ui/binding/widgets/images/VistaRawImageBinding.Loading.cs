namespace UIBinding;

public partial class VistaRawImageBinding
{
    /// <summary>Loads a texture by name. The result must have the same name.</summary>
    public static Func<string, Texture?>? TextureLoader;

    /// <summary>Loads a texture asynchronously and completes on the main thread.</summary>
    public static Func<string, Task<Texture?>>? AsyncTextureLoader;

    /// <summary>Returns the size for which a texture was made; (0, 0) if it is the texture's own size.</summary>
    public static Func<string, Vector2>? TextureSizeLoader;

    public static bool UseAsyncTextureLoader;

    static SharedLoads<Texture> taskBindings = new();

    /// <summary>Asks for a texture in the way that is switched on. Nothing happens when there is none.</summary>
    internal static void Load<TBinding>(string name, Action<Texture> show)
    {
        if (!UseAsyncTextureLoader)
        {
            var texture = TextureLoader?.Invoke(name);
            if (texture.Exists()) show(texture);
        }
        else if (AsyncTextureLoader is { } load)
        {
            taskBindings.Load(typeof(TBinding), name, () => load(name), show).Forget();
        }
    }

    [ResetState]
    static void Reset()
    {
        TextureLoader = null;
        AsyncTextureLoader = null;
        TextureSizeLoader = null;
        UseAsyncTextureLoader = false;
        taskBindings = new();
    }
}
