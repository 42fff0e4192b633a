using StbImageWriteSharp;

namespace LandscapeMaker;

/// <summary>A picture in the making, row by row from the bottom; colours from 0 to 1.</summary>
sealed class Picture(int width, int height)
{
    readonly Vector4[] pixels = new Vector4[width * height];

    public Vector4 this[int x, int y]
    {
        get => pixels[y * width + x];
        set => pixels[y * width + x] = value;
    }

    public void Fill(Func<int, int, Vector3> colorAt) => Fill((x, y) => new Vector4(colorAt(x, y), 1));

    public void Fill(Func<int, int, Vector4> colorAt) =>
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++) pixels[y * width + x] = colorAt(x, y);
        });

    public void SavePng(string path, ColorComponents channels = ColorComponents.RedGreenBlue)
    {
        using var file = File.Create(path);
        new ImageWriter().WritePng(Bytes(0, 0, width, height, channels), width, height, channels, file);
    }

    /// <summary>Saves a part of it as a photograph: small, and true enough for ground and sky.</summary>
    public void SaveJpg(string path, int x, int y, int partWidth, int partHeight, int quality)
    {
        using var file = File.Create(path);
        const ColorComponents channels = ColorComponents.RedGreenBlue;
        new ImageWriter().WriteJpg(Bytes(x, y, partWidth, partHeight, channels), partWidth, partHeight, channels, file, quality);
    }

    /// <summary>As files have it: the top row first.</summary>
    byte[] Bytes(int left, int bottom, int partWidth, int partHeight, ColorComponents channels)
    {
        var count = (int)channels;
        var bytes = new byte[partWidth * partHeight * count];
        for (var y = 0; y < partHeight; y++)
            for (var x = 0; x < partWidth; x++)
            {
                var color = Vector4.Clamp(this[left + x, bottom + partHeight - 1 - y], Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
                var o = (y * partWidth + x) * count;
                for (var i = 0; i < count; i++) bytes[o + i] = (byte)color[i];
            }

        return bytes;
    }
}
