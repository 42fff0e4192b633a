using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Zarn;

/// <summary>A server's reply: its members and a result code.</summary>
public abstract class ServerReply(Dictionary<string, object?> members, string? rawData) : IDictionary<string, object?>
{
    public const string CodeKey = "code";

    int? code;

    /// <summary>The reply's text as it was received.</summary>
    public string? RawData { get; set; } = rawData;

    /// <summary>The result code; 0 if the reply has no readable one. It is read once, so later changes of the member don't matter.</summary>
    public int Code
    {
        get => code ??= int.TryParse(TextOf(CodeKey), CultureInfo.InvariantCulture, out var number) ? number : 0;
        protected init => code = value;
    }

    public bool Success => Code == 0;

    public ICollection<string> Keys => Members.Keys;

    public ICollection<object?> Values => Members.Values;

    public int Count => Members.Count;

    public bool IsReadOnly => false;

    protected Dictionary<string, object?> Members { get; } = members;

    ICollection<KeyValuePair<string, object?>> Pairs => Members;

    public object? this[string key] { get => Members[key]; set => Members[key] = value; }

    public bool ContainsKey(string key) => Members.ContainsKey(key);

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out object? value) => Members.TryGetValue(key, out value);

    /// <summary>A member as a JSON object; null if it is missing or of another kind.</summary>
    [NotForScripts]
    public Dictionary<string, object?>? FindObject(string key) => Members.GetValueOrDefault(key) as Dictionary<string, object?>;

    /// <summary>A member as a JSON array; null if it is missing or of another kind.</summary>
    [NotForScripts]
    public List<object?>? FindList(string key) => Members.GetValueOrDefault(key) as List<object?>;

    public void Add(string key, object? value) => Members.Add(key, value);

    public void Add(KeyValuePair<string, object?> item) => Pairs.Add(item);

    public bool Remove(string key) => Members.Remove(key);

    public bool Remove(KeyValuePair<string, object?> item) => Pairs.Remove(item);

    public bool Contains(KeyValuePair<string, object?> item) => Pairs.Contains(item);

    public void CopyTo(KeyValuePair<string, object?>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public void Clear() => Members.Clear();

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => Members.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected string? TextOf(string key) => Members.GetValueOrDefault(key) is { } value ? ValueText.Of(value) : null;

    /// <summary>Parses the text. If it is no JSON object, an error is logged and the result is empty.</summary>
    protected static Dictionary<string, object?> Parse(string? json, out bool isObject)
    {
        var members = Json.Parse(json) as Dictionary<string, object?>;
        isObject = members != null;
        if (!isObject) Log.Error($"Json Parse Result is Null : {json}");
        return members ?? [];
    }
}
