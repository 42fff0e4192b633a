using System.Collections.Frozen;
using System.Text.RegularExpressions;

namespace OrrinEngine;

/// <summary>Names of values that must never reach a log, such as tokens, signatures and purchase data.</summary>
public static partial class Secrets
{
    const string Names = "SessionToken|UserToken|AccessToken|Session|PurchaseToken|Sign|SdkPayResult|Password|NewPassword|VerifyCode|VerifyToken|Token|ApiKeys";

    static readonly FrozenSet<string> names = Names.Split('|').ToFrozenSet(StringComparer.OrdinalIgnoreCase);

    public static bool IsSecret(string name) => names.Contains(name);

    /// <summary>Replaces the values of secret names in JSON, form data and URLs.</summary>
    public static string Mask(string text) => Named().Replace(text, "${start}***");

    /// <summary>"name":value, also within quotes, or name=value.</summary>
    [GeneratedRegex(
        $$"""
        (?<start> (?<quote>\\*") (?i:{{Names}}) \k<quote> \s*:\s* ) (?: \k<quote> .*? (?<!\\) \k<quote> | \[ [^\]]* \] | \{ [^}]* \} | [^\s,}\]]+ )
        | (?<start> \b (?i:{{Names}}) = ) [^&\s]+
        """,
        RegexOptions.CultureInvariant | RegexOptions.IgnorePatternWhitespace | RegexOptions.Singleline)]
    private static partial Regex Named();
}
