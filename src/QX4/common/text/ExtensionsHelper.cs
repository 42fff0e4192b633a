using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Zarn.Common.Extensions;

/// <summary>Converts any value to readable text for the log. Members that can't be read are shown as "null", with the reason in the log.</summary>
public static class ExtensionsHelper
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static;
    const int MostLevels = 50;

    static readonly Dictionary<Type, Func<object?, string>> engineForms = new()
    {
        [typeof(Transform)] = value => ((Transform?)value).ToStringExt(),
        [typeof(RectTransform)] = value => ((RectTransform?)value).ToStringExt(),
        [typeof(WorldObject)] = value => ((WorldObject?)value).ToStringExt(),
        [typeof(Camera)] = value => ((Camera?)value).ToStringExt(),
        [typeof(Rigidbody)] = value => ((Rigidbody?)value).ToStringExt(),
        [typeof(AnimationCurve)] = value => value is AnimationCurve curve ? curve.ToJson() : "null",
    };

    /// <summary>The tables and lists that contain the present value, the outermost first.</summary>
    [ThreadStatic]
    [KeptState("It is empty between two calls.")]
    static List<object>? enclosing;

    /// <summary>Formats a dictionary as "{key=value, key=value}", or with types as "{(Byte)key=(Int32)value}".</summary>
    public static string DictionaryToString(IDictionary? dictionary, bool includeTypes)
    {
        return dictionary == null ? "null" : Join(dictionary, '{', dictionary.Keys.Cast<object>().Select(Entry), '}');

        string Entry(object key) => $"{TypeOf(key, includeTypes)}{ValueText.Of(key)}={ItemToString(dictionary[key], includeTypes)}";
    }

    /// <summary>Formats a list as "[item, item]", or with types as "[(Int32)item]".</summary>
    public static string ListToString(IList? list, bool includeTypes) =>
        list == null ? "null" : Join(list, '[', list.Cast<object?>().Select(item => ItemToString(item, includeTypes)), ']');

    /// <summary>The text of a plain value, or an object's class and members with one line each, down to the given depth.</summary>
    public static string ObjectToString(object? obj, int depth)
    {
        if (obj == null) return "null";
        var type = obj.GetType();
        if (depth < 1) return ValueText.Of(obj);
        if (PlainText(obj, type) is { } plain) return plain;
        if (IsOfPlatform(type) || HasOwnText(type)) return ValueText.Of(obj);

        var text = new StringBuilder(type.Name).Append('\n');
        foreach (var field in Fields(type, Own | BindingFlags.Instance).Where(field => field.Name.ToLowerInvariant() is not ("inst" or "instance")))
            Append(field.Name, field.FieldType, () => field.GetValue(obj));
        foreach (var property in Properties(type, Own | BindingFlags.Instance).Where(property => property.Name.ToLowerInvariant() is not ("inst" or "instance")))
            Append(property.Name, property.PropertyType, () => property.GetValue(obj));
        return text.ToString();

        void Append(string name, Type declared, Func<object?> read) =>
            text.Append(name).Append('=').Append(MemberToString(declared, read, depth)).Append('\n');
    }

    /// <summary>A class and its static members, with one line each.</summary>
    [PublicApi]
    public static string ObjectToString(Type type)
    {
        var text = new StringBuilder(type.Name).Append('\n');
        try
        {
            foreach (var field in Fields(type, Own)) text.Append($"{field.Name}={ValueText.Of(field.GetValue(null))}\n");
            foreach (var property in Properties(type, Own)) text.Append($"{property.Name}={ValueText.Of(property.GetValue(null))}\n");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return text.ToString();
    }

    /// <summary>Writes a table or list; "..." for one inside itself, and for one that lies too deep.</summary>
    static string Join(object container, char open, IEnumerable<string> items, char close)
    {
        enclosing ??= [];
        if (enclosing.Count == MostLevels || enclosing.Exists(outer => ReferenceEquals(outer, container))) return "...";
        enclosing.Add(container);
        var text = new StringBuilder().Append(open);
        try
        {
            foreach (var item in items) text.Append(text.Length > 1 ? ", " : "").Append(item);
            text.Append(close);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        finally
        {
            enclosing.RemoveAt(enclosing.Count - 1);
        }

        return text.ToString();
    }

    static string ItemToString(object? item, bool includeTypes) => TypeOf(item, includeTypes) + item switch
    {
        IDictionary dictionary => DictionaryToString(dictionary, includeTypes),
        IList list => ListToString(list, includeTypes),
        _ => item.ToStringExt(),
    };

    static string TypeOf(object? value, bool includeTypes) => includeTypes ? $"({(value?.GetType() ?? typeof(object)).Name})" : "";

    static string MemberToString(Type declared, Func<object?> read, int depth)
    {
        try
        {
            var value = read();
            return PlainText(value, declared) ?? value switch
            {
                IList list => ListToString(list, false),
                IDictionary dictionary => DictionaryToString(dictionary, false),
                _ when IsOfPlatform(declared) => ValueText.Of(value),
                _ => ObjectToString(value, depth - 1),
            };
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return "null";
        }
    }

    /// <summary>The text of a simple value; null for an object whose members are written instead.</summary>
    static string? PlainText(object? value, Type type) =>
        type.IsValueType || type == typeof(string) ? ValueText.Of(value) : engineForms.GetValueOrDefault(type)?.Invoke(value);

    static bool IsOfPlatform(Type type) =>
        type.Namespace is { } name && (name.StartsWith("System", StringComparison.Ordinal) || name.StartsWith(nameof(OrrinEngine), StringComparison.Ordinal));

    static bool HasOwnText(Type type) => type.GetMethod(nameof(ToString), Type.EmptyTypes)?.DeclaringType != typeof(object);

    static IEnumerable<FieldInfo> Fields(Type type, BindingFlags flags) =>
        type.GetFields(flags).Where(field => !field.IsDefined(typeof(ObsoleteAttribute)) && !field.IsDefined(typeof(CompilerGeneratedAttribute)));

    static IEnumerable<PropertyInfo> Properties(Type type, BindingFlags flags) =>
        type.GetProperties(flags).Where(property => property.CanRead && property.GetIndexParameters().Length == 0 && !property.IsDefined(typeof(ObsoleteAttribute)));
}
