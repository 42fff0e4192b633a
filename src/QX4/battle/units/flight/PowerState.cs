namespace Zarn;

/// <summary>What the engines do.</summary>
public enum PowerState
{
    Normal = 0,
    SpeedUp = 1,
    SpeedDown = 2,

    /// <summary>Back to the normal speed after a speed-up, until the next press.</summary>
    AdjustFromSpeedUp = 3,

    /// <summary>Back to the normal speed after a speed-down, until the next press.</summary>
    AdjustFromSpeedDown = 4,
}
