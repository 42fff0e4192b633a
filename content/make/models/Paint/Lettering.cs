using System.Collections.Concurrent;
using static StbTrueTypeSharp.StbTrueType;

namespace ModelMaker.Paint;

/// <summary>Text for painting, from a TrueType font.</summary>
public sealed class Lettering(string fontFile)
{
    const int PixelHeight = 40;
    const float CapitalPixels = 24.3f;

    readonly stbtt_fontinfo font = CreateFont(File.ReadAllBytes(fontFile), 0);
    readonly ConcurrentDictionary<char, Glyph> glyphs = [];

    /// <summary>How much ink a line of text puts on a point, from 0 to 1.</summary>
    /// <param name="point">Measured from the middle of the text, y up.</param>
    /// <param name="height">Of a capital letter, in the unit of <paramref name="point"/>.</param>
    public float Ink(string text, Vector2 point, float height)
    {
        if (MathF.Abs(point.Y) > height || MathF.Abs(point.X) > height * text.Length) return 0;
        var pixel = point * (CapitalPixels / height);
        float x = pixel.X + text.Sum(letter => GlyphOf(letter).Advance) / 2, y = -pixel.Y - CapitalPixels / 2, ink = 0;
        foreach (var glyph in text.Select(GlyphOf))
        {
            ink = MathF.Max(ink, (glyph.At(x - 0.7f, y - 0.7f) + glyph.At(x + 0.7f, y - 0.7f) + glyph.At(x - 0.7f, y + 0.7f) + glyph.At(x + 0.7f, y + 0.7f)) / 4);
            x -= glyph.Advance;
        }
        return ink;
    }

    Glyph GlyphOf(char letter) => glyphs.TryGetValue(letter, out var glyph) ? glyph : glyphs[letter] = Rasterise(letter);

    unsafe Glyph Rasterise(char letter)
    {
        lock (font)
        {
            float scale = stbtt_ScaleForPixelHeight(font, PixelHeight);
            int advance, bearing, left, top, right, bottom;
            stbtt_GetCodepointHMetrics(font, letter, &advance, &bearing);
            stbtt_GetCodepointBitmapBox(font, letter, scale, scale, &left, &top, &right, &bottom);
            var (width, height) = (right - left, bottom - top);
            var pixels = new byte[width * height];
            fixed (byte* first = pixels) stbtt_MakeCodepointBitmap(font, first, width, height, width, scale, scale, letter);
            return new Glyph(pixels, width, height, left, top, advance * scale);
        }
    }

    sealed record Glyph(byte[] Pixels, int Width, int Height, int Left, int Top, float Advance)
    {
        /// <summary>Pixels from the pen's place on the baseline, y down.</summary>
        public float At(float x, float y)
        {
            int column = (int)MathF.Floor(x) - Left, row = (int)MathF.Floor(y) - Top;
            return column >= 0 && column < Width && row >= 0 && row < Height ? Pixels[row * Width + column] / 255f : 0;
        }
    }
}
