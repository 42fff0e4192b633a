namespace Zarn;

/// <summary>How good the picture is.</summary>
public enum QualityLevel
{
    High = 0,
    Medium = 1,
    Low = 2,
}
