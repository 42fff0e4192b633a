using System.Globalization;

/// <summary>The text of a value as dumps and data files have it, the same on every machine.</summary>
static class ValueText
{
    /// <summary>Empty for null.</summary>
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

    static string Join(string format, params ReadOnlySpan<float> parts)
    {
        var texts = new string[parts.Length];
        for (var i = 0; i < parts.Length; i++) texts[i] = parts[i].ToString(format, CultureInfo.InvariantCulture);
        return $"({string.Join(", ", texts)})";
    }
}
