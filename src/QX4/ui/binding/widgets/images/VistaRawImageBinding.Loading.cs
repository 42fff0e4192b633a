namespace UIBinding;

public partial class VistaRawImageBinding
{
    /// <summary>Gives the texture of a name. It has to bear that name itself.</summary>
    public static Func<string, Texture?>? TextureLoader;

    /// <summary>The same for later, on the main thread.</summary>
    public static Func<string, Task<Texture?>>? AsyncTextureLoader;

    /// <summary>Tells the size that a texture is meant for, (0, 0) when it is its own.</summary>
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
    static void Reset() => (TextureLoader, AsyncTextureLoader, TextureSizeLoader, UseAsyncTextureLoader, taskBindings) = (null, null, null, false, new());
}
