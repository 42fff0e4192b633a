namespace OrrinEngine;

/// <summary>The shared texture of all soft sprites, lit by the sun, and the batch that draws them.</summary>
public static class SoftSprites
{
    const float Texel = 1 / 2048f;

    /// <summary>A fight among 40 planes has about 6,000 sprites, and now and then over 8,192. Growing in its middle would allocate megabytes.</summary>
    const int MostExpected = 16384;

    static readonly Rect[] clouds = [Cell(0, 0, 2), Cell(2, 0, 2), Cell(0, 1, 2), Cell(2, 1, 2)];
    static readonly Rect[] smoke = [Cell(0, 2), Cell(1, 2), Cell(2, 2), Cell(3, 2)];

    static readonly Lazy<Texture2D?> picture = new(ReadPicture);

    /// <summary>A round glow, also used as the cross-section of trails.</summary>
    public static Rect Glow { get; } = Cell(0, 3);

    /// <summary>A glow with four thin rays.</summary>
    public static Rect Star { get; } = Cell(1, 3);

    /// <summary>The material of the shared texture. Renderers with another material are drawn separately.</summary>
    public static Material Material { get; } = new(new Shader("Soft sprites", SpriteShaders.Vertex, SpriteShaders.LitFragment))
    {
        Queue = RenderQueue.Sprites,
        Blend = BlendMode.Premultiplied,
        Cull = CullMode.None,
        Depth = DepthMode.Test,
    };

    /// <summary>A material without lighting. Copy it to give it a texture.</summary>
    public static Material Plain { get; } = new(new Shader("Plain sprites", SpriteShaders.Vertex, SpriteShaders.PlainFragment))
    {
        Queue = RenderQueue.Transparent,
        Blend = BlendMode.Premultiplied,
        Cull = CullMode.None,
        Depth = DepthMode.Test,
    };

    /// <summary>The shared texture: surface direction in red and green, openness to ambient light in blue, coverage in alpha.</summary>
    public static Texture2D? Picture => picture.Value;

    internal static SpriteBatch Batch { get; } = new(MostExpected) { FadesNear = true };

    /// <summary>The area of one of four puffs of smoke. Any number is valid.</summary>
    public static Rect Smoke(int kind) => smoke[kind & 3];

    /// <summary>The area of one of four clouds, twice as wide as high. Any number is valid.</summary>
    public static Rect Cloud(int kind) => clouds[kind & 3];

    /// <summary>Draws what the visible renderers have added.</summary>
    internal static void Draw(in DrawContext context)
    {
        if (Batch.Count == 0) return;
        Material.Texture = Picture;
        Batch.Draw(context, Material);
    }

    static Texture2D? ReadPicture()
    {
        using var file = Assets.Load<TextAsset>("landscape_Sprites");
        try
        {
            return file.Asset.Exists() ? Texture2D.ReadAhead(file.Asset.Bytes, file.Asset.Name, TextureFilter.Mipmaps) : null;
        }
        catch (InvalidDataException error)
        {
            Log.Error($"The picture \"{file.Asset!.Name}\" is broken: {error.Message}");
            return null;
        }
    }

    static Rect Cell(int column, int row, int columns = 1) =>
        new(column / 4f + Texel, row / 4f + Texel, columns / 4f - 2 * Texel, 1 / 4f - 2 * Texel);
}
