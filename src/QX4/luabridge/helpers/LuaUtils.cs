namespace Zarn;

/// <summary>String functions that count UTF-16 characters instead of bytes, for scripts.</summary>
public static class LuaUtils
{
    public static string Str_Trim(string str) => str.Trim();

    public static string Str_Trim(string str, char[] trimChars) => str.Trim(trimChars);

    public static string Str_TrimEnd(string str, char[] trimChars) => str.TrimEnd(trimChars);

    public static string Str_TrimStart(string str, char[] trimChars) => str.TrimStart(trimChars);

    /// <summary>The first character; '\0' for an empty text.</summary>
    public static char Str2Char(string? str) => string.IsNullOrEmpty(str) ? '\0' : str[0];

    /// <summary>A part of the text; length -1 means up to the end.</summary>
    public static string SubString(string src, int startIndex, int Length) => Length == -1 ? src[startIndex..] : src.Substring(startIndex, Length);

    public static int GetLength(string? str) => str?.Length ?? 0;

    public static bool EndsWith(string str, string suffix, StringComparison comparison) => str.EndsWith(suffix, comparison);

    public static string? ToUpperInvariant(string? str) => str?.ToUpperInvariant();
}
