namespace OrrinEngine;

/// <summary>Draws text. Tags like <c>&lt;b&gt;</c> and <c>&lt;color=#FFC040&gt;</c> format it.</summary>
public class Text : Graphic
{
    const float LargestSize = 1000;

    [KeptState("Measures one text after the other, and nothing is asked about an earlier one.")]
    static readonly TextGenerator measuring = new();

    readonly TextGenerator generator = new();
    Font? font;
    TextSettings settings = new(null, 24);
    string content = "";
    string? inCapitals;
    [Stored] bool capitals;

    [Stored]
    public virtual string text
    {
        get => content;
        set
        {
            value ??= "";
            if (content == value) return;
            content = value;
            inCapitals = null;
            MarkVerticesDirty();
            MarkLayoutDirty();
        }
    }

    /// <summary>The font; the interface's default one until it is set.</summary>
    [Stored]
    public Font? Font
    {
        get => font.OrNull();
        set
        {
            if (font == value) return;
            font = value;
            MarkVerticesDirty();
            MarkLayoutDirty();
        }
    }

    /// <summary>Font size in interface units.</summary>
    [Stored]
    public float Size { get => settings.Size; set => Set(settings with { Size = CheckSize(value) }); }

    [Stored]
    public FontStyle Style { get => settings.Style; set => Set(settings with { Style = value }); }

    [Stored]
    public Alignment Alignment { get => settings.Alignment; set => Set(settings with { Alignment = value }); }

    /// <summary>Factor on the font's line height.</summary>
    [Stored]
    public float LineSpacing { get => settings.LineSpacing; set => Set(settings with { LineSpacing = value }); }

    /// <summary>Extra space after each character, in units.</summary>
    [Stored]
    public float LetterSpacing { get => settings.LetterSpacing; set => Set(settings with { LetterSpacing = value }); }

    /// <summary>Interprets tags. When off, they are shown as text.</summary>
    [Stored]
    public bool RichText { get => settings.RichText; set => Set(settings with { RichText = value }); }

    [Stored]
    public HorizontalOverflow HorizontalOverflow { get => settings.HorizontalOverflow; set => Set(settings with { HorizontalOverflow = value }); }

    [Stored]
    public VerticalOverflow VerticalOverflow { get => settings.VerticalOverflow; set => Set(settings with { VerticalOverflow = value }); }

    /// <summary>Chooses the largest size between <see cref="MinSize"/> and <see cref="MaxSize"/> at which the text fits without splitting a word.</summary>
    [Stored]
    public bool BestFit { get => settings.BestFit; set => Set(settings with { BestFit = value }); }

    [Stored]
    public int MinSize { get => settings.MinSize; set => Set(settings with { MinSize = CheckSize(value) }); }

    [Stored]
    public int MaxSize { get => settings.MaxSize; set => Set(settings with { MaxSize = CheckSize(value) }); }

    /// <summary>Shows the text in capitals. Not suited to texts with tags.</summary>
    public bool Capitals
    {
        get => capitals;
        set
        {
            if (capitals == value) return;
            capitals = value;
            MarkVerticesDirty();
            MarkLayoutDirty();
        }
    }

    /// <summary>The layout of the shown text, in pixels. Divide by <see cref="PixelsPerUnit"/> to get units.</summary>
    public TextGenerator Generator => generator;

    /// <summary>A second generator for measuring, which leaves the shown text alone.</summary>
    public TextGenerator LayoutGenerator => measuring;

    /// <summary>Pixels per interface unit at which glyphs are rasterised.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var canvas = Canvas;
            return (canvas.Exists() ? canvas.ScaleFactor : 1) * Place.Sharpness;
        }
    }

    public override Texture? MainTexture => InterfaceAtlas.Texture;

    public override float PreferredWidth
    {
        get
        {
            var wanted = GetGenerationSettings(Vector2.Zero);
            return measuring.GetPreferredWidth(ShownText, wanted) / wanted.ScaleFactor;
        }
    }

    public override float PreferredHeight
    {
        get
        {
            var wanted = GetGenerationSettings(new Vector2(GetPixelAdjustedRect().Width, 0));
            return measuring.GetPreferredHeight(ShownText, wanted) / wanted.ScaleFactor;
        }
    }

    internal override bool HasSharpEdges => false;

    /// <summary>The text that is laid out and measured. Subclasses with their own markup return the converted text.</summary>
    protected virtual string ShownText => capitals ? inCapitals ??= text.ToUpper() : text;

    /// <summary>The layout settings for a rectangle of the given size in units.</summary>
    public TextSettings GetGenerationSettings(Vector2 extents)
    {
        var pixels = PixelsPerUnit;
        return settings with
        {
            Font = Font.OrNull() ?? Fonts.Default,
            Color = Color,
            Pivot = RectTransform.Pivot,
            Extents = extents * pixels,
            ScaleFactor = pixels,
            Shift = Place.Shift,
        };
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var wanted = GetGenerationSettings(GetPixelAdjustedRect().Size);
        if (generator.Populate(ShownText, wanted)) generator.AddTo(mesh, 1 / wanted.ScaleFactor);
    }

    /// <summary>Adds a solid bar, such as an underline, to a mesh of glyphs.</summary>
    protected static void AddRule(MeshBuilder mesh, Rect rect, Color32 color)
    {
        var white = InterfaceAtlas.White / InterfaceAtlas.Span;
        mesh.AddQuad(rect.Min, rect.Max, color, white, white);
    }

    void Set(in TextSettings value)
    {
        if (settings == value) return;
        settings = value;
        MarkVerticesDirty();
        MarkLayoutDirty();
    }

    /// <summary>Each letter is rasterised at its full size, so a huge one would stall the frame.</summary>
    static T CheckSize<T>(T size) where T : INumber<T> =>
        float.CreateSaturating(size) <= LargestSize ? size : throw new ArgumentException($"A text size is at most {LargestSize}.");
}
