/*
 * Resolves the value of a color tag, either through a fixed table of names or, when it starts with
 * #, through the engine's own colour parser.
 */
namespace OrrinEngine;

/// <summary>The colour names that text tags can use.</summary>
public static class TextColors
{
    /// <summary>
    /// The alternate lookup finds names by span, so a slice of the text needs no string of its own.
    /// Case is ignored: "Red" and "red" are the same key.
    /// </summary>
    static readonly Dictionary<string, Color32>.AlternateLookup<ReadOnlySpan<char>> names = new Dictionary<string, Color32>(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = new(0, 255, 255),
        ["black"] = new(0, 0, 0),
        ["blue"] = new(0, 0, 255),
        ["brown"] = new(165, 42, 42),
        ["cyan"] = new(0, 255, 255),
        ["darkblue"] = new(0, 0, 160),
        ["fuchsia"] = new(255, 0, 255),
        ["green"] = new(0, 128, 0),
        ["grey"] = new(128, 128, 128),
        ["gray"] = new(128, 128, 128),
        ["lightblue"] = new(173, 216, 230),
        ["lime"] = new(0, 255, 0),
        ["magenta"] = new(255, 0, 255),
        ["maroon"] = new(128, 0, 0),
        ["navy"] = new(0, 0, 128),
        ["olive"] = new(128, 128, 0),
        ["orange"] = new(255, 165, 0),
        ["purple"] = new(128, 0, 128),
        ["red"] = new(255, 0, 0),
        ["silver"] = new(192, 192, 192),
        ["teal"] = new(0, 128, 128),
        ["white"] = new(255, 255, 255),
        ["yellow"] = new(255, 255, 0),
    }.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>Parses a colour name, or # with hexadecimal digits.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color32 color)
    {
        // Quotes are optional, so "red" with or without them gives the same colour.
        text = text.Trim('"');
        // Empty text also ends up here and fails as an unknown name.
        if (!text.StartsWith('#')) return names.TryGetValue(text, out color);
        var isColor = OrrinEngine.Color.TryParse(text, out var parsed);
        // Assigned even on failure, so only the return value tells whether the colour counts.
        color = parsed;
        return isColor;
    }
}
