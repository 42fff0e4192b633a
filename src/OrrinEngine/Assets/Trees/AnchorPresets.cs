namespace OrrinEngine;

/// <summary>The values of a <see cref="RectTransform"/>'s "anchor" in a template: one name for both anchors and the pivot.</summary>
static class AnchorPresets
{
    public const string Member = "anchor";

    static readonly Dictionary<string, (Vector2 Min, Vector2 Max)> presets = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Fill"] = (new(0, 0), new(1, 1)),
        ["TopLeft"] = Point(0, 1),
        ["Top"] = Point(0.5f, 1),
        ["TopRight"] = Point(1, 1),
        ["Left"] = Point(0, 0.5f),
        ["Center"] = Point(0.5f, 0.5f),
        ["Right"] = Point(1, 0.5f),
        ["BottomLeft"] = Point(0, 0),
        ["Bottom"] = Point(0.5f, 0),
        ["BottomRight"] = Point(1, 0),
        ["TopEdge"] = (new(0, 1), new(1, 1)),
        ["BottomEdge"] = (new(0, 0), new(1, 0)),
        ["LeftEdge"] = (new(0, 0), new(0, 1)),
        ["RightEdge"] = (new(1, 0), new(1, 1)),
    };

    /// <summary>
    /// Sets anchors and pivot from a preset's name. The pivot is midway between the anchors. "Fill" also sets the size to zero, so that the part
    /// covers its parent.
    /// </summary>
    public static void Apply(RectTransform rect, ContentNode name, FileReading reading)
    {
        if (!presets.TryGetValue(name.Text, out var anchors))
        {
            reading.Report(name, $"\"{name.Text}\" is none of {string.Join(", ", presets.Keys)}.");
            return;
        }

        rect.AnchorMin = anchors.Min;
        rect.AnchorMax = anchors.Max;
        rect.Pivot = (anchors.Min + anchors.Max) / 2;
        if (anchors.Max - anchors.Min == Vector2.One) rect.SizeDelta = Vector2.Zero;
    }

    static (Vector2, Vector2) Point(float x, float y) => (new(x, y), new(x, y));
}
