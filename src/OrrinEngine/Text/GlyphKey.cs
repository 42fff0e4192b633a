namespace OrrinEngine;

/// <summary>One drawn form of a glyph.</summary>
/// <param name="Size">Font size in eighths of a pixel.</param>
/// <param name="Phase">The glyph's horizontal position within a pixel, in quarters.</param>
/// <param name="Bold">Extra stroke width in sixteenths of a pixel.</param>
/// <param name="Ring">How far the glyph's edge is pushed outwards, in eighths of a pixel.</param>
readonly record struct GlyphKey(Font Font, int Glyph, short Size, byte Phase, byte Bold, byte Ring)
{
    public float Pixels => Size / 8f;

    public bool Equals(GlyphKey other) =>
        ReferenceEquals(Font, other.Font) && Glyph == other.Glyph && Size == other.Size && Phase == other.Phase && Bold == other.Bold && Ring == other.Ring;

    public override int GetHashCode() =>
        (Font.InstanceId * 65599 + Glyph) * 31 + Size * 1031 + (Phase | Bold << 2 | Ring << 10) * 7919;
}
