using System.Buffers;

namespace OrrinEngine;

/// <summary>
/// Lays out text and creates its quads, in pixels. The corners of each quad are top left, top right, bottom right and bottom left. Spaces, line
/// breaks and tags have no quad. It works without a window, and allocates nothing when reused.
/// </summary>
public sealed class TextGenerator
{
    const float LargestShifted = 40; // larger glyphs stand on whole pixels: nobody sees the difference
    const float Slant = 0.2f;

    /// <summary>Characters that it has room for from the start: enough for a figure, however many digits that gains in a battle.</summary>
    const int LeastRoom = 16;

    static readonly RichText reader = new();

    /// <summary>Combining accents, which follow their letter.</summary>
    static readonly SearchValues<char> marks = SearchValues.Create([.. Enumerable.Range(0x300, 0x70).Select(mark => (char)mark)]);

    readonly List<TextPiece> pieces = new(LeastRoom);
    readonly List<TextLine> lines = new(1);
    readonly List<TextCharacter> characters = new(LeastRoom);
    readonly List<int> quadSources = new(LeastRoom);
    readonly MeshBuilder mesh = new();
    readonly LineBreaker breaker = new();
    string? text;
    TextSettings settings;
    int atlasVersion;
    bool isMeasured; // pieces and lines are those of the text

    public int VertexCount => mesh.VertexCount;

    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>Positions of all source characters, followed by one for the end of the text.</summary>
    public IReadOnlyList<TextCharacter> Characters => characters;

    /// <summary>Number of source characters that fit, including tags.</summary>
    public int VisibleCharacterCount { get; private set; }

    /// <summary>The font size in use, as chosen by best fit.</summary>
    public float UsedSize { get; private set; }

    public UiVertex GetVertex(int index) => mesh[index];

    /// <summary>The source index of the character that a quad draws. Past the last quad, it is the end of the visible text.</summary>
    public int SourceOfQuad(int quad) => quad < quadSources.Count ? quadSources[quad] : VisibleCharacterCount;

    /// <summary>Lays out a text. False if it has no quads. Calling it again with the same text and settings does nothing.</summary>
    public bool Populate(string? text, in TextSettings settings)
    {
        text = Compose(text);
        var isSameVersion = this.text == text && atlasVersion == InterfaceAtlas.Version;
        if (isSameVersion && this.settings == settings) return mesh.VertexCount > 0;
        var isOnlyShifted = isSameVersion && isMeasured && this.settings with { Shift = settings.Shift } == settings;
        (this.text, this.settings) = (text, settings);
        atlasVersion = InterfaceAtlas.Version;
        mesh.Clear();
        lines.Clear();
        characters.Clear();
        quadSources.Clear();
        VisibleCharacterCount = 0;
        if (!settings.Font.Exists()) return false;

        if (!isOnlyShifted)
        {
            UsedSize = settings.BestFit ? FindSize(text, settings) : settings.Size;
            Measure(text, settings, UsedSize);
            isMeasured = true;
        }

        Place(text);
        return mesh.VertexCount > 0;
    }

    /// <summary>Makes room for a text of some length, tags included, so that showing it allocates nothing.</summary>
    public void Reserve(int length)
    {
        pieces.EnsureCapacity(length);
        characters.EnsureCapacity(length + 1);
        quadSources.EnsureCapacity(length);
    }

    /// <summary>Makes the next <see cref="Populate"/> start from scratch.</summary>
    public void Invalidate() => text = null;

    /// <summary>Adds the quads to a mesh. With a scale of 1 / pixels per unit, the mesh is in units.</summary>
    public void AddTo(MeshBuilder target, float scale)
    {
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i += 4)
        {
            var quad = target.AddQuad();
            corners.Slice(i, 4).CopyTo(quad);
            foreach (ref var corner in quad) corner.Position *= scale;
        }
    }

    /// <summary>The width in pixels that a text needs without wrapping.</summary>
    public float GetPreferredWidth(string? text, in TextSettings settings)
    {
        if (!settings.Font.Exists()) return 0;
        Measure(Compose(text), settings with { HorizontalOverflow = HorizontalOverflow.Overflow }, settings.Size);
        return MathF.Ceiling(breaker.Width);
    }

    /// <summary>The height in pixels that a text needs when it is wrapped to the width of the settings' extents.</summary>
    public float GetPreferredHeight(string? text, in TextSettings settings)
    {
        if (!settings.Font.Exists()) return 0;
        Measure(Compose(text), settings, settings.Size);
        return MathF.Ceiling(breaker.Height);
    }

    /// <summary>Combines letters with the combining marks that follow them, as in decomposed Vietnamese.</summary>
    public static string Compose(string? text)
    {
        text ??= "";
        if (!text.AsSpan().ContainsAny(marks)) return text;
        try
        {
            return text.Normalize();
        }
        catch (ArgumentException)
        {
            return text; // cut off in the middle of a character
        }
    }

    /// <summary>Splits the text into lines. What was laid out before is no longer valid.</summary>
    void Measure(string text, in TextSettings settings, float size)
    {
        isMeasured = false;
        reader.Read(text, settings, size, pieces);
        var wraps = settings.HorizontalOverflow == HorizontalOverflow.Wrap && settings.Extents.X > 0;
        breaker.Break(pieces, wraps ? settings.Extents.X : float.PositiveInfinity, settings, size);
    }

    /// <summary>The largest size at which the text fits without a split word, or else the largest at which it fits at all.</summary>
    float FindSize(string text, in TextSettings settings)
    {
        var size = FindSize(text, settings, splitsWords: false);
        if (size > settings.MinSize) return size;
        Measure(text, settings, size);
        return breaker.SplitsWord ? FindSize(text, settings, splitsWords: true) : size;
    }

    float FindSize(string text, in TextSettings settings, bool splitsWords)
    {
        var (low, high) = (settings.MinSize, Math.Max(settings.MinSize, settings.MaxSize));
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            Measure(text, settings, middle);
            var fits = breaker.Height <= settings.Extents.Y + 0.5f && breaker.Width <= settings.Extents.X + 0.5f;
            if (fits && (splitsWords || !breaker.SplitsWord)) low = middle;
            else high = middle - 1;
        }

        return low;
    }

    void Place(string text)
    {
        var (column, row) = ((int)settings.Alignment % 3 / 2f, (int)settings.Alignment / 3 / 2f);
        var (extents, corner) = (settings.Extents, -settings.Extents * settings.Pivot);
        var (shown, height) = FindRoom();
        var top = corner.Y + extents.Y - (extents.Y - height) * row;
        var end = 0f;
        foreach (var line in breaker.Lines[..shown])
        {
            var left = corner.X + (extents.X - line.Width) * column;
            if (column > 0) left = Round(left);
            left += settings.Shift;
            var baseline = Round(top - line.Ascent);
            lines.Add(new TextLine(SourceAt(line.First, text), top, line.Height, baseline));
            for (var i = line.First; i < line.End; i++) Place(pieces[i], left + pieces[i].X, baseline);
            top -= line.Height;
            end = left + line.FullWidth;
        }

        VisibleCharacterCount = shown == breaker.Lines.Length ? text.Length : SourceAt(breaker.Lines[shown].First, text);
        FillCharacters(text.Length + 1, new TextCharacter(end, 0));
    }

    /// <summary>How many lines are shown, and their height together.</summary>
    (int Lines, float Height) FindRoom()
    {
        if (settings.VerticalOverflow == VerticalOverflow.Overflow || settings.Extents.Y <= 0) return (breaker.Lines.Length, breaker.Height);
        var (count, height) = (0, 0f);
        foreach (var line in breaker.Lines)
        {
            if (height + line.Height > settings.Extents.Y + 0.5f) break;
            height += line.Height;
            count++;
        }

        return (count, height);
    }

    void Place(in TextPiece piece, float x, float baseline)
    {
        FillCharacters(piece.Source, new TextCharacter(x, 0));
        characters.Add(new TextCharacter(x, piece.Advance));
        if (!piece.HasQuad) return;
        quadSources.Add(piece.Source);
        if (piece.IsQuad)
        {
            AddQuad(piece with { Color = default }, new Vector2(x, baseline), new Vector2(x + piece.Advance, baseline + piece.Size), default, default, baseline);
            return;
        }

        var pen = piece.Size <= LargestShifted ? MathF.Floor(x * 4 + 0.5f) / 4 : Round(x);
        var whole = MathF.Floor(pen);
        var key = new GlyphKey(piece.Font, piece.Glyph, (short)(piece.Size * 8 + 0.5f), (byte)((pen - whole) * 4), (byte)(piece.Thickening * 16), 0);
        var glyph = InterfaceAtlas.Get(key);
        var min = new Vector2(whole + glyph.Left, baseline + glyph.Bottom);
        var size = new Vector2(glyph.Width, glyph.Height);
        var uv = new Vector2(glyph.X, glyph.Y) / InterfaceAtlas.Span;
        AddQuad(piece, min, min + size, uv, uv + size / InterfaceAtlas.Span, baseline);
    }

    void AddQuad(in TextPiece piece, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, float baseline)
    {
        var (low, high) = piece.IsItalic ? ((min.Y - baseline) * Slant, (max.Y - baseline) * Slant) : (0, 0);
        var quad = mesh.AddQuad();
        quad[0] = new MeshBuilder.Corner { Position = new Vector3(min.X + high, max.Y, 0), Color = piece.Color, Uv = new Vector2(uvMin.X, uvMax.Y) };
        quad[1] = new MeshBuilder.Corner { Position = new Vector3(max.X + high, max.Y, 0), Color = piece.Color, Uv = uvMax };
        quad[2] = new MeshBuilder.Corner { Position = new Vector3(max.X + low, min.Y, 0), Color = piece.Color, Uv = new Vector2(uvMax.X, uvMin.Y) };
        quad[3] = new MeshBuilder.Corner { Position = new Vector3(min.X + low, min.Y, 0), Color = piece.Color, Uv = uvMin };
    }

    /// <summary>Gives the characters before an index that are still missing (tags, halves of a pair) a place without width.</summary>
    void FillCharacters(int end, TextCharacter place)
    {
        while (characters.Count < end) characters.Add(place);
    }

    int SourceAt(int piece, string text) => piece < pieces.Count ? pieces[piece].Source : text.Length;

    static float Round(float pixels) => MathF.Floor(pixels + 0.5f);
}
