namespace Nexo;

/// <summary>The planes with which a player entered the battle, in the order in which they are used, with their coats.</summary>
public sealed record PlayerEnterGameBriefInfo(int[]? PlaneIds, int[]? CoatIds);
