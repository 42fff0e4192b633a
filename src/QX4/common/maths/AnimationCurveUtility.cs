using System.Globalization;

public static class AnimationCurveUtility
{
    /// <summary>
    /// Reads a curve from a JSON array of keys: {"time", "value", "inTangent", "outTangent"}. Keys with invalid numbers are left out. Null if the
    /// text is no array.
    /// </summary>
    /// <exception cref="FormatException">A key lacks one of its numbers.</exception>
    public static AnimationCurve? FromJson(string json)
    {
        if (Json.Parse(json) is not List<object?> keys) return null;
        var curve = new AnimationCurve();
        foreach (var key in keys.OfType<Dictionary<string, object?>>())
            if (TryRead(key, "time", out var time) & TryRead(key, "value", out var value) &
                TryRead(key, "inTangent", out var inTangent) & TryRead(key, "outTangent", out var outTangent))
                curve.AddKey(time, value, inTangent, outTangent);

        return curve;
    }

    static bool TryRead(Dictionary<string, object?> key, string name, out float number)
    {
        if (key.GetValueOrDefault(name) is not { } value) throw new FormatException($"A key of the curve has no \"{name}\".");
        return float.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out number);
    }
}
