namespace Zarn;

public enum BattleFlagStatus : byte
{
    AtTheBase = 0,

    /// <summary>A plane carries it.</summary>
    Moving = 1,

    /// <summary>It lies in the field.</summary>
    Idle = 2,
}
