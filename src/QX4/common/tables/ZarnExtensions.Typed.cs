using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>Typed access to dictionaries with mixed values: battle messages, room properties and parsed JSON.</summary>
public static partial class ZarnExtensions
{
    /// <summary>
    /// The value if it has exactly this type. A <c>long</c> is also accepted as <c>int</c> or <c>byte</c>, and an <c>int</c> as <c>byte</c>, if the
    /// number fits. Null gives the type's zero, not the default.
    /// </summary>
    /// <exception cref="InvalidCastException">The value is of another type or does not fit.</exception>
    public static T? Get<T>(this Dictionary<byte, object?> hashTable, byte key, T? defaultValue = default) =>
        hashTable.TryGetValue(key, out var value) ? value is T match ? match : Narrow<T>(value) : defaultValue;

    /// <inheritdoc cref="Get{T}(Dictionary{byte, object?}, byte, T)"/>
    public static T? Get<T>(this Dictionary<string, object?> hashTable, string key, T? defaultValue = default) =>
        hashTable.TryGetValue(key, out var value) ? value is T match ? match : Narrow<T>(value) : defaultValue;

    /// <summary>The value as the given type, without conversion.</summary>
    public static T? Get<T>(this Hashtable hashTable, object key, T? defaultValue = default) =>
        hashTable.ContainsKey(key) ? (T?)hashTable[key] : defaultValue;

    /// <summary>The value, or the default if the key is missing.</summary>
    public static V Get<K, V>(this Dictionary<K, V> hashTable, K key, V defaultValue = default) where K : struct where V : struct =>
        hashTable.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>The value if it has exactly this type, otherwise the default.</summary>
    public static T? SafeGet<T>(this Dictionary<byte, object?> hashTable, byte key, T? defaultValue = default) =>
        hashTable.TryGetValue(key, out var value) && value is T match ? match : defaultValue;

    /// <inheritdoc cref="SafeGet{T}(Dictionary{byte, object?}, byte, T)"/>
    [PublicApi]
    public static T? SafeGet<T>(this Dictionary<string, object?> hashTable, string key, T? defaultValue = default) =>
        hashTable.TryGetValue(key, out var value) && value is T match ? match : defaultValue;

    /// <inheritdoc cref="SafeGet{T}(Dictionary{byte, object?}, byte, T)"/>
    public static T? SafeGet<T>(this Hashtable hashTable, object key, T? defaultValue = default) =>
        hashTable[key] is T match ? match : defaultValue;

    /// <summary>
    /// The value converted to an integer: null is 0, fractions are rounded to the nearest even number, and texts are parsed. Anything else gives the
    /// default.
    /// </summary>
    public static int GetInt<T>(this Dictionary<T, object?> dic, T key, int defaultValue = 0) where T : notnull => GetNumber(dic, key, defaultValue);

    /// <inheritdoc cref="GetInt"/>
    public static long GetLong<T>(this Dictionary<T, object?> dic, T key, long defaultValue = 0) where T : notnull => GetNumber(dic, key, defaultValue);

    /// <inheritdoc cref="GetInt"/>
    public static float GetFloat<T>(this Dictionary<T, object?> dic, T key, float defaultValue = 0) where T : notnull => GetNumber(dic, key, defaultValue);

    /// <inheritdoc cref="GetInt"/>
    public static double GetDouble<T>(this Dictionary<T, object?> dic, T key, double defaultValue = 0) where T : notnull => GetNumber(dic, key, defaultValue);

    /// <inheritdoc cref="GetInt"/>
    public static byte GetByte<T>(this Dictionary<T, object?> dic, T key, byte defaultValue = 0) where T : notnull => GetNumber(dic, key, defaultValue);

    /// <summary>An enumeration value stored as itself, its name or its number; the default if it can't be read.</summary>
    public static T GetEnum<T, R>(this Dictionary<R, object?> dic, R key, T defaultValue = default) where T : struct, Enum where R : notnull
    {
        if (!dic.TryGetValue(key, out var value)) return defaultValue;
        if (value is T match) return match;
        return Enum.TryParse(ValueText.Of(value), out T parsed) ? parsed : defaultValue;
    }

    /// <summary>Sets a number or vector in a message that is filled anew for each event. The old value's box is reused, so that steady fire allocates nothing.</summary>
    /// <remarks>Not for a table whose boxed values somebody keeps or copies into another one: those would change too.</remarks>
    internal static void Put<T>(this Dictionary<byte, object?> message, byte key, T value) where T : struct
    {
        ref var box = ref CollectionsMarshal.GetValueRefOrAddDefault(message, key, out _);
        if (box is T) Unsafe.Unbox<T>(box) = value;
        else box = value;
    }

    [PublicApi]
    public static bool IsTrue(this byte i) => i == 1;

    [PublicApi]
    public static bool IsTrue(this int i) => i == 1;

    /// <summary>True for 0. The value 2 is neither true nor false.</summary>
    [PublicApi]
    public static bool IsFalse(this byte i) => i == 0;

    /// <inheritdoc cref="IsFalse(byte)"/>
    [PublicApi]
    public static bool IsFalse(this int i) => i == 0;

    /// <summary>Adds the entries of another dictionary. Duplicate keys are logged.</summary>
    public static void Merge<T, V>(this Dictionary<T, V> dictionary, Dictionary<T, V> dictionary2, bool replaceDuplicatekey = true) where T : notnull
    {
        foreach (var (key, value) in dictionary2)
        {
            if (dictionary.TryAdd(key, value)) continue;
            Log.Warning($"duplicate key : {key}");
            if (replaceDuplicatekey) dictionary[key] = value;
        }
    }

    [PublicApi]
    public static void ForEach<T>(this IEnumerable<T> ie, Action<T> action)
    {
        foreach (var item in ie) action(item);
    }

    static T? Narrow<T>(object? value)
    {
        if (value == null) return default;
        if (typeof(T) == typeof(int) && value is long wide) return (T)(object)ToInt(wide); // costs no box: the types are known
        if (typeof(T) == typeof(byte) && value is long or int) return (T)(object)ToByte(value);
        return (T)value; // an enumeration and its own integer type pass as each other
    }

    static int ToInt(long value) => value == (int)value ? (int)value : throw new InvalidCastException(FormattableString.Invariant($"Can not Cast from long to int {value}"));

    static byte ToByte(object value)
    {
        var number = value is int narrow ? narrow : (long)value;
        if (number is >= 0 and <= byte.MaxValue) return (byte)number;
        throw new InvalidCastException(FormattableString.Invariant($"Can not Cast from {(value is int ? "int" : "long")} to byte {number}"));
    }

    static R GetNumber<T, R>(Dictionary<T, object?> dic, T key, R defaultValue) where T : notnull where R : struct
    {
        if (!dic.TryGetValue(key, out var value)) return defaultValue;
        if (value is R match) return match;
        try
        {
            return (R)Convert.ChangeType(value ?? 0, typeof(R), CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return Lenient.InsteadOfNumber(value, defaultValue);
        }
    }
}
