namespace Zarn;

/// <summary>The states of the dog-fight ring.</summary>
public enum DFMRingStatus
{
    Idle = 0,
    Bringin = 1,

    /// <summary>The ring follows the locked target.</summary>
    Trace = 2,

    /// <summary>The ring waits in the centre of the screen while pursuit time is left.</summary>
    MoveBack = 3,

    Bringout = 4,
}
