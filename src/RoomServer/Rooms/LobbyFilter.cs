using System.Globalization;
using System.Text.RegularExpressions;

namespace RoomServer;

/// <summary>The filter of a random join: comparisons such as <c>C0 &gt;= 3</c> or <c>C1 = 'EU'</c>, joined by AND and OR, without parentheses.</summary>
sealed partial class LobbyFilter
{
    readonly Comparison[][] alternatives;

    /// <param name="text">An empty text accepts every room.</param>
    public LobbyFilter(string text)
    {
        if (text.Length > Limits.FilterLength) throw new InvalidDataException("a lobby filter that is too long");
        alternatives = string.IsNullOrWhiteSpace(text) ? [[]] : [.. Or().Split(text).Select(all => And().Split(all).Select(Parse).ToArray())];
    }

    public bool Matches(Func<string, object?> property)
    {
        foreach (var all in alternatives)
            if (Array.TrueForAll(all, test => test.Holds(property(test.Name)))) return true;

        return false;
    }

    static Comparison Parse(string text)
    {
        if (Form().Match(text) is not { Success: true, Groups: var parts }) throw new InvalidDataException("a malformed lobby filter");
        double? number = parts["number"].Success ? double.Parse(parts["number"].Value, CultureInfo.InvariantCulture) : null;
        return new Comparison(parts["name"].Value, parts["operator"].Value, parts["text"].Value, number);
    }

    [GeneratedRegex(@"\sOR\s", RegexOptions.IgnoreCase)]
    private static partial Regex Or();

    [GeneratedRegex(@"\sAND\s", RegexOptions.IgnoreCase)]
    private static partial Regex And();

    [GeneratedRegex(@"^\s*(?<name>\w+)\s*(?<operator><=|>=|<>|!=|=|<|>)\s*('(?<text>[^']*)'|(?<number>-?[0-9]+(\.[0-9]+)?))\s*$")]
    private static partial Regex Form();

    /// <param name="Number">Null when the property is compared with the text.</param>
    sealed record Comparison(string Name, string Operator, string Text, double? Number)
    {
        public bool Holds(object? value)
        {
            int? order = value switch
            {
                string actual when Number == null => string.CompareOrdinal(actual, Text),
                byte or short or int or long or float or double when Number is { } number => Convert.ToDouble(value).CompareTo(number),
                _ => null,
            };

            return order != null && Operator switch
            {
                "=" => order == 0,
                "<" => order < 0,
                ">" => order > 0,
                "<=" => order <= 0,
                ">=" => order >= 0,
                _ => order != 0,
            };
        }
    }
}
