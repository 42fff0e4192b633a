namespace Zarn;

/// <summary>How the spectator's camera is placed.</summary>
public enum WatchFightMode
{
    None = 0,

    /// <summary>Turns toward the main target without coming closer.</summary>
    TurnToEnemy = 1,

    /// <summary>Blends to behind the main target.</summary>
    WatchBack = 2,

    /// <summary>Blends to behind the main target, looking at the sub target.</summary>
    WatchSubBack = 3,

    /// <summary>As <see cref="WatchBack"/>, without a blend.</summary>
    WatchMainTarget = 4,

    /// <summary>As <see cref="WatchSubBack"/>, without a blend.</summary>
    WatchMainSubTarget = 5,
}
