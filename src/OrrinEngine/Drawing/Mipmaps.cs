using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>The smaller forms of a picture, made on any thread. A renderer in software would stop the frame for them.</summary>
static class Mipmaps
{
    /// <summary>Adds all mipmaps to a picture, down to a single pixel.</summary>
    public static PixelBuffer<Color32> Add(PixelBuffer<Color32> picture)
    {
        for (var level = picture; level.Width > 1 || level.Height > 1; level = level.Smaller) level.Smaller = Halve(level);
        return picture;
    }

    static PixelBuffer<Color32> Halve(PixelBuffer<Color32> large)
    {
        var small = PixelBuffer<Color32>.Allocate(Math.Max(large.Width / 2, 1), Math.Max(large.Height / 2, 1));
        var (right, up) = (Math.Min(large.Width - 1, 1), Math.Min(large.Height - 1, 1));
        for (var y = 0; y < small.Height; y++)
        {
            var low = MemoryMarshal.Cast<Color32, uint>(large.Row(2 * y));
            var high = MemoryMarshal.Cast<Color32, uint>(large.Row(2 * y + up));
            var row = MemoryMarshal.Cast<Color32, uint>(small.Row(y));
            for (var x = 0; x < row.Length; x++) row[x] = Mean(low[2 * x], low[2 * x + right], high[2 * x], high[2 * x + right]);
        }

        return small;
    }

    /// <summary>The mean of four pixels, computed two channels at a time.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint mask = 0x00FF00FF, half = 0x00020002;
        var even = (a & mask) + (b & mask) + (c & mask) + (d & mask) + half;
        var odd = (a >> 8 & mask) + (b >> 8 & mask) + (c >> 8 & mask) + (d >> 8 & mask) + half;
        return even >> 2 & mask | (odd >> 2 & mask) << 8;
    }
}
