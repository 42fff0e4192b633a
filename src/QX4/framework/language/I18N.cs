using System.Diagnostics.CodeAnalysis;
using System.Text;

/// <summary>The texts of the current language by key. A key without a text is shown itself.</summary>
public class I18N
{
    Dictionary<string, string> table = [];

    public Dictionary<string, string>.KeyCollection AllKeys => table.Keys;

    /// <summary>Adds or replaces texts from a JSON object.</summary>
    public void LoadLanguage(string json)
    {
        if (Json.To<Dictionary<string, string>>(json) is { } texts) LoadLanguage(texts);
    }

    /// <summary>Adds or replaces texts.</summary>
    public void LoadLanguage(IDictionary<string, string> dict)
    {
        foreach (var (key, value) in dict) table[key] = value;
    }

    /// <summary>Replaces all texts with binary data: a count, followed by keys and texts in turn.</summary>
    public void LoadLanguage(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        var count = reader.ReadInt32();
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        table = new(Math.Min(count, bytes.Length / 2)); // no pair is shorter than two bytes
        for (; count > 0; count--) table.Add(reader.ReadString(), reader.ReadString());
    }

    [PublicApi]
    public void AddKV(string key, string value) => table[key] = value;

    public bool ContainsKey(string key) => table.ContainsKey(key);

    /// <summary>Finds a text. False also if it consists only of white space; "value" is set nevertheless.</summary>
    public bool TryGetValue(string key, [NotNullWhen(true)] out string? value) => table.TryGetValue(key, out value) && !string.IsNullOrWhiteSpace(value);

    /// <summary>The text of a key, or the key itself.</summary>
    public string GetValue(string? key) => string.IsNullOrEmpty(key) ? "" : table.GetValueOrDefault(key, key);

    /// <summary>The text of a key with its placeholders {0}, {1} … replaced and \n converted to line breaks.</summary>
    public string GetValue(string? key, params object?[] values) => string.IsNullOrEmpty(key) ? "" : FormatValue(GetValue(key), values);

    /// <inheritdoc cref="GetValue(string?, object?[])"/>
    public string FormatValue(string str, params object?[] values) =>
        (values.Length == 0 ? str : string.Format(str, values)).Replace("\\n", "\n");
}
