using System.Globalization;

/// <summary>
/// Typed access to battle messages, for scripts. The default is used only for missing keys: a value that can't be converted is an error, and null
/// gives 0 or an empty text.
/// </summary>
public static class DicUtils
{
    public static int GetIntFromByteObjectDic(Dictionary<byte, object?> dic, byte key, int defaultValue) =>
        dic.TryGetValue(key, out var value) ? Convert.ToInt32(value, CultureInfo.InvariantCulture) : defaultValue;

    public static float GetFloatFromByteObjectDic(Dictionary<byte, object?> dic, byte key, float defaultValue) =>
        dic.TryGetValue(key, out var value) ? Convert.ToSingle(value, CultureInfo.InvariantCulture) : defaultValue;

    public static byte GetByteFromByteObjectDic(Dictionary<byte, object?> dic, byte key, byte defaultValue) =>
        dic.TryGetValue(key, out var value) ? Convert.ToByte(value, CultureInfo.InvariantCulture) : defaultValue;

    public static string GetStringFromByteObjectDic(Dictionary<byte, object?> dic, byte key, string defaultValue) =>
        dic.TryGetValue(key, out var value) ? ValueText.Of(value) : defaultValue;

    /// <summary>The value without conversion.</summary>
    public static object? GetObjectFromByteObjectDic(Dictionary<byte, object?> dic, byte key, object? defaultValue) => dic.GetValueOrDefault(key, defaultValue);
}
