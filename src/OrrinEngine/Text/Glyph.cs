namespace OrrinEngine;

/// <summary>Where a glyph's picture lies in the atlas, and its lower left corner as seen from the pen.</summary>
readonly record struct Glyph(short X, short Y, short Width, short Height, short Left, short Bottom)
{
    public bool IsEmpty => Width == 0;
}
