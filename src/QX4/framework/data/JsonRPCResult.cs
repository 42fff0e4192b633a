using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Zarn;

/// <summary>A reply of the game server: its members, and whether it went well.</summary>
public class JsonRPCResult(Dictionary<string, object?> dictionary, string? rawData) : IDictionary<string, object?>
{
    public const string CodeKey = "code";
    public const string ErrorMsgKey = "errorMsg";

    const int NotRead = int.MaxValue;
    int code = NotRead;

    public JsonRPCResult() : this([]) { }

    /// <summary>A reply made here, as for a lost connection.</summary>
    public JsonRPCResult(int code, string? msg) : this(new Dictionary<string, object?> { [CodeKey] = code, [ErrorMsgKey] = msg }) { }

    /// <summary>Text that is no JSON object counts as a reply with code 400.</summary>
    public JsonRPCResult(string? json) : this(Parse(json), json) { }

    /// <summary>Shares the given members.</summary>
    public JsonRPCResult(Dictionary<string, object?> dict) : this(dict, null) { }

    /// <summary>The reply as received.</summary>
    public string? RawData { get; set; } = rawData;

    /// <summary>0 for a reply without a readable code. Read once: later changes of the member don't count.</summary>
    public int Code
    {
        get
        {
            if (code != NotRead) return code;
            return code = int.TryParse(TextOf(CodeKey), CultureInfo.InvariantCulture, out var number) ? number : 0;
        }
    }

    public bool Success => Code == 0;

    /// <summary>Null when the reply has none.</summary>
    public string? ErrorMsg => TextOf(ErrorMsgKey);

    public ICollection<string> Keys => dictionary.Keys;

    public ICollection<object?> Values => dictionary.Values;

    public int Count => dictionary.Count;

    public bool IsReadOnly => false;

    ICollection<KeyValuePair<string, object?>> Pairs => dictionary;

    public object? this[string key] { get => dictionary[key]; set => dictionary[key] = value; }

    public bool ContainsKey(string key) => dictionary.ContainsKey(key);

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out object? value) => dictionary.TryGetValue(key, out value);

    public void Add(string key, object? value) => dictionary.Add(key, value);

    public void Add(KeyValuePair<string, object?> item) => Pairs.Add(item);

    public bool Remove(string key) => dictionary.Remove(key);

    public bool Remove(KeyValuePair<string, object?> item) => Pairs.Remove(item);

    public bool Contains(KeyValuePair<string, object?> item) => Pairs.Contains(item);

    public void CopyTo(KeyValuePair<string, object?>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public void Clear() => dictionary.Clear();

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => dictionary.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The members as JSON.</summary>
    public override string ToString() => Json.Write(dictionary);

    static Dictionary<string, object?> Parse(string? json)
    {
        if (Json.Parse(json) is Dictionary<string, object?> members) return members;
        Log.Error($"Json Parse Result is Null : {json}");
        return new Dictionary<string, object?> { [CodeKey] = 400, [ErrorMsgKey] = "parse json error" };
    }

    string? TextOf(string key) => dictionary.GetValueOrDefault(key) is { } value ? ValueText.Of(value) : null;
}
