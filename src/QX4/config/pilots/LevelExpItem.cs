namespace Zarn;

/// <summary>The experience at which a level begins.</summary>
public readonly record struct LevelExpItem(int level, int exp);
