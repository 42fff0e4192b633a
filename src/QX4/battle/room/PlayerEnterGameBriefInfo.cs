namespace Nexo;

/// <summary>The planes with which a player entered the battle, in the order in which they are flown, and the coat of each.</summary>
public sealed record PlayerEnterGameBriefInfo(int[]? PlaneIds, int[]? CoatIds);
