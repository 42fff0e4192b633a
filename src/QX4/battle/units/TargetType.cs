namespace Zarn;

/// <summary>What a missile can lock.</summary>
public enum TargetType : byte
{
    Both = 0,
    Ground = 1,
    Air = 2,
}
