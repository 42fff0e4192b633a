namespace Zarn.QX4;

/// <summary>For tables keyed by <see cref="GameMode"/>.</summary>
public struct GameModeComparer : IEqualityComparer<GameMode>
{
    public readonly bool Equals(GameMode x, GameMode y) => x == y;

    public readonly int GetHashCode(GameMode x) => (int)x;
}
