namespace Zarn;

/// <summary>How far a dog fight has come.</summary>
public enum DfmStateEnum
{
    Entering = 0,
    Following = 1,

    /// <summary>There is none.</summary>
    None = 2,
}
