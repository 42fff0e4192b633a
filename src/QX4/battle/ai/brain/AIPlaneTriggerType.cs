namespace Zarn;

/// <summary>Reactions that states can block for a while with <see cref="AIPlaneEntity.SetBlockTrigger"/>.</summary>
public enum AIPlaneTriggerType
{
    /// <summary>Dodging a missile.</summary>
    T06 = 0,

    /// <summary>Defending an own building that is being hit.</summary>
    T25 = 1,

    /// <summary>Finishing off a damaged enemy building.</summary>
    T26 = 2,
}
