namespace Zarn.QX4;

/// <summary>Compares dictionary keys of type <see cref="GameMode"/> without boxing.</summary>
public struct GameModeComparer : IEqualityComparer<GameMode>
{
    public readonly bool Equals(GameMode x, GameMode y) => x == y;

    public readonly int GetHashCode(GameMode x) => (int)x;
}
