using Silk.NET.OpenGL;
using StbImageSharp;
using StbImageWriteSharp;

namespace OrrinEngine;

/// <summary>A texture whose pixels are at hand, row by row from the bottom.</summary>
public sealed class Texture2D : Texture
{
    readonly Color32[] pixels;
    int changedFrom;
    int changedTo;

    /// <param name="pixels">Taken over, not copied; without them the texture starts out clear.</param>
    public Texture2D(int width, int height, Color32[]? pixels = null) : base(width, height)
    {
        this.pixels = pixels ?? new Color32[width * height];
        if (this.pixels.Length != width * height) throw new ArgumentException($"{width} × {height} pixels expected, not {this.pixels.Length}.");
        MarkChanged();
    }

    public static Texture2D White { get; } = new(1, 1, [new Color32(255, 255, 255)]) { Name = "White" };

    /// <summary>The interface has a copy of it.</summary>
    internal bool IsInAtlas { get; set; }

    /// <summary>Its pixels were written to after the interface had shown them.</summary>
    internal bool ChangesOften { get; set; }

    /// <summary>The pixels themselves. Call <see cref="MarkChanged()"/> after writing to them.</summary>
    public Span<Color32> Pixels => pixels;

    public Color32 this[int x, int y]
    {
        get => pixels[y * Width + x];
        set
        {
            pixels[y * Width + x] = value;
            MarkChanged(y, 1);
        }
    }

    /// <summary>Reads a png, jpg, bmp or tga file; throws when it is none.</summary>
    public static Texture2D Read(byte[] file, string name = "")
    {
        var image = ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        var source = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Color32>(image.Data);
        var pixels = new Color32[source.Length];
        for (var y = 0; y < image.Height; y++)
            source.Slice(y * image.Width, image.Width).CopyTo(pixels.AsSpan((image.Height - 1 - y) * image.Width));

        return new Texture2D(image.Width, image.Height, pixels) { Name = name };
    }

    public byte[] EncodePng()
    {
        var rows = new Color32[pixels.Length];
        for (var y = 0; y < Height; y++)
            pixels.AsSpan(y * Width, Width).CopyTo(rows.AsSpan((Height - 1 - y) * Width));

        using var file = new MemoryStream();
        var bytes = System.Runtime.InteropServices.MemoryMarshal.AsBytes(rows.AsSpan()).ToArray();
        new ImageWriter().WritePng(bytes, Width, Height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    /// <summary>The colour at a point from (0, 0) to (1, 1), blended between texels.</summary>
    public Color Sample(float u, float v)
    {
        var x = Math.Clamp(u * Width - 0.5f, 0, Width - 1);
        var y = Math.Clamp(v * Height - 0.5f, 0, Height - 1);
        var (left, low) = ((int)x, (int)y);
        var (right, high) = (Math.Min(left + 1, Width - 1), Math.Min(low + 1, Height - 1));
        return Color.Lerp(
            Color.Lerp(this[left, low], this[right, low], x - left),
            Color.Lerp(this[left, high], this[right, high], x - left),
            y - low);
    }

    public void MarkChanged() => MarkChanged(0, Height);

    /// <summary>Marks some rows as changed, so that only they are sent to the card.</summary>
    public void MarkChanged(int firstRow, int rows)
    {
        if (changedFrom == changedTo) (changedFrom, changedTo) = (firstRow, firstRow);
        if (IsInAtlas) InterfaceAtlas.Release(this);
        changedFrom = Math.Min(changedFrom, firstRow);
        changedTo = Math.Max(changedTo, firstRow + rows);
    }

    private protected override unsafe void Upload(GL gl)
    {
        if (changedFrom == changedTo && Handle != 0) return;
        if (Handle == 0)
        {
            Handle = gl.GenTexture();
            gl.BindTexture(TextureTarget.Texture2D, Handle);
            fixed (Color32* data = pixels)
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        }
        else
        {
            gl.BindTexture(TextureTarget.Texture2D, Handle);
            fixed (Color32* data = &pixels[changedFrom * Width])
                gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, changedFrom, (uint)Width, (uint)(changedTo - changedFrom), PixelFormat.Rgba, PixelType.UnsignedByte, data);
        }

        if (Filter == TextureFilter.Mipmaps) gl.GenerateMipmap(TextureTarget.Texture2D);
        changedFrom = changedTo = 0;
    }
}
