/*
 * Converts between Lua values and JSON text directly on the Lua stack. Encode walks a value
 * through Write and WriteTable, Decode builds one through Read, ReadArray and ReadObject, and both
 * pairs recurse for nested values. Lua has one type for arrays and objects, so a shared metatable
 * in the registry marks arrays and lets an empty one survive a round trip. Open puts that
 * metatable there, so it has to run in a Lua state before the other functions do.
 */
using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using static OrrinEngine.LuaNative;

namespace OrrinEngine;

/// <summary>
/// JSON for scripts: <c>encode(value)</c>, <c>decode(text)</c>, which returns nil and a message for invalid JSON, and <c>null</c>.
/// A table with items is an array; so is one that came from an array or went through <c>array(table)</c>, even when it is empty.
/// </summary>
static class LuaJson
{
    const int MostLevels = 100;
    const string ArrayMark = "JSON array"; // the registry holds the metatable of arrays under it

    static readonly JsonWriterOptions writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly JsonReaderOptions reading = new() { MaxDepth = MostLevels };

    static readonly (string Name, int Stub)[] functions =
    [
        ("encode", LuaStubs.Add(Encode)),
        ("decode", LuaStubs.Add(Decode)),
        ("array", LuaStubs.Add(MarkArray)),
    ];

    /// <summary>The function that creates the module's table.</summary>
    public static readonly int Open = LuaStubs.Add(static L =>
    {
        // The mark is an empty table that is recognised by identity, so a second run of this
        // function would leave arrays marked earlier unrecognised.
        PushText(L, ArrayMark);
        lua_createtable(L, 0, 0);
        lua_rawset(L, Registry);

        lua_createtable(L, 0, 4);
        foreach (var (name, stub) in functions)
        {
            PushText(L, name);
            LuaEnv.PushStub(L, stub);
            lua_rawset(L, -3);
        }

        PushText(L, "null");
        // A null pointer stands for JSON's null because storing nil in a Lua table removes the
        // key. Decoded nulls are the same pointer, so scripts can compare them with this field.
        lua_pushlightuserdata(L, 0);
        lua_rawset(L, -3);
        return 1;
    });

    static int Encode(nint L)
    {
        var text = new ArrayBufferWriter<byte>();
        // Disposing the writer flushes it, so the text is complete only after this block.
        using (var writer = new Utf8JsonWriter(text, writing))
        {
            // Leaves exactly one value for Write, which looks at the top of the stack. A call
            // without arguments encodes nil, as null.
            lua_settop(L, 1);
            Write(L, writer, 0);
        }

        PushBytes(L, text.WrittenSpan);
        return 1;
    }

    static int Decode(nint L)
    {
        if (lua_type(L, 1) != LuaType.Text) throw new ArgumentException("JSON to decode is a text.");
        try
        {
            var reader = new Utf8JsonReader(BytesAt(L, 1), reading);
            reader.Read();
            Read(L, ref reader);
            // White space after the value makes this return false; other text is an error, which
            // the reader itself may throw first.
            if (reader.Read()) throw new JsonException("There is more text behind the value.");
            return 1;
        }
        catch (JsonException error)
        {
            // Drops any half-built tables before the two results are pushed.
            lua_settop(L, 1);
            lua_pushnil(L);
            PushText(L, error.Message);
            return 2;
        }
    }

    static int MarkArray(nint L)
    {
        lua_settop(L, 1);
        if (lua_type(L, 1) != LuaType.Table) lua_createtable(L, 0, 0);
        // Marks the caller's own table, not a copy, and replaces any metatable it had.
        SetArrayMark(L);
        return 1;
    }

    /// <summary>Writes the value on top of the stack.</summary>
    static void Write(nint L, Utf8JsonWriter writer, int level)
    {
        switch (lua_type(L, -1))
        {
            case LuaType.Nil or LuaType.Pointer: writer.WriteNullValue(); break;
            case LuaType.Boolean: writer.WriteBooleanValue(LuaRead.Boolean(L, -1)); break;
            case LuaType.Number when lua_isinteger(L, -1) != 0: writer.WriteNumberValue(lua_tointegerx(L, -1)); break;
            // The writer throws an ArgumentException for NaN and infinity.
            case LuaType.Number: writer.WriteNumberValue(LuaRead.Double(L, -1)); break;
            case LuaType.Text: writer.WriteStringValue(BytesAt(L, -1)); break;
            case LuaType.Table: WriteTable(L, writer, level + 1); break;
            case var type: throw new ArgumentException($"JSON has no form for a {type.ToString().ToLowerInvariant()}.");
        }
    }

    static void WriteTable(nint L, Utf8JsonWriter writer, int level)
    {
        // The outermost table is level 1, so 100 nested tables pass and the 101st throws. This
        // check is also what ends the recursion for a table that contains itself.
        if (level > MostLevels) throw new ArgumentException($"The table contains itself, or goes deeper than {MostLevels} levels.");
        lua_checkstack(L, 8);
        // A count above zero makes the table an array, and its other keys are left out: {10, 20,
        // name = "x"} gives [10,20].
        var count = (long)lua_rawlen(L, -1);
        if (count > 0 || HasArrayMark(L))
        {
            writer.WriteStartArray();
            for (var i = 1; i <= count; i++)
            {
                lua_rawgeti(L, -1, i);
                Write(L, writer, level);
                Pop(L);
            }

            writer.WriteEndArray();
            return;
        }

        writer.WriteStartObject();
        lua_pushnil(L);
        // lua_next needs the previous key on top to find the next one, so the loop pops only the
        // value.
        while (lua_next(L, -2) != 0)
        {
            writer.WritePropertyName(LuaRead.String(L, -2) ?? throw new ArgumentException("A JSON object has texts for keys."));
            Write(L, writer, level);
            Pop(L);
        }

        writer.WriteEndObject();
    }

    /// <summary>Pushes the value that begins at the reader's token.</summary>
    static void Read(nint L, ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.Null: lua_pushlightuserdata(L, 0); break;
            case JsonTokenType.True or JsonTokenType.False: LuaWrite.Boolean(L, reader.GetBoolean()); break;
            // 3 becomes a Lua integer; 3.0, and whole numbers beyond 64 bits, become floats.
            case JsonTokenType.Number when reader.TryGetInt64(out var whole): lua_pushinteger(L, whole); break;
            case JsonTokenType.Number: lua_pushnumber(L, reader.GetDouble()); break;
            case JsonTokenType.String: PushText(L, reader.GetString()); break;
            case JsonTokenType.StartArray: ReadArray(L, ref reader); break;
            default: ReadObject(L, ref reader); break;
        }
    }

    static void ReadArray(nint L, ref Utf8JsonReader reader)
    {
        lua_checkstack(L, 8);
        lua_createtable(L, 0, 0);
        SetArrayMark(L);
        // Nulls are stored as pointers, so [1,null,3] keeps its length of 3.
        for (var i = 1; reader.Read() && reader.TokenType != JsonTokenType.EndArray; i++)
        {
            Read(L, ref reader);
            lua_rawseti(L, -2, i);
        }
    }

    static void ReadObject(nint L, ref Utf8JsonReader reader)
    {
        lua_checkstack(L, 8);
        lua_createtable(L, 0, 0);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            // The key lies below the value for lua_rawset. If a name occurs twice, the later value
            // replaces the earlier one.
            PushText(L, reader.GetString());
            reader.Read();
            Read(L, ref reader);
            lua_rawset(L, -3);
        }
    }

    static void SetArrayMark(nint L)
    {
        PushText(L, ArrayMark);
        lua_rawget(L, Registry);
        lua_setmetatable(L, -2);
    }

    static bool HasArrayMark(nint L)
    {
        // Without a metatable nothing was pushed, so there is nothing to pop on this path.
        if (lua_getmetatable(L, -1) == 0) return false;
        PushText(L, ArrayMark);
        lua_rawget(L, Registry);
        var isMarked = lua_rawequal(L, -1, -2) != 0;
        Pop(L, 2);
        return isMarked;
    }
}
