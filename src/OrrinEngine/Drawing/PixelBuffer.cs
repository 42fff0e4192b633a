using System.Runtime.InteropServices;
using StbImageSharp;

namespace OrrinEngine;

/// <summary>
/// Pixels on their way to the graphics card, row by row from the bottom. They lie outside the managed memory, where such large
/// arrays would stay long after their use.
/// </summary>
/// <typeparam name="TPixel"><see cref="Color32"/>, or a byte for shades of grey.</typeparam>
sealed unsafe class PixelBuffer<TPixel> : IDisposable where TPixel : unmanaged
{
    TPixel* first;

    PixelBuffer(TPixel* first, int width, int height)
    {
        this.first = first;
        (Width, Height) = (width, height);
        GC.AddMemoryPressure(Size); // else forgotten ones would pile up
    }

    ~PixelBuffer() => Free();

    public int Width { get; }

    public int Height { get; }

    /// <summary>The next mipmap, at half the size, once <see cref="Mipmaps.Add"/> has made it. It is disposed with this buffer.</summary>
    public PixelBuffer<TPixel>? Smaller { get; set; }

    long Size => (long)Width * Height * sizeof(TPixel);

    /// <summary>All pixels; empty after disposal.</summary>
    public Span<TPixel> All => first == null ? [] : new Span<TPixel>(first, Width * Height);

    public Span<TPixel> Row(int y) => All.Slice(y * Width, Width);

    /// <summary>Allocates a buffer. Its content is undefined until you fill it.</summary>
    public static PixelBuffer<TPixel> Allocate(int width, int height) =>
        new((TPixel*)Marshal.AllocHGlobal((nint)width * height * sizeof(TPixel)), width, height);

    public static PixelBuffer<TPixel> Clear(int width, int height)
    {
        var buffer = Allocate(width, height);
        buffer.All.Clear();
        return buffer;
    }

    /// <summary>Reads only the size from an image file's header; null if it isn't a valid image.</summary>
    public static (int Width, int Height)? Measure(byte[] file) =>
        !IsCutOffJpeg(file) && ImageInfo.FromStream(new MemoryStream(file)) is { } head ? (head.Width, head.Height) : null;

    /// <summary>Decodes a png, jpg, bmp or tga file; throws when it is invalid.</summary>
    public static PixelBuffer<TPixel> Decode(byte[] file)
    {
        if (IsCutOffJpeg(file)) throw new InvalidDataException("The picture ends too early.");
        int width, height, channels;
        var source = new StbImage.stbi__context(new MemoryStream(file));
        var pixels = (TPixel*)StbImage.stbi__load_and_postprocess_8bit(source, &width, &height, &channels, sizeof(TPixel));
        if (pixels == null)
        {
            var reason = StbImage.stbi__g_failure_reason?.Trim('\0'); // zeros stand for none
            throw new InvalidDataException(string.IsNullOrEmpty(reason) ? "The picture is damaged." : $"This is no picture that can be read: {reason}.");
        }

        var buffer = new PixelBuffer<TPixel>(pixels, width, height);
        buffer.TurnOver();
        return buffer;
    }

    public void Dispose()
    {
        Free();
        Smaller?.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>True if a JPEG's last scan has no end mark. The decoder would make up the missing part.</summary>
    static bool IsCutOffJpeg(ReadOnlySpan<byte> file) =>
        file is [0xFF, 0xD8, ..] && file.LastIndexOf<byte>([0xFF, 0xD9]) < file.LastIndexOf<byte>([0xFF, 0xDA]);

    void Free()
    {
        if (first == null) return;
        GC.RemoveMemoryPressure(Size);
        Marshal.FreeHGlobal((nint)first);
        first = null;
    }

    /// <summary>Reverses the order of the rows, since files begin with the top one.</summary>
    void TurnOver()
    {
        var spare = new TPixel[Width];
        for (var (low, high) = (0, Height - 1); low < high; low++, high--)
        {
            Row(low).CopyTo(spare);
            Row(high).CopyTo(Row(low));
            spare.CopyTo(Row(high));
        }
    }
}
