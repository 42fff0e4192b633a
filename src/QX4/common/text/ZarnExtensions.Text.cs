using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Zarn;

/// <summary>Text to values and back. Nothing here throws for a malformed text.</summary>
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

    /// <summary>x, y, z and w. Another count of numbers gives no rotation, a bad number counts as 0.</summary>
    public static Quaternion ToQuaternion(this string? str)
    {
        Span<float> parts = stackalloc float[4];
        return ValueText.ReadParts(str, parts) ? new Vector4(parts).ToQuaternion() : Quaternion.Identity;
    }

    /// <summary>Red, green, blue and alpha, 1 being full. Another count of numbers gives white, a bad number counts as 0.</summary>
    public static Color ToColor(this string? str)
    {
        Span<float> parts = stackalloc float[4];
        return ValueText.ReadParts(str, parts) ? (Color)new Vector4(parts) : Color.White;
    }

    /// <summary>The same in whole numbers, 255 being full.</summary>
    public static Color32 ToColor32(this string? str)
    {
        Span<byte> parts = stackalloc byte[4];
        return ValueText.ReadParts(str, parts) ? new Color32(parts[0], parts[1], parts[2], parts[3]) : new Color32(255, 255, 255);
    }

    public static Vector4 ToVector4(this Quaternion value) => new(value.X, value.Y, value.Z, value.W);

    public static Quaternion ToQuaternion(this Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    public static bool IsNullOrWhiteSpace([NotNullWhen(false)] this string? value) => string.IsNullOrWhiteSpace(value);

    /// <summary>Two upper-case digits a byte.</summary>
    public static string ToHexString(this byte[]? bytes) => bytes == null ? "" : Convert.ToHexString(bytes);

    /// <summary>Where a text occurs, without overlaps.</summary>
    /// <exception cref="ArgumentException">There is nothing to look for; thrown at the first step.</exception>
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

    /// <summary>A value as a number, text, vector, curve or member of an enumeration. What can't be converted stays as it is, and the log tells.</summary>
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
