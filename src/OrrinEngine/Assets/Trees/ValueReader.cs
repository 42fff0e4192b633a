using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace OrrinEngine;

/// <summary>Turns what a file says into a value of the type that a member wants.</summary>
/// <param name="findInside">Finds an object of the same file by the path that follows the "@".</param>
sealed class ValueReader(FileReading reading, Func<string, WorldObject?> findInside)
{
    // Larger numbers are typing mistakes. A float can't count steps that far, so layout and drawing would never finish.
    const double MaxFloat = 1e9;
    const double MaxCoordinate = 1e6;

    [KeptState("A cache of what reflection or the compiler found.")]
    static readonly ConcurrentDictionary<Type, MethodInfo?> parsers = new();

    static readonly Dictionary<Type, Func<ContentNode, object>> simple = new()
    {
        [typeof(bool)] = node => node.Kind switch
        {
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            _ => throw Unfit(node, "true or false"),
        },
        [typeof(string)] = node => node.Kind == JsonTokenType.String ? node.Text : throw Unfit(node, "a text"),
        [typeof(float)] = node => Float(node, MaxFloat),
        [typeof(double)] = node => Number(node),
        [typeof(decimal)] = node => (decimal)Number(node),
        [typeof(int)] = node => node.Kind switch
        {
            JsonTokenType.String => Layer(node),
            JsonTokenType.StartArray => node.Items.Aggregate(0, (mask, item) => mask | 1 << Layer(item)),
            _ => checked((int)Integer(node)),
        },
        [typeof(long)] = node => Integer(node),
        [typeof(uint)] = node => checked((uint)Integer(node)),
        [typeof(short)] = node => checked((short)Integer(node)),
        [typeof(byte)] = node => checked((byte)Integer(node)),
        [typeof(Vector2)] = node => Numbers(node, 2, 2) is var n ? new Vector2(n[0], n[1]) : default,
        [typeof(Vector3)] = node => Numbers(node, 2, 3) is var n ? new Vector3(n[0], n[1], n[2]) : default,
        [typeof(Vector4)] = node => Numbers(node, 4, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default,
        [typeof(Quaternion)] = node => Numbers(node, 3, 3) is var n ? Mathx.Euler(new Vector3(n[0], n[1], n[2])) : default,
    };

    /// <summary>Sets the members that an object in the file names, except those in "known", which the caller reads itself.</summary>
    public void Fill(object target, ContentNode members, params ReadOnlySpan<string> known)
    {
        foreach (var member in members.Items)
            if (members[member.Name] != member)
                reading.Report(member, $"\"{member.Name}\" is there twice.");
            else if (!known.Contains(member.Name))
                Set(target, member.Name, member);
    }

    public void Set(object target, string name, ContentNode value)
    {
        if (StoredMember.Find(target.GetType(), name) is not { } member)
        {
            reading.Report(value, $"{target.GetType().Name} has no \"{name}\".");
            return;
        }

        if (!TryRead(value, member.Type, out var read)) return;
        try
        {
            member.Set(target, read);
        }
        catch (Exception error)
        {
            reading.Report(value, $"{target.GetType().Name}.{member.Name} refuses this: {error.Message}");
        }
    }

    /// <summary>False when the value is wrong, which is then reported: what stands around it still counts.</summary>
    bool TryRead(ContentNode node, Type type, out object? value)
    {
        value = null;
        try
        {
            value = Read(node, type);
            return true;
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            reading.Report(node, error.Message);
            return false;
        }
    }

    object? Read(ContentNode node, Type type)
    {
        if (simple.TryGetValue(type, out var read)) return read(node);
        if (node.Kind == JsonTokenType.Null) return null;
        if (Nullable.GetUnderlyingType(type) is { } inner) return Read(node, inner);
        if (type.IsEnum) return ReadEnum(node, type);
        if (type == typeof(object)) return ReadAny(node);
        if (type.IsInterface && !type.IsGenericType || type.IsAssignableTo(typeof(EngineObject)))
            return FindReference(Expect(node, JsonTokenType.String, "an object").Text, type);

        return node.Kind switch
        {
            JsonTokenType.String when type == typeof(Color) && !Color.TryParse(node.Text, out _) => Palette.Get(node.Text),
            JsonTokenType.String => Parse(node, type),
            JsonTokenType.StartArray => ReadList(node, type),
            JsonTokenType.StartObject => ReadObject(node, type),
            _ => throw Unfit(node, type.Name),
        };
    }

    /// <summary>"@Panel/Title" is an object of this file or a component on it; anything else is the key of an asset.</summary>
    object? FindReference(string text, Type type)
    {
        if (text == "") return null;
        var isInside = text[0] == '@';
        if (!isInside && !Assets.Has(text)) throw new FormatException($"There is no asset \"{text}\".");

        var isPart = type.IsInterface || type.IsAssignableTo(typeof(Component));
        EngineObject? found = isInside ? findInside(text[1..]) : isPart ? Assets.Load<WorldObject>(text).Asset : Assets.Load(text, type).Asset;
        if (!isInside && !found.Exists() && Assets.IsBroken(text)) return null;
        if (isPart) found = (found as WorldObject).OrNull()?.GetComponent(type);
        return type.IsInstanceOfType(found) ? found : throw new FormatException($"\"{text}\" is no {type.Name}.");
    }

    static object ReadEnum(ContentNode node, Type type)
    {
        var names = node.Kind == JsonTokenType.StartArray ? node.Items.Select(item => item.Text) : [node.Text];
        var text = string.Join(',', names);
        if (text != "" && !char.IsAsciiDigit(text[0]) && text[0] != '-' && Enum.TryParse(type, text, ignoreCase: true, out var value)) return value;
        throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}.");
    }

    static object? ReadAny(ContentNode node) => node.Kind switch
    {
        JsonTokenType.String => node.Text,
        JsonTokenType.Number => node.Integer is { } integer ? integer : node.Number,
        JsonTokenType.StartArray => node.Items.ConvertAll(ReadAny),
        JsonTokenType.StartObject => node.Items.ToDictionary(item => item.Name, ReadAny),
        _ => node.Kind == JsonTokenType.True,
    };

    /// <summary>A type that can be written as text says so by its TryParse: "#FF5040".</summary>
    static object Parse(ContentNode node, Type type)
    {
        var parser = parsers.GetOrAdd(type, t => t.GetMethod("TryParse", BindingFlags.Public | BindingFlags.Static, [typeof(string), t.MakeByRefType()]));
        object?[] arguments = [node.Text, null];
        return parser?.Invoke(null, arguments) is true ? arguments[1]! : throw new FormatException($"\"{node.Text}\" is no {type.Name}.");
    }

    object ReadList(ContentNode node, Type type)
    {
        if (StoredCollection.Of(type) is { Key: null } collection) return MakeCollection(node, collection);

        // what holds nothing but a list, like a curve, is written as that list
        if (StoredMember.Of(type) is [var only] && StoredCollection.Of(only.Type) is { Key: null } inner)
        {
            var holder = ObjectFactory.Create(type);
            only.Set(holder, MakeCollection(node, inner));
            return holder;
        }

        return ValueConstructor.Make(type, node, Read);
    }

    object ReadObject(ContentNode node, Type type)
    {
        if (StoredCollection.Of(type) is { Key: not null } map && !IsStoredForm(node, type)) return MakeCollection(node, map);
        if (node["is"] is { } name) type = ClassNames.Find(name.Text, type);
        if (StoredMember.Of(type).Count == 0) return ValueConstructor.Make(type, node, Read);

        var value = ObjectFactory.Create(type);
        Fill(value, node, "is");
        if (value is IStoredForm form) form.AfterLoad();
        return value;
    }

    /// <summary>True if a collection is written by its stored members instead of its entries.</summary>
    static bool IsStoredForm(ContentNode node, Type type) =>
        type.IsAssignableTo(typeof(IStoredForm)) && node.Items.Count > 0 && node.Items.TrueForAll(item => StoredMember.Find(type, item.Name) != null);

    object MakeCollection(ContentNode node, StoredCollection collection)
    {
        var items = new List<(object?, object?)>(node.Items.Count);
        foreach (var item in node.Items)
            if (TryRead(item, collection.Item, out var value))
                items.Add((collection.Key is { } key ? ReadKey(item.Name, key) : null, value));

        return collection.Make(items);
    }

    static object ReadKey(string text, Type type) =>
        type.IsEnum ? Enum.Parse(type, text, ignoreCase: true) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    static double Number(ContentNode node) => Expect(node, JsonTokenType.Number, "a number").Number;

    static float Float(ContentNode node, double limit) =>
        Math.Abs(Number(node)) <= limit ? (float)node.Number : throw Unfit(node, FormattableString.Invariant($"a number within ±{limit:N0}"));

    static long Integer(ContentNode node) => node.Integer ?? throw Unfit(node, "a whole number");

    /// <summary>Layers have numbers in code and names in files; a list of names is a mask.</summary>
    static int Layer(ContentNode node) =>
        Layers.IndexOf(node.Text) is >= 0 and var layer ? layer : throw Unfit(node, "a whole number or a layer");

    static float[] Numbers(ContentNode node, int least, int most)
    {
        if (node.Kind != JsonTokenType.StartArray || node.Items.Count < least || node.Items.Count > most) throw Unfit(node, $"[{most} numbers]");
        var numbers = new float[most];
        for (var i = 0; i < node.Items.Count; i++) numbers[i] = Float(node.Items[i], MaxCoordinate);
        return numbers;
    }

    static ContentNode Expect(ContentNode node, JsonTokenType kind, string wanted) => node.Kind == kind ? node : throw Unfit(node, wanted);

    static FormatException Unfit(ContentNode node, string wanted) => new($"{wanted} is expected here, not {Describe(node)}.");

    static string Describe(ContentNode node) => node.Kind switch
    {
        JsonTokenType.String => $"\"{node.Text}\"",
        JsonTokenType.Number => node.Number.ToString(CultureInfo.InvariantCulture),
        JsonTokenType.StartArray => $"a list of {node.Items.Count}",
        JsonTokenType.StartObject => "an object",
        _ => node.Kind.ToString().ToLowerInvariant(),
    };
}
