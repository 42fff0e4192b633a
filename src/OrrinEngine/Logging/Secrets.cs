using System.Collections.Frozen;
using System.Text.RegularExpressions;

namespace OrrinEngine;

/// <summary>Names of values that must never reach a log, such as tokens, signatures and purchase data.</summary>
public static class Secrets
{
    static readonly FrozenSet<string> names = FrozenSet.Create(
        StringComparer.OrdinalIgnoreCase,
        "SessionToken", "UserToken", "AccessToken", "Session", "PurchaseToken", "Sign", "SdkPayResult", "Password", "NewPassword",
        "VerifyCode", "VerifyToken", "Token", "ApiKeys");

    /// <summary>"name":value, also within quotes, or name=value.</summary>
    static readonly Regex named = new(
        $$"""
        (?<start> (?<quote>\\*") (?:{{string.Join('|', names)}}) \k<quote> \s*:\s* ) (?: \k<quote> .*? (?<!\\) \k<quote> | \[ [^\]]* \] | \{ [^}]* \} | [^\s,}\]]+ )
        | (?<start> \b (?:{{string.Join('|', names)}}) = ) [^&\s]+
        """,
        RegexOptions.Compiled | RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.IgnorePatternWhitespace | RegexOptions.Singleline);

    public static bool IsSecret(string name) => names.Contains(name);

    /// <summary>Replaces the values of secret names in JSON, form data and URLs.</summary>
    public static string Mask(string text) => named.Replace(text, "${start}***");
}
