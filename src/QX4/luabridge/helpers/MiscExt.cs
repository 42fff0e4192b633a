namespace Zarn;

/// <summary>Small helpers for scripts.</summary>
public static class MiscExt
{
    /// <inheritdoc cref="Extensionstatic.StringFormat"/>
    public static string StringFormat(string format, params object?[] args) => Extensionstatic.StringFormat(format, args);

    /// <summary>Splits a text at a single character. Empty parts are kept.</summary>
    public static string[] Split(string text, string separator) => text.Split(char.Parse(separator));

    /// <summary>True for null and for destroyed objects.</summary>
    public static bool IsNull(this EngineObject? obj) => !obj.Exists();

    /// <inheritdoc cref="IsNull"/>
    public static bool IsNullObject(EngineObject? obj) => !obj.Exists();
}
