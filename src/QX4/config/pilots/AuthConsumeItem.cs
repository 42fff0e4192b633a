namespace Zarn;

/// <summary>What a pilot needs for a level of authority.</summary>
public readonly record struct AuthConsumeItem(int needLevel, int consumeAmount);
