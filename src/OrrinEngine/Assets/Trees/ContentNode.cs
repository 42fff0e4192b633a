using System.Text.Json;

namespace OrrinEngine;

/// <summary>A value of a JSON file with comments, and the place where it stands.</summary>
sealed class ContentNode
{
    ContentNode(JsonTokenType kind, int offset) => (Kind, Offset) = (kind, offset);

    /// <summary>StartObject, StartArray, String, Number, True, False or Null.</summary>
    public JsonTokenType Kind { get; }

    /// <summary>Bytes from the start of the file.</summary>
    public int Offset { get; }

    /// <summary>Its name as a member of an object.</summary>
    public string Name { get; private init; } = "";

    public string Text { get; private init; } = "";

    public double Number { get; private init; }

    /// <summary>The same number when it has no fraction and fits.</summary>
    public long? Integer { get; private init; }

    /// <summary>Members of an object or items of a list, in file order.</summary>
    public List<ContentNode> Items { get; } = [];

    public ContentNode? this[string name] => Items.Find(item => item.Name == name);

    /// <summary>Throws <see cref="JsonException"/> with the line when the text is no JSON.</summary>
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
        var kind = reader.TokenType;
        var node = new ContentNode(kind, (int)reader.TokenStartIndex)
        {
            Name = name,
            Text = kind == JsonTokenType.String ? reader.GetString()! : "",
            Number = kind == JsonTokenType.Number ? reader.GetDouble() : 0,
            Integer = kind == JsonTokenType.Number && reader.TryGetInt64(out var integer) ? integer : null,
        };

        if (kind is JsonTokenType.StartObject or JsonTokenType.StartArray)
            while (reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray))
                node.Items.Add(Read(ref reader, MemberName(ref reader)));

        return node;
    }

    static string MemberName(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.PropertyName) return "";
        var name = reader.GetString()!;
        reader.Read();
        return name;
    }
}
