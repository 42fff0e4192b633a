namespace Zarn;

/// <summary>The position of the spectator camera.</summary>
public enum WatchFightMode
{
    None = 0,

    /// <summary>Turns towards the main target without moving closer.</summary>
    TurnToEnemy = 1,

    /// <summary>Moves smoothly behind the main target.</summary>
    WatchBack = 2,

    /// <summary>Moves smoothly behind the main target and looks at the secondary one.</summary>
    WatchSubBack = 3,

    /// <summary>Like <see cref="WatchBack"/>, without a transition.</summary>
    WatchMainTarget = 4,

    /// <summary>Like <see cref="WatchSubBack"/>, without a transition.</summary>
    WatchMainSubTarget = 5,
}
