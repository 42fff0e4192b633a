namespace Zarn;

/// <summary>Reactions that states can block for a while with <see cref="AIPlaneEntity.SetBlockTrigger"/>.</summary>
public enum AIPlaneTriggerType
{
    /// <summary>Dodging a missile.</summary>
    T06 = 0,

    /// <summary>Defending a building of the own side that is under attack.</summary>
    T25 = 1,

    /// <summary>Destroying a damaged enemy building.</summary>
    T26 = 2,
}
