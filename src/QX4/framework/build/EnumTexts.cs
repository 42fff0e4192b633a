using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Reflection;

namespace Zarn;

/// <summary>Names and display texts of an enumeration, cached.</summary>
public static class EnumTexts<T> where T : struct, Enum
{
    static readonly FrozenDictionary<string, T> values = Enum.GetValues<T>().ToFrozenDictionary(value => value.ToString());

    /// <summary>The members in the order of their declaration, which <see cref="Enum.GetValues{T}"/> does not preserve.</summary>
    public static ImmutableArray<T> Declared { get; } = [.. values.OrderBy(pair => typeof(T).GetField(pair.Key)!.MetadataToken).Select(pair => pair.Value)];

    public static FrozenDictionary<T, string> Names { get; } = values.ToFrozenDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>Display texts: a member's <see cref="DisplayAttribute"/>, or its name.</summary>
    public static FrozenDictionary<T, string> DisplayNames { get; } = values.ToFrozenDictionary(
        pair => pair.Value,
        pair => typeof(T).GetField(pair.Key)!.GetCustomAttribute<DisplayAttribute>()?.Name ?? pair.Key);

    /// <summary>Parses an exact, case-sensitive name. Numbers are not accepted.</summary>
    public static bool TryParse(string? name, out T value) => values.TryGetValue(name ?? "", out value);

    /// <exception cref="ArgumentOutOfRangeException">It is no member and there is no default text.</exception>
    public static string Find(FrozenDictionary<T, string> texts, T states, string? defaultValue) =>
        texts.TryGetValue(states, out var text) ? text : defaultValue ?? throw new ArgumentOutOfRangeException(nameof(states), states, null);
}
