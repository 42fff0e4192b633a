namespace OrrinEngine;

/// <summary>A lobby: a set of rooms that random joins search. Null stands for the default lobby.</summary>
public sealed record TypedLobby(string Name, LobbyType Type = LobbyType.Default);
