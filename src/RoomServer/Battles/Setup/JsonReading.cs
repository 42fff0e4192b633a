using System.Text.Json;

namespace RoomServer;

/// <summary>Reads the JSON texts that clients hand in.</summary>
static class JsonReading
{
    /// <summary>Turns every way in which reading can fail into a refusal of the join.</summary>
    public static T Checked<T>(string what, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or OverflowException or ArgumentException)
        {
            throw new RefusedException(RoomError.PluginRefused, $"{what} is malformed: {error.Message}");
        }
    }

    /// <summary>A property that holds JSON as text or as UTF-8.</summary>
    public static JsonElement Parse(object? property) => property switch
    {
        string text => JsonSerializer.Deserialize<JsonElement>(text),
        byte[] bytes => JsonSerializer.Deserialize<JsonElement>(bytes),
        _ => throw new FormatException("It is missing or no text."),
    };

    /// <summary>A member of an object; null if it is missing or null.</summary>
    public static JsonElement? Find(this JsonElement json, string name) =>
        json.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null ? value : null;

    /// <summary>The JSON inside a text, or else the value itself.</summary>
    public static JsonElement Unwrap(this JsonElement json) => json.ValueKind == JsonValueKind.String ? Parse(json.GetString()) : json;

    /// <summary>The items of a list. An empty object or text counts as an empty list, because Lua and profiles write it so.</summary>
    public static JsonElement[] Items(this JsonElement? json, int most)
    {
        if (json is not { } given || (given.ValueKind == JsonValueKind.String && given.ValueEquals(""))) return [];
        var list = given.Unwrap();
        if (list.ValueKind == JsonValueKind.Object && list.GetPropertyCount() == 0) return [];
        JsonElement[] items = [.. list.EnumerateArray().Select(Unwrap)];
        return items.Length <= most ? items : throw new FormatException($"A list has more than {most} items.");
    }

    /// <summary>Lua may write a whole number with a fraction.</summary>
    public static int Int(this JsonElement json) => (int)json.GetDouble();
}
