namespace QX4.Tests.UI;

/// <summary>Finds texts that don't fit their place.</summary>
static class TextRoom
{
    /// <summary>In units: twelve pixels in the smallest window.</summary>
    const int SmallestLetters = 18;

    /// <summary>Those that are cut, overlap their neighbours or are too small to read, each with its size.</summary>
    public static IEnumerable<string> FindCramped(WorldObject root)
    {
        foreach (var label in root.GetComponentsInChildren<Text>())
        {
            var (layout, box) = (label.LayoutGenerator, label.RectTransform.Rect.Size);
            var (wanted, text) = (label.GetGenerationSettings(box), label.Capitals ? label.text.ToUpper() : label.text);
            if (!layout.Populate(text, wanted)) continue;
            var isHigh = layout.Lines.Count > 1 && layout.Lines.Sum(line => line.Height) > wanted.Extents.Y + 1;
            if (isHigh || layout.VisibleCharacterCount < text.Length || layout.UsedSize < SmallestLetters) yield return $"{text} ({layout.UsedSize})";
        }
    }
}
