namespace Zarn;

/// <summary>The manoeuvres of the player's plane.</summary>
public enum AerobaticType
{
    None = 0,

    /// <summary>Climb-out: the plane pulls up steeply.</summary>
    Climbout = 1,

    /// <summary>Flip-flop: half a loop and half a roll, after which the plane flies back.</summary>
    FlipFlop = 2,

    RollLeft = 3,
    RollRight = 4,
}
