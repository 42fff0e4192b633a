namespace Zarn;

/// <summary>How far the local player's lock on a unit has come.</summary>
public enum LockState
{
    Unlocked = 0,
    Locking = 1,
    Locked = 2,
}
