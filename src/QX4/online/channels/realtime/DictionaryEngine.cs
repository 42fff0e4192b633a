namespace Zarn.Realtime;

/// <summary>Helpers for dictionaries from parsed JSON.</summary>
public static class DictionaryEngine
{
    /// <summary>Adds all pairs of <paramref name="right"/> to <paramref name="left"/> and returns it. Existing keys keep their position.</summary>
    public static Dictionary<string, object?> Merge(Dictionary<string, object?> left, Dictionary<string, object?>? right)
    {
        foreach (var (key, value) in right ?? []) left[key] = value;
        return left;
    }

    /// <summary>The value at a dotted path, such as "a.b.c".</summary>
    /// <exception cref="KeyNotFoundException">A key is missing.</exception>
    [PublicApi]
    public static object? Grab(IDictionary<string, object?> data, string path)
    {
        var keys = path.Split('.');
        return keys[..^1].Aggregate(data, (inner, key) => (IDictionary<string, object?>)inner[key]!)[keys[^1]];
    }

    /// <summary>A copy without null values.</summary>
    [PublicApi]
    public static Dictionary<string, object?> Trim(IDictionary<string, object?> dictionary) =>
        dictionary.Where(pair => pair.Value != null).ToDictionary();
}
