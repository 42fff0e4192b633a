using System.Globalization;

namespace Zarn;

/// <summary>Reads values from parsed JSON objects and from lists written as text. Missing and invalid values give the default.</summary>
public static class DataUtil
{
    public static int TryGetInt(Dictionary<string, object?> dic, string key, int defaultVal = 0) => TryGetNumber(dic, key, defaultVal);

    public static float TryGetFloat(Dictionary<string, object?> dic, string key, float defaultVal = 0) => TryGetNumber(dic, key, defaultVal);

    [PublicApi]
    public static double TryGetDouble(Dictionary<string, object?> dic, string key, double defaultVal = 0) => TryGetNumber(dic, key, defaultVal);

    [PublicApi]
    public static long TryGetLong(Dictionary<string, object?> dic, string key, long defaultVal = 0) => TryGetNumber(dic, key, defaultVal);

    /// <summary>The member as text; other types are converted.</summary>
    public static string TryGetString(Dictionary<string, object?> dic, string key, string defaultVal = "") =>
        dic.GetValueOrDefault(key) is { } value ? ValueText.Of(value) : defaultVal;

    public static Dictionary<string, object?>? TryGetDictionary(Dictionary<string, object?>? dic, string key) =>
        Lenient.Object(dic?.GetValueOrDefault(key));

    public static List<object?>? TryGetList(Dictionary<string, object?>? dic, string key) => Lenient.List(dic?.GetValueOrDefault(key));

    /// <summary>The integers of an array, up to the first invalid element, which is logged.</summary>
    [PublicApi]
    public static List<int> TryGetIntList(Dictionary<string, object?>? dic, string key)
    {
        var numbers = new List<int>();
        try
        {
            foreach (var element in TryGetList(dic, key) ?? []) numbers.Add(ToInt(element));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return numbers;
    }

    /// <summary>An enumeration member by name (case-insensitive) or number. An unknown name is logged and gives the zero value.</summary>
    public static T TryGetEnum<T>(Dictionary<string, object?> dic, string key) where T : struct, Enum
    {
        try
        {
            return dic.TryGetValue(key, out var value) ? Enum.Parse<T>(ValueText.Of(value), ignoreCase: true) : default;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return default;
        }
    }

    public static Vector3 TryGetVector3(Dictionary<string, object?> dic, string key, Vector3 defaultVal = default) =>
        dic.GetValueOrDefault(key) is { } value ? ParseVector3(ValueText.Of(value)) : defaultVal;

    /// <summary>The member as a vector with z = 0.</summary>
    [PublicApi]
    public static Vector3 TryGetVector2(Dictionary<string, object?> dic, string key, Vector2 defaultVal) =>
        new(dic.GetValueOrDefault(key) is { } value ? ParseVector2(ValueText.Of(value)) : defaultVal, 0);

    /// <summary>Parses a list of integers. Invalid parts count as 0.</summary>
    public static List<int> ParseIntList(string? str, char split = '|') => ParseList<int>(str, split);

    /// <inheritdoc cref="ParseIntList"/>
    public static List<float> ParseFloatList(string? str, char split = '|') => ParseList<float>(str, split);

    /// <summary>Splits a text. Empty parts are kept.</summary>
    [PublicApi]
    public static List<string> ParseStringList(string str, char split = ',') => [.. str.Split(split)];

    /// <summary>Parses the first three numbers of "(1,2,3)" or "1,2,3". If one of them is invalid, the result is zero and a line is logged.</summary>
    public static Vector3 ParseVector3(string? valStr)
    {
        Span<float> parts = stackalloc float[3];
        return TryParse(valStr, parts, nameof(ParseVector3)) ? new Vector3(parts) : default;
    }

    /// <summary>Parses the first two numbers in the same way as <see cref="ParseVector3"/>.</summary>
    public static Vector2 ParseVector2(string? valStr)
    {
        Span<float> parts = stackalloc float[2];
        return TryParse(valStr, parts, nameof(ParseVector2)) ? new Vector2(parts) : default;
    }

    [PublicApi]
    public static string CombineList<T>(List<T> list, char split) => string.Join(split, list.Select(element => ValueText.Of(element)));

    /// <summary>Adds all members whose names are integers and skips the others. A null value is an error, as in the tables of texts and numbers.</summary>
    public static void ParserIntVector3Dic(Dictionary<string, object?>? rawDic, Dictionary<int, Vector3>? outputDic) =>
        Fill(rawDic, outputDic, value => ParseVector3(Required(value)));

    /// <inheritdoc cref="ParserIntVector3Dic"/>
    [PublicApi]
    public static void ParseIntStringDic(Dictionary<string, object?>? rawDic, Dictionary<int, string>? outputDic) =>
        Fill(rawDic, outputDic, Required);

    /// <inheritdoc cref="ParserIntVector3Dic"/>
    public static void ParseIntFloatDic(Dictionary<string, object?>? rawDic, Dictionary<int, float>? outputDic) =>
        Fill(rawDic, outputDic, value => float.Parse(Required(value), CultureInfo.InvariantCulture));

    /// <summary>Adds all members whose names are integers and skips the others. A null value counts as 0.</summary>
    [PublicApi]
    public static void ParserIntIntDic(Dictionary<string, object?>? rawDic, Dictionary<int, int>? outputDic) =>
        Fill(rawDic, outputDic, ToInt);

    static T TryGetNumber<T>(Dictionary<string, object?> dic, string key, T defaultVal) where T : INumber<T> => dic.GetValueOrDefault(key) switch
    {
        null => defaultVal,
        T match => match,
        var value => T.TryParse(ValueText.Of(value), CultureInfo.InvariantCulture, out var parsed) ? parsed : Lenient.InsteadOfNumber(value, defaultVal),
    };

    static List<T> ParseList<T>(string? str, char split) where T : INumber<T>
    {
        if (string.IsNullOrEmpty(str)) return [];
        return [.. str.Split(split).Select(part => T.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : Lenient.InsteadOfNumber(part, T.Zero))];
    }

    static bool TryParse(string? text, Span<float> parts, string parser)
    {
        var texts = text?.StartsWith('(') == true ? text.Trim('(', ')').Split(',') : text?.Split(',') ?? [];
        if (texts.Length > parts.Length) Lenient.Forgive($"\"{text}\" has more than {parts.Length} numbers.");
        for (var i = 0; i < parts.Length; i++)
        {
            if (i < texts.Length && float.TryParse(texts[i], CultureInfo.InvariantCulture, out parts[i])) continue;
            Log.Error($"{parser} error :{text}");
            return false;
        }

        return true;
    }

    static void Fill<T>(Dictionary<string, object?>? rawDic, Dictionary<int, T>? outputDic, Func<object?, T> convert)
    {
        if (rawDic == null || outputDic == null)
        {
            Log.Error("参数不能为空!");
            return;
        }

        foreach (var name in rawDic.Keys)
            if (int.TryParse(name, CultureInfo.InvariantCulture, out var number))
                outputDic[number] = convert(rawDic[name]);
    }

    static string Required(object? value) => value != null ? ValueText.Of(value) : throw new FormatException("A null stands where a value must be.");

    static int ToInt(object? value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);
}
