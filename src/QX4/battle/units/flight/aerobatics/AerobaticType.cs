namespace Zarn;

/// <summary>The manoeuvres that the player's plane flies by itself.</summary>
public enum AerobaticType
{
    None = 0,

    /// <summary>The nose goes up steeply.</summary>
    Climbout = 1,

    /// <summary>Half a loop and half a roll: back the way it came.</summary>
    FlipFlop = 2,

    RollLeft = 3,
    RollRight = 4,
}
