namespace Zarn;

public enum BattleFlagStatus : byte
{
    AtTheBase = 0,

    /// <summary>A plane carries the flag.</summary>
    Moving = 1,

    /// <summary>The flag lies on the battlefield.</summary>
    Idle = 2,
}
