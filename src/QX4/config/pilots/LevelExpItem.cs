namespace Zarn;

/// <summary>The experience with which a level begins.</summary>
public readonly record struct LevelExpItem(int level, int exp);
