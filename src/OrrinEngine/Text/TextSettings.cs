namespace OrrinEngine;

/// <summary>Everything that determines a text's look, except for the text itself. Sizes are in interface units.</summary>
public record struct TextSettings(Font? Font, float Size)
{
    public FontStyle Style { get; set; }

    public Color Color { get; set; } = Color.White;

    public Alignment Alignment { get; set; }

    /// <summary>Factor on the font's line height.</summary>
    public float LineSpacing { get; set; } = 1;

    /// <summary>Extra space after each character.</summary>
    public float LetterSpacing { get; set; }

    public bool RichText { get; set; } = true;

    public HorizontalOverflow HorizontalOverflow { get; set; }

    public VerticalOverflow VerticalOverflow { get; set; }

    /// <summary>
    /// Chooses the largest whole size between <see cref="MinSize"/> and <see cref="MaxSize"/> at which the text fits without splitting a word.
    /// </summary>
    public bool BestFit { get; set; }

    public int MinSize { get; set; } = 10;

    public int MaxSize { get; set; } = 40;

    /// <summary>Size of the rectangle to fill; 0 for no limit.</summary>
    public Vector2 Extents { get; set; }

    /// <summary>The point of the rectangle that lies at (0, 0), as a share of its size.</summary>
    public Vector2 Pivot { get; set; }

    /// <summary>The text's horizontal offset from a whole pixel, for which glyphs are rasterised.</summary>
    internal float Shift { get; set; }

    /// <summary>Pixels per unit. The generator works in pixels.</summary>
    public float ScaleFactor { get; set; } = 1;
}
