namespace OrrinEngine;

/// <summary>What one character or quad tag of the source text becomes: its look first, its place later.</summary>
struct TextPiece
{
    /// <summary>Index in the source text.</summary>
    public int Source;

    /// <summary>0 for a quad.</summary>
    public int CodePoint;

    public Font Font;
    public int Glyph;

    /// <summary>In pixels.</summary>
    public float Size;

    public Color32 Color;
    public bool IsItalic;

    /// <summary>Stroke width to add where the font has no bold form, in pixels.</summary>
    public float Thickening;

    /// <summary>How far the pen moves on, kerning with the next piece included.</summary>
    public float Advance;

    public float X;

    public readonly bool IsQuad => CodePoint == 0;

    public readonly bool IsBlank => CodePoint is ' ' or '\n' or '\t' or 0x3000;

    /// <summary>Spaces, line breaks and tags have no quad in the mesh.</summary>
    public readonly bool HasQuad => CodePoint is not (' ' or '\n' or '\t');
}
