namespace Zarn;

/// <summary>The kinds of targets that a missile can lock.</summary>
public enum TargetType : byte
{
    Both = 0,
    Ground = 1,
    Air = 2,
}
