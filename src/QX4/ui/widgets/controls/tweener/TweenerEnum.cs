/// <summary>Keys of the settings that a call to <see cref="VistaUnitTweener"/> can override.</summary>
public enum TweenerEnum
{
    /// <summary>The active end, whichever way the tween runs.</summary>
    From = 0,

    /// <summary>The inactive end.</summary>
    To = 1,
    Duration = 2,
    Delay = 3,
    Loop = 4,
    LoopT = 5,
    EaseType = 6,

    /// <summary>True starts the tween; otherwise it is returned paused.</summary>
    Immediately = 7,
}
