namespace Zarn;

/// <summary>The state of the engines.</summary>
public enum PowerState
{
    Normal = 0,
    SpeedUp = 1,
    SpeedDown = 2,

    /// <summary>Returns to the normal speed after accelerating, until the next button press.</summary>
    AdjustFromSpeedUp = 3,

    /// <summary>Returns to the normal speed after braking, until the next button press.</summary>
    AdjustFromSpeedDown = 4,
}
