/*
 * Turns one glyph key into a coverage bitmap through stb_truetype. Draw fetches the outline,
 * Prepare rewrites its points in place and measures them, and the box then sets the bitmap's size
 * before rasterising. Emboldening, ring and row flip follow on the pixels, in that order. Two
 * static buffers hold the pixels and are shared by all calls, so calls must not overlap, and a
 * caller has to copy the returned span before drawing again.
 */
using static StbTrueTypeSharp.StbTrueType;

namespace OrrinEngine;

/// <summary>Draws glyphs: plain coverage at the exact size, with the heights of letters fitted to whole pixels.</summary>
static unsafe class GlyphRaster
{
    const float LargestFitted = 40;
    /// <summary>
    /// How far, in pixels, a curve may stray from the line segments that replace it.
    /// </summary>
    const float Flatness = 0.2f;

    [KeptState("A scratch buffer, refilled before each use.")]
    static byte[] coverage = new byte[4096];

    /// <summary>
    /// Widen swaps this array with coverage, so each of the two grows on its own.
    /// </summary>
    [KeptState("A scratch buffer, refilled before each use.")]
    static byte[] widened = new byte[4096];

    /// <summary>Rasterises a glyph. The result is its coverage, row by row from the bottom, and is valid until the next call.</summary>
    public static ReadOnlySpan<byte> Draw(in GlyphKey key, out int width, out int height, out int left, out int bottom)
    {
        width = 0;
        height = 0;
        left = 0;
        bottom = 0;
        var font = key.Font;
        stbtt_vertex* outline;
        var count = stbtt_GetGlyphShape(font.Data, key.Glyph, &outline);
        // Glyphs without an outline, such as a space, leave here with all sizes at zero.
        if (count <= 0) return default;

        // outlines are whole numbers: a finer grid leaves room for the fitted heights
        var grid = font.UnitsPerEm * 8 > 30000 ? 4f : 8f;
        // Pixels per grid step: 16 pixels, 2048 units and a grid of 8 give 1/1024. 4096 units need
        // the grid of 4, since 4096 * 8 no longer fits a short.
        var scale = key.Pixels / font.UnitsPerEm / grid;
        var shift = key.Phase / 4f;
        var box = Prepare(new Span<stbtt_vertex>(outline, count), font, key.Pixels, grid);
        // Thicken and Widen can't enlarge the bitmap, so the margin is added on all sides
        // beforehand. Ring 12 and Bold 8 give 1.5 + 0.5, so 2 pixels.
        var room = (int)MathF.Ceiling(key.Ring / 8f + key.Bold / 16f);
        left = (int)MathF.Floor(box.MinX * scale + shift) - room;
        width = (int)MathF.Ceiling(box.MaxX * scale + shift) + room - left;
        // The tolerance keeps a fitted height of 12.00005 from costing an extra, nearly empty row.
        var top = (int)MathF.Ceiling(box.MaxY * scale - 0.0001f) + room;
        bottom = (int)MathF.Floor(box.MinY * scale + 0.0001f) - room;
        height = top - bottom;
        if (width > 0 && height > 0)
        {
            var pixels = Clear(ref coverage, width * height);
            fixed (byte* first = pixels)
            {
                var bitmap = new stbtt__bitmap { w = width, h = height, stride = width, pixels = first };
                // Inverted, so row 0 is the top one until FlipRows turns the rows round.
                stbtt_Rasterize(&bitmap, Flatness, outline, count, scale, scale, shift, 0, left, -top, 1, null, false);
            }

            if (key.Bold > 0) Thicken(pixels, width, key.Bold / 16f);
            if (key.Ring > 0) Widen(ref pixels, width, height, key.Ring / 8f);
            FlipRows(pixels, width);
        }

        stbtt_FreeShape(font.Data, outline);
        // Reads the field again because Widen may have swapped the arrays.
        return width > 0 && height > 0 ? coverage.AsSpan(0, width * height) : default;
    }

    /// <summary>Refines the outline's grid, fits its heights and gives its box.</summary>
    static (int MinX, int MinY, int MaxX, int MaxY) Prepare(Span<stbtt_vertex> outline, Font font, float pixels, float grid)
    {
        var minX = int.MaxValue;
        var minY = int.MaxValue;
        var maxX = int.MinValue;
        var maxY = int.MinValue;
        var fits = pixels <= LargestFitted;
        foreach (ref var point in outline)
        {
            (point.x, point.y) = Take(point.x, point.y);
            // Only curves have control points. These count towards the box too, which therefore
            // encloses the curve but can be larger than it.
            if (point.type is not (STBTT_vcurve or STBTT_vcubic)) continue;
            (point.cx, point.cy) = Take(point.cx, point.cy);
            if (point.type == STBTT_vcubic) (point.cx1, point.cy1) = Take(point.cx1, point.cy1);
        }

        return (minX, minY, maxX, maxY);

        (short X, short Y) Take(short x, short y)
        {
            // Fit works in shares of the font size, hence the division and the multiplication
            // back.
            var height = fits ? font.Zones.Fit(y / font.UnitsPerEm, pixels) * font.UnitsPerEm : y;
            var (fineX, fineY) = ((short)(x * grid), (short)MathF.Round(height * grid));
            (minX, maxX) = (Math.Min(minX, fineX), Math.Max(maxX, fineX));
            (minY, maxY) = (Math.Min(minY, fineY), Math.Max(maxY, fineY));
            return (fineX, fineY);
        }
    }

    /// <summary>Heavier strokes for fonts without a bold form: each pixel takes a share of its left and right neighbour.</summary>
    static void Thicken(Span<byte> pixels, int width, float share)
    {
        // In 256ths: a share of 0.5 gives 128, so a pixel of 100 beside one of 200 becomes 200.
        var factor = (int)(Math.Min(share, 1) * 256);
        for (var row = 0; row < pixels.Length; row += width)
        {
            var before = 0;
            for (var x = 0; x < width; x++)
            {
                ref var pixel = ref pixels[row + x];
                var own = pixel;
                var after = x + 1 < width ? pixels[row + x + 1] : 0;
                pixel = (byte)Math.Min(255, own + (Math.Max(before, after) * factor >> 8));
                // Keeps the value from before the change. Reading the changed neighbour instead
                // would smear a stroke along the row.
                before = own;
            }
        }
    }

    /// <summary>Pushes the edge outwards with a round brush.</summary>
    static void Widen(ref Span<byte> pixels, int width, int height, float radius)
    {
        var target = Clear(ref widened, width * height);
        var reach = (int)MathF.Ceiling(radius);
        for (var dy = -reach; dy <= reach; dy++)
            for (var dx = -reach; dx <= reach; dx++)
            {
                // Full weight inside the radius, fading over one pixel at its rim. For a radius of
                // 1.5, the offset (1, 1) gets 149 and (2, 0) nothing.
                var weight = (int)(Math.Clamp(radius + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1) * 256);
                // Below a radius of 0.5 the formula would fade the glyph itself.
                if (dx == 0 && dy == 0) weight = 256;
                if (weight == 0) continue;
                // Limits the source columns so that x + dx stays inside the row; the loop over y
                // does the same for rows.
                var (firstX, lastX) = (Math.Max(0, -dx), Math.Min(width, width - dx));
                for (var y = Math.Max(0, -dy); y < Math.Min(height, height - dy); y++)
                {
                    var from = pixels.Slice(y * width, width);
                    var to = target.Slice((y + dy) * width, width);
                    for (var x = firstX; x < lastX; x++) to[x + dx] = (byte)Math.Max(to[x + dx], from[x] * weight >> 8);
                }
            }

        // thin strokes cover their pixels partly; their outline shouldn't look thinner for it
        foreach (ref var pixel in target) pixel = (byte)Math.Min(255, pixel * 7 / 4);
        (coverage, widened) = (widened, coverage);
        // The caller's span would otherwise still show the array without the ring.
        pixels = target;
    }

    static void FlipRows(Span<byte> pixels, int width)
    {
        Span<byte> kept = stackalloc byte[Math.Min(width, 1024)];
        if (width > kept.Length) kept = new byte[width];
        // Swaps rows from both ends inwards; with an odd number, the middle row stays.
        for (var (low, high) = (0, pixels.Length - width); low < high; low += width, high -= width)
        {
            pixels.Slice(low, width).CopyTo(kept);
            pixels.Slice(high, width).CopyTo(pixels[low..]);
            kept[..width].CopyTo(pixels[high..]);
        }
    }

    static Span<byte> Clear(ref byte[] buffer, int length)
    {
        // Old contents are dropped, not copied. Doubling leaves room for larger glyphs to come.
        if (buffer.Length < length) buffer = new byte[length * 2];
        var used = buffer.AsSpan(0, length);
        // Widen keeps the maximum of old and new values, so leftovers of an earlier glyph would
        // show through.
        used.Clear();
        return used;
    }
}
