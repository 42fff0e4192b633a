namespace OrrinEngine;

/// <summary>Everything that decides how a text looks, apart from its words. Sizes are in interface units.</summary>
public record struct TextSettings(Font? Font, float Size)
{
    public FontStyle Style { get; set; }

    public Color Color { get; set; } = Color.White;

    public Alignment Alignment { get; set; }

    /// <summary>1 is what the font asks for.</summary>
    public float LineSpacing { get; set; } = 1;

    /// <summary>Extra room after each letter.</summary>
    public float LetterSpacing { get; set; }

    public bool RichText { get; set; } = true;

    public HorizontalOverflow HorizontalOverflow { get; set; }

    public VerticalOverflow VerticalOverflow { get; set; }

    /// <summary>Uses the largest whole size between <see cref="MinSize"/> and <see cref="MaxSize"/> that has room and splits no word.</summary>
    public bool BestFit { get; set; }

    public int MinSize { get; set; } = 10;

    public int MaxSize { get; set; } = 40;

    /// <summary>The rectangle to fill; 0 is without bounds.</summary>
    public Vector2 Extents { get; set; }

    /// <summary>The point of the rectangle that is at (0, 0), as a share of its size.</summary>
    public Vector2 Pivot { get; set; }

    /// <summary>The text's horizontal offset from a whole pixel. Glyphs are rasterised for it.</summary>
    internal float Shift { get; set; }

    /// <summary>Pixels for each unit. The generator works in pixels.</summary>
    public float ScaleFactor { get; set; } = 1;
}
