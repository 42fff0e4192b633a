using System.Globalization;

/// <summary>Values as dumps and data files write them, the same on every machine.</summary>
static class ValueText
{
    /// <summary>The value as text; empty for null.</summary>
    public static string Of(object? value) => value switch
    {
        Vector2 v => Of(v),
        Vector3 v => Of(v),
        Vector4 v => Join("F2", v.X, v.Y, v.Z, v.W),
        Quaternion q => Join("F5", q.X, q.Y, q.Z, q.W),
        Rect r => FormattableString.Invariant($"(x:{r.Min.X:F2}, y:{r.Min.Y:F2}, width:{r.Width:F2}, height:{r.Height:F2})"),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => value?.ToString() ?? "",
    };

    public static string Of(Vector2 v) => Join("F2", v.X, v.Y);

    public static string Of(Vector3 v) => Join("F2", v.X, v.Y, v.Z);

    /// <summary>Parses "1,2" or "(1,2)". A wrong count gives zero; an invalid number counts as 0.</summary>
    public static Vector2 ToVector2(string? text)
    {
        Span<float> parts = stackalloc float[2];
        return ReadParts(text, parts) ? new Vector2(parts) : default;
    }

    /// <inheritdoc cref="ToVector2"/>
    public static Vector3 ToVector3(string? text)
    {
        Span<float> parts = stackalloc float[3];
        return ReadParts(text, parts) ? new Vector3(parts) : default;
    }

    /// <summary>Parses a list of numbers. If their count differs from the number of parts, none is set and the result is false.</summary>
    public static bool ReadParts<T>(string? text, Span<T> parts) where T : INumberBase<T>
    {
        if (string.IsNullOrEmpty(text)) return false;
        if (text[0] == '(' && text[^1] == ')') text = text.Trim('(', ')');
        var texts = text.Split(',');
        if (texts.Length != parts.Length) return Lenient.Instead(text, $"list of {parts.Length} numbers", false);
        for (var i = 0; i < parts.Length; i++)
            parts[i] = T.TryParse(texts[i], CultureInfo.InvariantCulture, out var part) ? part : Lenient.InsteadOfNumber(texts[i], T.Zero);

        return true;
    }

    static string Join(string format, params ReadOnlySpan<float> parts)
    {
        var texts = new string[parts.Length];
        for (var i = 0; i < parts.Length; i++) texts[i] = parts[i].ToString(format, CultureInfo.InvariantCulture);
        return $"({string.Join(", ", texts)})";
    }
}
