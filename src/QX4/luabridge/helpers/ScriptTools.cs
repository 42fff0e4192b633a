/*
 * Removes script comments with two regular expressions, line comments first and block comments
 * second.
 */
using System.Text.RegularExpressions;

public static partial class ScriptTools
{
    /// <summary>Removes comments that fill whole lines.</summary>
    public static string StripComments(string input) => MultiLineComment().Replace(SingleLineComment().Replace(input, ""), "");

    /// <summary>
    /// \s also matches line breaks, so blank lines above a comment go with it.
    /// </summary>
    [GeneratedRegex(@"^\s*//.*$", RegexOptions.Multiline)]
    private static partial Regex SingleLineComment();

    /// <summary>
    /// The match ends at the first closing mark with only white space between it and a line end.
    /// </summary>
    [GeneratedRegex(@"^\s*/\*[\s\S]*?\*/\s*$", RegexOptions.Multiline)]
    private static partial Regex MultiLineComment();
}
