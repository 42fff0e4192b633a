namespace Zarn;

/// <summary>The requirements for a level of a pilot's authority.</summary>
public readonly record struct AuthConsumeItem(int needLevel, int consumeAmount);
