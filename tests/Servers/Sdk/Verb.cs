namespace Servers.Sdk;

/// <summary>One operation of the server.</summary>
/// <param name="Fields">The names of its form fields in wire order, separated by spaces.</param>
/// <param name="Answer">Returns the reply's "data", or null for none. Throws a <see cref="Refusal"/> before it changes anything.</param>
public sealed record Verb(string Name, string Fields, Func<Call, object?> Answer)
{
    /// <summary>A field that is free text in this verb, although its name has a fixed format in the others.</summary>
    public string? FreeText { get; init; }

    public string[] FieldNames => Fields.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    internal static IEnumerable<KeyValuePair<string, Verb>> Below(string prefix, Verb[] verbs) =>
        verbs.Select(verb => KeyValuePair.Create($"{prefix}/{verb.Name}", verb));
}
