namespace Zarn;

/// <summary>The phases of a dog fight.</summary>
public enum DfmStateEnum
{
    Entering = 0,
    Following = 1,

    /// <summary>No dog fight.</summary>
    None = 2,
}
