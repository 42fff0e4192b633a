namespace OrrinEngine;

/// <summary>Somebody in a room.</summary>
/// <param name="ActorNumber">His number there, from 1.</param>
public sealed record RoomPlayer(int ActorNumber);
