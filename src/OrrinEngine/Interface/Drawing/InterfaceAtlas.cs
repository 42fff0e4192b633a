using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>One texture with all glyphs and pictures of the interface, so that it can go out in one draw. Colours are multiplied by alpha.</summary>
[KeptState("A cache of pictures and glyphs; it is rebuilt when it is full.")]
static class InterfaceAtlas
{
    const int Width = 2048;
    const int FirstHeight = 512;
    const int LargestHeight = 4096;
    const int LargestPicture = 512;
    const int ReservedRows = 512;
    const int ExpectedGlyphs = 4000; // a table that grows in a battle allocates some 100 kB

    /// <summary>The size to which glyphs' texture coordinates refer, whatever the texture's present height.</summary>
    public static readonly Vector2 Span = new(Width, LargestHeight);

    static readonly Dictionary<GlyphKey, Glyph> glyphs = new(ExpectedGlyphs);
    static readonly Dictionary<int, (GlyphKey Key, Glyph Glyph)> places = new(ExpectedGlyphs);
    static readonly Dictionary<(int Content, int Width, int Height, int Halvings), Rect> pictures = []; // one that is loaded again finds its old place
    static SkylinePacker packer = null!;
    static bool isFull;
    static int usedHeight;

    public static Texture2D Texture { get; private set; } = null!;

    /// <summary>Increased when everything in the atlas has lost its place.</summary>
    public static int Version { get; private set; }

    /// <summary>Increased when a picture was removed from the atlas.</summary>
    public static int PictureVersion { get; private set; }

    /// <summary>A white texel for graphics without a picture.</summary>
    public static Vector2 White => new(2, 2);

    static InterfaceAtlas() => Clear();

    /// <summary>Clears the atlas if it is full. Call it between frames, because all meshes have to be rebuilt.</summary>
    public static void MakeRoom()
    {
        if (isFull) Clear();
    }

    /// <summary>Enlarges the atlas now if little room is left. Doing so later would stall a frame.</summary>
    public static void Reserve()
    {
        while (Texture.Height < Math.Min(usedHeight + ReservedRows, LargestHeight)) Grow();
    }

    /// <summary>Rebuilds all text, because its glyphs now come from other fonts.</summary>
    public static void Forget() => isFull = true;

    public static Glyph Get(in GlyphKey key)
    {
        if (glyphs.TryGetValue(key, out var glyph)) return glyph;
        var coverage = GlyphRaster.Draw(key, out var width, out var height, out var left, out var bottom);
        if (coverage.IsEmpty) return glyphs[key] = default;
        if (!TryPlace(width, height, out var x, out var y)) return default;
        for (var row = 0; row < height; row++)
        {
            var pixels = Texture.Pixels.Slice((y + row) * Width + x, width);
            for (var i = 0; i < width; i++)
            {
                var share = coverage[row * width + i];
                pixels[i] = new Color32(share, share, share, share);
            }
        }

        Texture.MarkChanged(y, height);
        glyph = new Glyph((short)x, (short)y, (short)width, (short)height, (short)left, (short)bottom);
        places[y * Width + x] = (key, glyph);
        return glyphs[key] = glyph;
    }

    /// <summary>Finds the glyph whose picture begins at the given texture coordinates.</summary>
    public static bool TryFind(Vector2 uv, out GlyphKey key, out Glyph glyph)
    {
        var texel = uv * Span;
        var isFound = places.TryGetValue((int)MathF.Round(texel.Y) * Width + (int)MathF.Round(texel.X), out var place);
        (key, glyph) = place;
        return isFound;
    }

    /// <summary>Finds a texture's place in texels. False for textures that are drawn separately.</summary>
    /// <param name="halvings">How often its size is halved first, for pictures that are shown small.</param>
    public static bool TryGet(Texture texture, int halvings, out Rect place)
    {
        place = default;
        if (texture is not Texture2D { Wrap: TextureWrap.Clamp, Filter: not TextureFilter.Nearest } picture) return false;
        if (picture.Width > LargestPicture || picture.Height > LargestPicture || picture.ChangesOften) return false;
        if (!picture.IsInAtlas) picture.ContentHash = HashOf(picture.ReadPixels);
        var key = (picture.ContentHash, picture.Width, picture.Height, halvings);
        if (pictures.TryGetValue(key, out place)) return picture.IsInAtlas = true;
        var (width, height) = (picture.Width, picture.Height);
        using var pixels = PixelBuffer<Color32>.Allocate(width, height);
        Premultiply(picture.ReadPixels, pixels.All);
        for (var i = 0; i < halvings && width > 1 && height > 1; i++) (width, height) = Halve(pixels.All, width, height);
        if (!TryPlace(width, height, out var x, out var y)) return false;
        Copy(pixels.All, width, height, x, y);
        pictures[key] = place = new Rect(x, y, width, height);
        return picture.IsInAtlas = true;
    }

    /// <summary>Draws a picture separately from now on, because its pixels were changed after it was shown.</summary>
    public static void Release(Texture2D picture)
    {
        (picture.IsInAtlas, picture.ChangesOften) = (false, true);
        PictureVersion++;
    }

    static bool TryPlace(int width, int height, out int x, out int y)
    {
        if (!packer.TryPlace(width + 2, height + 2, out x, out y))
        {
            isFull = true;
            return false;
        }

        (x, y) = (x + 1, y + 1);
        usedHeight = Math.Max(usedHeight, y + height + 1);
        while (usedHeight > Texture.Height) Grow();
        return true;
    }

    static void Grow()
    {
        var old = Texture;
        Texture = new Texture2D(Width, old.Height * 2) { Name = old.Name };
        old.Pixels.CopyTo(Texture.Pixels);
        Engine.DestroyNow(old);
    }

    static void Clear()
    {
        glyphs.Clear();
        places.Clear();
        pictures.Clear();
        packer = new SkylinePacker(Width, LargestHeight);
        (isFull, usedHeight) = (false, 0);
        Version++;
        Engine.DestroyNow(Texture);
        Texture = new Texture2D(Width, FirstHeight) { Name = "Interface" };
        packer.TryPlace(4, 4, out _, out _);
        for (var y = 0; y < 4; y++) Texture.Pixels.Slice(y * Width, 4).Fill(new Color32(255, 255, 255));
    }

    static int HashOf(ReadOnlySpan<Color32> pixels)
    {
        var hash = new HashCode();
        hash.AddBytes(MemoryMarshal.AsBytes(pixels));
        return hash.ToHashCode();
    }

    static void Premultiply(ReadOnlySpan<Color32> pixels, Span<Color32> result)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            var (r, g, b, a) = pixels[i];
            result[i] = new Color32((byte)(r * a / 255), (byte)(g * a / 255), (byte)(b * a / 255), a);
        }
    }

    /// <summary>Copies a picture to its place. The rim repeats the edge, so that blending never reaches a neighbour.</summary>
    static void Copy(ReadOnlySpan<Color32> pixels, int width, int height, int x, int y)
    {
        for (var row = -1; row <= height; row++)
        {
            var from = pixels.Slice(Math.Clamp(row, 0, height - 1) * width, width);
            var to = Texture.Pixels.Slice((y + row) * Width + x - 1, width + 2);
            from.CopyTo(to[1..]);
            (to[0], to[^1]) = (from[0], from[^1]);
        }

        Texture.MarkChanged(y - 1, height + 2);
    }

    /// <summary>In place, and gives the new size: each pixel is written where all reading is done.</summary>
    static (int Width, int Height) Halve(Span<Color32> pixels, int width, int height)
    {
        var (newWidth, newHeight) = (width / 2, height / 2);
        var bytes = MemoryMarshal.AsBytes(pixels);
        for (var y = 0; y < newHeight; y++)
            for (var i = 0; i < newWidth * 4; i++)
            {
                var at = y * 2 * width * 4 + i / 4 * 8 + i % 4;
                bytes[y * newWidth * 4 + i] = (byte)((bytes[at] + bytes[at + 4] + bytes[at + width * 4] + bytes[at + width * 4 + 4] + 2) / 4);
            }

        return (newWidth, newHeight);
    }
}
