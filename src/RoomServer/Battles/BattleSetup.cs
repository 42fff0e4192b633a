namespace RoomServer;

/// <summary>What every kind of battle is built from.</summary>
sealed record BattleSetup(ServerContext Server, Room Room, MatchData Match);
