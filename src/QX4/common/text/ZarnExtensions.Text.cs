using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Zarn;

/// <summary>Conversions between text and values. Malformed text never throws.</summary>
public static partial class ZarnExtensions
{
    static readonly Dictionary<Type, Func<string, object?>> textReaders = new()
    {
        [typeof(string)] = text => text,
        [typeof(Vector3)] = text => text.ToVector3(),
        [typeof(Vector2)] = text => text.ToVector2(),
        [typeof(Vector4)] = text => text.ToVector4(),
        [typeof(Quaternion)] = text => text.ToQuaternion(),
        [typeof(AnimationCurve)] = AnimationCurveUtility.FromJson,
    };

    /// <inheritdoc cref="ValueText.ToVector2"/>
    public static Vector2 ToVector2(this string? str) => ValueText.ToVector2(str);

    /// <inheritdoc cref="ValueText.ToVector2"/>
    public static Vector3 ToVector3(this string? str) => ValueText.ToVector3(str);

    /// <inheritdoc cref="ValueText.ToVector2"/>
    public static Vector4 ToVector4(this string? str)
    {
        Span<float> parts = stackalloc float[4];
        return ValueText.ReadParts(str, parts) ? new Vector4(parts) : default;
    }

    /// <summary>Reads x, y, z and w. A wrong count of numbers gives the identity rotation; an invalid number counts as 0.</summary>
    public static Quaternion ToQuaternion(this string? str)
    {
        Span<float> parts = stackalloc float[4];
        return ValueText.ReadParts(str, parts) ? new Vector4(parts).ToQuaternion() : Quaternion.Identity;
    }

    /// <summary>Reads red, green, blue and alpha from 0 to 1. A wrong count of numbers gives white; an invalid number counts as 0.</summary>
    public static Color ToColor(this string? str)
    {
        Span<float> parts = stackalloc float[4];
        return ValueText.ReadParts(str, parts) ? (Color)new Vector4(parts) : Color.White;
    }

    /// <summary>Reads red, green, blue and alpha from 0 to 255. A wrong count of numbers gives white; an invalid number counts as 0.</summary>
    [PublicApi]
    public static Color32 ToColor32(this string? str)
    {
        Span<byte> parts = stackalloc byte[4];
        return ValueText.ReadParts(str, parts) ? new Color32(parts[0], parts[1], parts[2], parts[3]) : new Color32(255, 255, 255);
    }

    [PublicApi]
    public static Vector4 ToVector4(this Quaternion value) => new(value.X, value.Y, value.Z, value.W);

    public static Quaternion ToQuaternion(this Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    [PublicApi]
    public static bool IsNullOrWhiteSpace([NotNullWhen(false)] this string? value) => string.IsNullOrWhiteSpace(value);

    /// <summary>The bytes as upper-case hexadecimal digits.</summary>
    [PublicApi]
    public static string ToHexString(this byte[]? bytes) => bytes == null ? "" : Convert.ToHexString(bytes);

    /// <summary>The positions of all non-overlapping occurrences.</summary>
    /// <exception cref="ArgumentException">There is nothing to look for; thrown at the first step.</exception>
    [PublicApi]
    public static IEnumerable<int> AllIndexesOf(this string str, string value)
    {
        if (string.IsNullOrEmpty(value)) throw new ArgumentException("the string to find may not be empty", nameof(value));
        for (var i = 0; i < str.Length; i += value.Length)
        {
            i = str.IndexOf(value, i, StringComparison.InvariantCulture);
            if (i < 0) yield break;
            yield return i;
        }
    }

    /// <summary>Converts a value to a number, text, vector, curve or enumeration. If that fails, it is returned unchanged and a line is logged.</summary>
    public static object? ConvertToBaseType(this object? obj, Type type)
    {
        if (obj == null) return null;
        try
        {
            if (type.IsEnum) return Enum.Parse(type, ValueText.Of(obj));
            if (type.IsPrimitive) return Convert.ChangeType(obj, type, CultureInfo.InvariantCulture);
            if (textReaders.TryGetValue(type, out var read)) return read(ValueText.Of(obj));
            Log.Warning($"{type.FullName} not support ");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        return obj;
    }
}
