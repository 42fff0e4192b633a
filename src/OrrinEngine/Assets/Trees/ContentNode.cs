using System.Text.Json;

namespace OrrinEngine;

/// <summary>A value of a JSON file with comments, and the place where it stands.</summary>
sealed class ContentNode
{
    [KeptState("It stays empty.")]
    static readonly List<ContentNode> none = [];

    ContentNode(JsonTokenType kind, int offset) => (Kind, Offset) = (kind, offset);

    /// <summary>StartObject, StartArray, String, Number, True, False or Null.</summary>
    public JsonTokenType Kind { get; }

    /// <summary>Position in the file, in bytes.</summary>
    public int Offset { get; }

    /// <summary>The member's name, if the value belongs to an object.</summary>
    public string Name { get; private init; } = "";

    public string Text { get; private init; } = "";

    public double Number { get; private init; }

    /// <summary>The number as an integer; null if it has a fraction or is too large.</summary>
    public long? Integer { get; private init; }

    /// <summary>The members of an object or the items of an array, in file order.</summary>
    public List<ContentNode> Items { get; private init; } = none;

    public ContentNode? this[string name]
    {
        get
        {
            foreach (var item in Items)
                if (item.Name == name)
                    return item;

            return null;
        }
    }

    /// <summary>Parses JSON text. Throws a <see cref="JsonException"/> with the line if it is invalid.</summary>
    public static ContentNode Parse(ReadOnlySpan<byte> text)
    {
        var reader = new Utf8JsonReader(text, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        reader.Read();
        var root = Read(ref reader, "");
        reader.Read(); // nothing may follow
        return root;
    }

    static ContentNode Read(ref Utf8JsonReader reader, string name)
    {
        var (kind, offset) = (reader.TokenType, (int)reader.TokenStartIndex);
        switch (kind)
        {
            case JsonTokenType.String:
                return new ContentNode(kind, offset) { Name = name, Text = reader.GetString()! };
            case JsonTokenType.Number:
                long? integer = reader.TryGetInt64(out var whole) ? whole : null;
                return new ContentNode(kind, offset) { Name = name, Integer = integer, Number = integer ?? reader.GetDouble() };
            case JsonTokenType.StartObject or JsonTokenType.StartArray:
                var items = new List<ContentNode>();
                while (reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray))
                    items.Add(Read(ref reader, MemberName(ref reader)));

                return new ContentNode(kind, offset) { Name = name, Items = items };
            default:
                return new ContentNode(kind, offset) { Name = name };
        }
    }

    static string MemberName(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.PropertyName) return "";
        var name = reader.GetString()!;
        reader.Read();
        return name;
    }
}
