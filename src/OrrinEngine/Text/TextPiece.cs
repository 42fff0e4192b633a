namespace OrrinEngine;

/// <summary>What one character or quad tag of the source text becomes: its look first, its place later.</summary>
struct TextPiece
{
    /// <summary>Index in the source text.</summary>
    public int Source;

    /// <summary>Unicode code point; 0 for a quad.</summary>
    public int CodePoint;

    public Font Font;
    public int Glyph;

    /// <summary>Font size in pixels.</summary>
    public float Size;

    public Color32 Color;
    public bool IsItalic;

    /// <summary>Additional stroke width in pixels, where the font has no bold form.</summary>
    public float Thickening;

    /// <summary>Distance to the next piece, including kerning.</summary>
    public float Advance;

    public float X;

    public readonly bool IsQuad => CodePoint == 0;

    public readonly bool IsBlank => CodePoint is ' ' or '\n' or '\t' or 0x3000;

    /// <summary>False for spaces, line breaks and tabs, which aren't drawn.</summary>
    public readonly bool HasQuad => CodePoint is not (' ' or '\n' or '\t');
}
