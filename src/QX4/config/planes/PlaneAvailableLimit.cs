namespace Zarn;

/// <summary>How players can obtain a plane.</summary>
public enum PlaneAvailableLimit
{
    unlock = 0,
    push = 1,
    gift = 2,
    lottery = 3,
    epush = 4,
    globalWar = 5,
    activity = 6,
    Event = 7,
}
