using System.Globalization;
using System.Text.RegularExpressions;

namespace RoomServer;

/// <summary>The filter of a random join: comparisons such as <c>C0 &gt;= 3</c> or <c>C1 = 'EU'</c>, joined by AND and OR, without parentheses.</summary>
sealed partial class LobbyFilter
{
    const int MaxLength = 512;

    readonly Match[][] alternatives;

    /// <param name="text">Empty passes every room.</param>
    public LobbyFilter(string text)
    {
        if (text.Length > MaxLength) throw new InvalidDataException("a lobby filter that is too long");
        alternatives = string.IsNullOrWhiteSpace(text) ? [[]] : [.. Or().Split(text).Select(all => And().Split(all).Select(Parse).ToArray())];
    }

    public bool Matches(Func<string, object?> property) => alternatives.Any(all => all.All(test => Holds(test, property(test.Groups["name"].Value))));

    static Match Parse(string comparison) => Comparison().Match(comparison) is { Success: true } match ? match : throw new InvalidDataException("a malformed lobby filter");

    static bool Holds(Match test, object? value)
    {
        var (text, number) = (test.Groups["text"], test.Groups["number"]);
        int? order = value switch
        {
            string actual when text.Success => string.CompareOrdinal(actual, text.Value),
            byte or short or int or long or float or double when number.Success =>
                Convert.ToDouble(value).CompareTo(double.Parse(number.Value, CultureInfo.InvariantCulture)),
            _ => null,
        };

        return order != null && test.Groups["operator"].Value switch
        {
            "=" => order == 0,
            "<" => order < 0,
            ">" => order > 0,
            "<=" => order <= 0,
            ">=" => order >= 0,
            _ => order != 0,
        };
    }

    [GeneratedRegex(@"\sOR\s", RegexOptions.IgnoreCase)]
    private static partial Regex Or();

    [GeneratedRegex(@"\sAND\s", RegexOptions.IgnoreCase)]
    private static partial Regex And();

    [GeneratedRegex(@"^\s*(?<name>\w+)\s*(?<operator><=|>=|<>|!=|=|<|>)\s*('(?<text>[^']*)'|(?<number>-?[0-9]+(\.[0-9]+)?))\s*$")]
    private static partial Regex Comparison();
}
