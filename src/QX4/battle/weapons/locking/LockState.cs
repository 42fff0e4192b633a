namespace Zarn;

/// <summary>The state of the local player's lock on a unit.</summary>
public enum LockState
{
    Unlocked = 0,
    Locking = 1,
    Locked = 2,
}
