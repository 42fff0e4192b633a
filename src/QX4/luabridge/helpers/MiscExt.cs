namespace Zarn;

/// <summary>Small things that scripts need.</summary>
public static class MiscExt
{
    /// <inheritdoc cref="Extensionstatic.StringFormat"/>
    public static string StringFormat(string format, params object?[] args) => Extensionstatic.StringFormat(format, args);

    /// <summary>Splits at every occurrence of one character; empty parts stay.</summary>
    public static string[] Split(string text, string separator) => text.Split(char.Parse(separator));

    /// <summary>True for none and for what has been destroyed.</summary>
    public static bool IsNull(this EngineObject? obj) => !obj.Exists();

    /// <inheritdoc cref="IsNull"/>
    public static bool IsNullObject(EngineObject? obj) => !obj.Exists();
}
