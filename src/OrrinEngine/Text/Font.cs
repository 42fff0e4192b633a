using System.Buffers.Binary;
using static StbTrueTypeSharp.StbTrueType;

namespace OrrinEngine;

/// <summary>A TrueType font. All measures are shares of the font size.</summary>
public sealed unsafe class Font : EngineObject
{
    const int CommonLetters = 0x530; // Latin, Greek and Cyrillic

    readonly int[] commonGlyphs = new int[CommonLetters];
    readonly Dictionary<int, int> glyphs = [];
    readonly float[] advances;
    readonly Dictionary<(int, int), float> kerning = [];

    /// <summary>Reads a .ttf file; throws when it is invalid.</summary>
    public Font(byte[] file, string name = "")
    {
        Name = name;
        Data = (HoldsItsTables(file) ? CreateFont(file, 0) : null) ?? throw new InvalidDataException($"\"{name}\" is no TrueType font.");
        int ascent, descent, gap;
        stbtt_GetFontVMetrics(Data, &ascent, &descent, &gap);
        UnitsPerEm = 1 / stbtt_ScaleForMappingEmToPixels(Data, 1);
        (Ascent, Descent) = (ascent / UnitsPerEm, -descent / UnitsPerEm);
        LineHeight = Ascent + Descent + gap / UnitsPerEm;
        advances = new float[Data.numGlyphs];
        Array.Fill(advances, float.NaN);
        for (var letter = 0; letter < CommonLetters; letter++) commonGlyphs[letter] = stbtt_FindGlyphIndex(Data, letter);
        Zones = new GlyphZones(TopOf('x'), TopOf('H'), TopOf('d'), BottomOf('p'));
    }

    /// <summary>The font for bold text. Without one, the strokes are thickened.</summary>
    public Font? Bold { get; set; }

    /// <summary>Height of the line above the baseline.</summary>
    public float Ascent { get; }

    /// <summary>Depth of the line below the baseline.</summary>
    public float Descent { get; }

    /// <summary>Distance between two baselines.</summary>
    public float LineHeight { get; }

    internal StbTrueTypeSharp.StbTrueType.stbtt_fontinfo Data { get; }

    internal float UnitsPerEm { get; }

    internal GlyphZones Zones { get; }

    public bool Has(int codePoint) => GetGlyph(codePoint) != 0;

    internal int GetGlyph(int codePoint)
    {
        if ((uint)codePoint < CommonLetters) return commonGlyphs[codePoint];
        if (!glyphs.TryGetValue(codePoint, out var glyph)) glyphs[codePoint] = glyph = stbtt_FindGlyphIndex(Data, codePoint);
        return glyph;
    }

    /// <summary>How far the pen moves on.</summary>
    internal float GetAdvance(int glyph)
    {
        if (!float.IsNaN(advances[glyph])) return advances[glyph];
        int units, bearing;
        stbtt_GetGlyphHMetrics(Data, glyph, &units, &bearing);
        return advances[glyph] = units / UnitsPerEm;
    }

    internal float GetKerning(int left, int right)
    {
        if (kerning.TryGetValue((left, right), out var units)) return units;
        return kerning[(left, right)] = stbtt_GetGlyphKernAdvance(Data, left, right) / UnitsPerEm;
    }

    /// <summary>The rasteriser trusts the file's directory, and would read past the end of one that was cut off.</summary>
    static bool HoldsItsTables(ReadOnlySpan<byte> file)
    {
        const int header = 12, entry = 16;
        if (file.Length < header) return false;
        var end = header + BinaryPrimitives.ReadUInt16BigEndian(file[4..]) * entry;
        if (end > file.Length) return false;
        for (var at = header; at < end; at += entry)
            if ((long)BinaryPrimitives.ReadUInt32BigEndian(file[(at + 8)..]) + BinaryPrimitives.ReadUInt32BigEndian(file[(at + 12)..]) > file.Length)
                return false;

        return true;
    }

    float TopOf(char letter) => Has(letter) ? Box(letter).Top : 0;

    float BottomOf(char letter) => Has(letter) ? Box(letter).Bottom : 0;

    (float Bottom, float Top) Box(char letter)
    {
        int left, bottom, right, top;
        stbtt_GetGlyphBox(Data, GetGlyph(letter), &left, &bottom, &right, &top);
        return (bottom / UnitsPerEm, top / UnitsPerEm);
    }
}
