namespace Zarn;

/// <summary>How far the spectator's camera has come on its way to a target.</summary>
public enum CamStatus
{
    Normal = 0,
    Focused = 1,
    Focusing = 2,
}
