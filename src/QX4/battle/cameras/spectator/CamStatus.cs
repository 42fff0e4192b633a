namespace Zarn;

/// <summary>The progress of the spectator camera's move to a target.</summary>
public enum CamStatus
{
    Normal = 0,
    Focused = 1,
    Focusing = 2,
}
