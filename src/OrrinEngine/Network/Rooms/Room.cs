namespace OrrinEngine;

/// <summary>Where players meet.</summary>
/// <param name="MaxPlayers">Who comes later stays outside.</param>
/// <param name="Properties">What its maker wants all in it to know.</param>
public sealed record Room(string Name, int MaxPlayers, IReadOnlyDictionary<string, object?> Properties);
