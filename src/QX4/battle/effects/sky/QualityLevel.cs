namespace Zarn;

/// <summary>The game's graphics quality levels.</summary>
public enum QualityLevel
{
    High = 0,
    Medium = 1,
    Low = 2,
}
