namespace Zarn;

/// <summary>What the dog-fight ring is doing.</summary>
public enum DFMRingStatus
{
    Idle = 0,
    Bringin = 1,

    /// <summary>Follows the locked target.</summary>
    Trace = 2,

    /// <summary>Waits in the middle of the screen while pursuit time is left.</summary>
    MoveBack = 3,

    Bringout = 4,
}
