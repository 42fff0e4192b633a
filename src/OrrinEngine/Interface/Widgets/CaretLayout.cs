/*
 * Lays out a text with its own generator and converts between character indices, lines and points.
 * Update must run first, and again after the text, the label's settings or its size change,
 * because the other methods read only the last layout. The generator works in pixels, and unit
 * turns these into the label's units.
 */
namespace OrrinEngine;

/// <summary>Where the characters of a shown text stand, in the local space of its label.</summary>
sealed class CaretLayout
{
    readonly TextGenerator generator = new();
    float unit = 1;
    int length;

    public int LineCount => Math.Max(1, generator.Lines.Count);

    public void Update(Text label, string shown)
    {
        // Lines below the rectangle must stay in the layout, or no caret position could be found
        // in them.
        var settings = label.GetGenerationSettings(label.RectTransform.Rect.Size) with { VerticalOverflow = VerticalOverflow.Overflow };
        generator.Populate(shown, settings);
        unit = 1 / settings.ScaleFactor;
        length = shown.Length;
    }

    public int LineOf(int index)
    {
        var line = generator.Lines.Count - 1;
        while (line > 0 && generator.Lines[line].Start > index) line--;
        return Math.Max(0, line);
    }

    public int StartOf(int line) => line < generator.Lines.Count ? generator.Lines[line].Start : 0;

    /// <summary>The last caret position in a line.</summary>
    public int EndOf(int line) => line + 1 < generator.Lines.Count ? generator.Lines[line + 1].Start - 1 : length;

    public float XOf(int index) => index < generator.Characters.Count ? generator.Characters[index].X * unit : 0;

    public (float Top, float Bottom) HeightOf(int line)
    {
        if (line >= generator.Lines.Count) return default;
        var (top, height) = (generator.Lines[line].Top * unit, generator.Lines[line].Height * unit);
        return (top, top - height);
    }

    /// <summary>The caret position nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var line = 0;
        while (line + 1 < LineCount && point.Y < HeightOf(line).Bottom) line++;
        return IndexAt(line, point.X);
    }

    public int IndexAt(int line, float x)
    {
        var best = StartOf(line);
        // The strict comparison keeps the earlier of two equally near positions.
        for (var i = best + 1; i <= EndOf(line); i++)
            if (MathF.Abs(XOf(i) - x) < MathF.Abs(XOf(best) - x))
                best = i;

        return best;
    }
}
