/// <summary>The settings that a call to <see cref="VistaUnitTweener"/> can override.</summary>
public enum TweenerEnum
{
    /// <summary>The value in the active state, whatever the direction.</summary>
    From = 0,

    /// <summary>The value in the inactive state.</summary>
    To = 1,
    Duration = 2,
    Delay = 3,
    Loop = 4,
    LoopT = 5,
    EaseType = 6,

    /// <summary>Starts the tween immediately. Otherwise it is returned paused.</summary>
    Immediately = 7,
}
