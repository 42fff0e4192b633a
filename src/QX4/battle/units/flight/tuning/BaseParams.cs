using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Zarn;

/// <summary>Base of tuning values for the flight model, which are read from JSON files.</summary>
public abstract class BaseParams
{
    static readonly string infinite = float.PositiveInfinity.ToString(CultureInfo.InvariantCulture);

    /// <summary>True once the values were read from the file.</summary>
    public bool Intied;

    protected static AnimationCurve Identity => new(new Keyframe(0, 0, 0, 1), new Keyframe(1, 1, 1, 0));

    /// <summary>Sets the values that the text contains. An invalid value stops reading, and the file is read again the next time.</summary>
    public void FromJson(string? json) =>
        Take(Json.Parse(json) as Dictionary<string, object?>, (field, mistake) => Log.Error($"{GetType().Name}.{field}: {mistake}"));

    /// <summary>All values as JSON that <see cref="FromJson"/> can read.</summary>
    public string ToJson() => Json.Write(GetType().GetFields().ToDictionary(field => field.Name, Write));

    public static List<object?> CurveToList(AnimationCurve curve) =>
    [
        .. curve.Keys.Select(key => new Dictionary<string, object?>
        {
            ["time"] = key.Time,
            ["value"] = key.Value,
            ["inTangent"] = Tangent(key.InTangent),
            ["outTangent"] = Tangent(key.OutTangent),
        }),
    ];

    /// <summary>Reads a curve. Invalid keys, and keys with the same time as an earlier one, are left out.</summary>
    public static AnimationCurve CurveFromList(object? value)
    {
        var curve = new AnimationCurve();
        foreach (var key in (value as IList ?? Array.Empty<object>()).OfType<Dictionary<string, object?>>())
            if (TryRead(key, "time", out var time) && TryRead(key, "value", out var height) &&
                TryRead(key, "inTangent", out var inTangent) && TryRead(key, "outTangent", out var outTangent))
                curve.AddKey(time, height, inTangent, outTangent);

        return curve;
    }

    /// <summary>Parses "(1, 2, 3)" or "1,2,3".</summary>
    public static Vector3 StringToVector3(string text) => new(Parts(text, 3));

    /// <inheritdoc cref="StringToVector3"/>
    public static Vector2 StringToVector2(string text) => new(Parts(text, 2));

    /// <param name="report">Called for each malformed value with its name and what is wrong.</param>
    internal void Take(Dictionary<string, object?>? values, Action<string, string> report)
    {
        foreach (var field in GetType().GetFields())
        {
            if (values == null || !values.TryGetValue(field.Name, out var value)) continue;
            try
            {
                if (Read(field, value) is { } read) field.SetValue(this, read);
            }
            catch (FormatException error)
            {
                report(field.Name, error.Message);
                return;
            }
        }

        Intied = true;
    }

    static object? Read(FieldInfo field, object? value)
    {
        if (field.FieldType == typeof(float)) return CfgRead.Float(ValueText.Of(value));
        if (field.FieldType == typeof(int)) return CfgRead.Int(ValueText.Of(value));
        if (field.FieldType == typeof(Vector2)) return StringToVector2(ValueText.Of(value));
        if (field.FieldType == typeof(Vector3)) return StringToVector3(ValueText.Of(value));
        if (field.FieldType == typeof(AnimationCurve)) return CurveFromList(value);
        return Unsupported(field);
    }

    object? Write(FieldInfo field) => field.GetValue(this) switch
    {
        float or int => ValueText.Of(field.GetValue(this)),
        Vector2 v => FormattableString.Invariant($"({v.X:F7}, {v.Y:F7})"),
        Vector3 v => FormattableString.Invariant($"({v.X:F7}, {v.Y:F7}, {v.Z:F7})"),
        AnimationCurve curve => CurveToList(curve),
        _ => Unsupported(field),
    };

    static object? Unsupported(FieldInfo field)
    {
        Log.Error($"not support type [{field.Name}] : {field.FieldType.FullName}");
        return null;
    }

    static object Tangent(float slope) => float.IsInfinity(slope) ? infinite : slope;

    static bool TryRead(Dictionary<string, object?> key, string name, out float number) =>
        float.TryParse(ValueText.Of(key.GetValueOrDefault(name)), CultureInfo.InvariantCulture, out number);

    static ReadOnlySpan<float> Parts(string text, int count)
    {
        var parts = (text.StartsWith('(') ? text.Trim('(', ')') : text).Split(',');
        if (parts.Length < count) throw new FormatException($"\"{text}\" has no {count} numbers.");
        return parts.Take(count).Select(part => CfgRead.Float(part)).ToArray();
    }
}
