using Silk.NET.OpenGL;
using StbImageWriteSharp;

namespace OrrinEngine;

/// <summary>A texture whose pixels can be read and written, row by row from the bottom.</summary>
/// <remarks>Those of a picture file are with the graphics card only, until they are asked for on the main thread.</remarks>
public sealed class Texture2D : Texture
{
    /// <summary>Pixels from which on a file takes longer to decode than a frame.</summary>
    const int Large = 600 * 600;

    Color32[]? pixels;
    Lazy<PixelBuffer<Color32>>? file; // until the card has it, or somebody here
    int changedFrom;
    int changedTo;

    /// <param name="pixels">The texture keeps this array instead of copying it. Without pixels it starts out transparent.</param>
    public Texture2D(int width, int height, Color32[]? pixels = null) : base(width, height)
    {
        this.pixels = pixels ?? new Color32[width * height];
        if (this.pixels.Length != width * height) throw new ArgumentException($"{width} × {height} pixels expected, not {this.pixels.Length}.");
        MarkChanged();
    }

    internal Texture2D(PixelBuffer<Color32> file) : this(file.Width, file.Height, new Lazy<PixelBuffer<Color32>>(file)) { }

    Texture2D(int width, int height, Lazy<PixelBuffer<Color32>> file) : base(width, height)
    {
        this.file = file;
        MarkChanged();
    }

    public static Texture2D White { get; } = new(1, 1, [new Color32(255, 255, 255)]) { Name = "White" };

    /// <summary>True if the interface's atlas contains a copy of the texture.</summary>
    internal bool IsInAtlas { get; set; }

    /// <summary>A hash of the pixels, valid while the texture is in the atlas.</summary>
    internal int ContentHash { get; set; }

    /// <summary>True once the pixels have changed after the interface has drawn them.</summary>
    internal bool ChangesOften { get; set; }

    /// <summary>The pixels in memory. Call <see cref="MarkChanged()"/> after writing to them.</summary>
    public Span<Color32> Pixels => pixels ??= Fetch();

    /// <summary>The same to read only. Those of a picture file are not copied for it.</summary>
    internal ReadOnlySpan<Color32> ReadPixels => pixels == null && file != null ? file.Value.All : Pixels;

    public Color32 this[int x, int y]
    {
        get => Pixels[y * Width + x];
        set
        {
            Pixels[y * Width + x] = value;
            MarkChanged(y, 1);
        }
    }

    /// <summary>Decodes a png, jpg, bmp or tga file; throws when it is invalid.</summary>
    /// <param name="maxSide">Throws for a picture that is wider or higher. Set it for files from outside: a small one can hold gigabytes of pixels.</param>
    public static Texture2D Read(byte[] file, string name = "", int maxSide = int.MaxValue)
    {
        if (PixelBuffer<Color32>.Measure(file) is var (width, height) && Math.Max(width, height) > maxSide)
            throw new InvalidDataException($"The picture has {width} x {height} pixels, and {maxSide} are allowed.");

        return new Texture2D(PixelBuffer<Color32>.Decode(file)) { Name = name };
    }

    /// <summary>
    /// The same for the game's own files. With a window, a large one is decoded on another thread, and who first needs its pixels waits
    /// for the rest; if it turns out to be damaged then, it is logged and stays clear.
    /// </summary>
    internal static Texture2D ReadAhead(byte[] file, string name, TextureFilter filter = TextureFilter.Linear)
    {
        if (PixelBuffer<Color32>.Measure(file) is not var (width, height) || width * height < Large)
            return new Texture2D(PixelBuffer<Color32>.Decode(file)) { Name = name, Filter = filter };

        var decoded = new Lazy<PixelBuffer<Color32>>(() =>
        {
            try
            {
                var picture = PixelBuffer<Color32>.Decode(file);
                return filter == TextureFilter.Mipmaps ? Mipmaps.Add(picture) : picture;
            }
            catch (Exception error)
            {
                Log.Error($"The picture \"{name}\" is broken: {error.Message}");
                return PixelBuffer<Color32>.Clear(width, height);
            }
        });
        if (Gpu.IsReady) Task.Run(() => decoded.Value);
        return new Texture2D(width, height, decoded) { Name = name, Filter = filter };
    }

    public byte[] EncodePng()
    {
        var rows = new Color32[Width * Height];
        for (var y = 0; y < Height; y++)
            Pixels.Slice(y * Width, Width).CopyTo(rows.AsSpan((Height - 1 - y) * Width));

        using var file = new MemoryStream();
        var bytes = System.Runtime.InteropServices.MemoryMarshal.AsBytes(rows.AsSpan()).ToArray();
        new ImageWriter().WritePng(bytes, Width, Height, ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    /// <summary>The colour at uv coordinates, interpolated between texels.</summary>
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

    /// <summary>Marks some rows as changed, so that only they are uploaded.</summary>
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
        var smaller = file?.Value.Smaller;
        if (Handle == 0)
        {
            Handle = gl.GenTexture();
            gl.BindTexture(TextureTarget.Texture2D, Handle);
            ApplySampling(gl); // so the driver knows whether to leave room for mipmaps, and needn't move it all later
            Send(gl, 0, Width, Height, file != null ? file.Value.All : Pixels);
            for (var (level, part) = (1, smaller); part != null; level++, part = part.Smaller) Send(gl, level, part.Width, part.Height, part.All);
            CloseFile();
        }
        else
        {
            gl.BindTexture(TextureTarget.Texture2D, Handle);
            fixed (Color32* data = Pixels[(changedFrom * Width)..])
                gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, changedFrom, (uint)Width, (uint)(changedTo - changedFrom), PixelFormat.Rgba, PixelType.UnsignedByte, data);
        }

        if (Filter == TextureFilter.Mipmaps && smaller == null) gl.GenerateMipmap(TextureTarget.Texture2D);
        changedFrom = changedTo = 0;
    }

    static unsafe void Send(GL gl, int level, int width, int height, Span<Color32> pixels)
    {
        fixed (Color32* data = pixels)
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, data);
    }

    /// <summary>Reads the pixels from the file, or back from the GPU.</summary>
    unsafe Color32[] Fetch()
    {
        var copy = new Color32[Width * Height];
        if (file != null)
        {
            file.Value.All.CopyTo(copy);
            CloseFile();
        }
        else if (Gpu.IsReady && Handle != 0)
        {
            Gpu.GL.BindTexture(TextureTarget.Texture2D, Handle);
            fixed (Color32* data = copy)
                Gpu.GL.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        }

        return copy;
    }

    void CloseFile()
    {
        file?.Value.Dispose();
        file = null;
    }
}
