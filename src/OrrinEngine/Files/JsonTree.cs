/*
 * Converts by recursion in both directions. Reading pulls tokens from a forward-only reader:
 * ReadValue starts on a value's first token and leaves the reader on its last, and ReadObject and
 * ReadArray rely on that to find the next member or the end. Failures inside surface as
 * JsonException, which Read turns into null. Writing walks the value and passes its depth along,
 * so that a cycle ends in an exception.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Newtonsoft.Json;

namespace OrrinEngine;

/// <summary>JSON text to dictionaries and lists, and back.</summary>
static class JsonTree
{
    /// <summary>
    /// Limits both directions; without it, deep nesting could overflow the stack, which can't be
    /// caught.
    /// </summary>
    const int DeepestNesting = 512;

    public static object? Read(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        using var reader = new JsonTextReader(new StringReader(text))
        {
            Culture = CultureInfo.InvariantCulture,
            DateParseHandling = DateParseHandling.None,
            MaxDepth = DeepestNesting,
        };
        try
        {
            var value = Next(reader) ? ReadValue(reader) : null;
            // Anything but a comment after the first value makes the whole text invalid. A null
            // result can also stand for a valid JSON null.
            return Next(reader) ? null : value;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static string Write(object? value)
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text);
        WriteValue(writer, value, 0);
        return text.ToString();
    }

    /// <summary>
    /// Skips comments, which ReadValue would otherwise reject.
    /// </summary>
    static bool Next(JsonTextReader reader)
    {
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment)
                return true;

        return false;
    }

    /// <summary>The next token of an object or array, which must not end with the text.</summary>
    static JsonToken Inside(JsonTextReader reader) =>
        Next(reader) ? reader.TokenType : throw new JsonReaderException("The text ends too early.");

    /// <summary>
    /// Integers beyond the range of long become 0 instead of failing the whole text.
    /// </summary>
    static object? ReadValue(JsonTextReader reader) => reader.TokenType switch
    {
        JsonToken.StartObject => ReadObject(reader),
        JsonToken.StartArray => ReadArray(reader),
        JsonToken.Integer => reader.Value is BigInteger ? 0L : reader.Value, // too large for any caller
        JsonToken.Float or JsonToken.String or JsonToken.Boolean or JsonToken.Null => reader.Value,
        _ => throw new JsonReaderException($"{reader.TokenType} is no JSON value."),
    };

    static Dictionary<string, object?> ReadObject(JsonTextReader reader)
    {
        var members = new Dictionary<string, object?>();
        while (Inside(reader) != JsonToken.EndObject)
        {
            var name = (string)reader.Value!;
            // Steps from the name to its value.
            Inside(reader);
            // A repeated name overwrites: {"a":1,"a":2} gives 2.
            members[name] = ReadValue(reader);
        }

        return members;
    }

    static List<object?> ReadArray(JsonTextReader reader)
    {
        var items = new List<object?>();
        while (Inside(reader) != JsonToken.EndArray) items.Add(ReadValue(reader));
        return items;
    }

    static void WriteValue(JsonTextWriter writer, object? value, int level)
    {
        // The outermost value has level 0, so level 513 is the first to throw.
        if (level > DeepestNesting) throw new ArgumentException($"The value contains itself, or goes deeper than {DeepestNesting} levels.");
        switch (value)
        {
            // JSON has no notation for these numbers.
            case null or double.NaN or double.PositiveInfinity or double.NegativeInfinity:
            case float.NaN or float.PositiveInfinity or float.NegativeInfinity:
                writer.WriteNull();
                break;
            // Has to come before IEnumerable, or text would be written as an array of characters.
            case string text:
                writer.WriteValue(text);
                break;
            case bool flag:
                writer.WriteValue(flag);
                break;
            case Enum:
                // Writes the name, unlike Json.From, which writes numbers.
                writer.WriteValue(value.ToString());
                break;
            case sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal:
                // Written raw to stay unquoted. A double of 2.0 becomes 2 and is read back as a
                // long.
                writer.WriteRawValue(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture));
                break;
            // Dictionaries are enumerable too, so this case has to precede the next.
            case IDictionary members:
                WriteObject(writer, members, level + 1);
                break;
            case IEnumerable items:
                writer.WriteStartArray();
                foreach (var item in items) WriteValue(writer, item, level + 1);
                writer.WriteEndArray();
                break;
            default:
                writer.WriteValue(Convert.ToString(value, CultureInfo.InvariantCulture));
                break;
        }
    }

    static void WriteObject(JsonTextWriter writer, IDictionary members, int level)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry member in members)
        {
            writer.WritePropertyName(Convert.ToString(member.Key, CultureInfo.InvariantCulture)!);
            // The level was already raised by the caller, so members count as one deeper, just
            // like array items.
            WriteValue(writer, member.Value, level);
        }

        writer.WriteEndObject();
    }
}
