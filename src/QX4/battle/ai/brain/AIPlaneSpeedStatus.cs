namespace Zarn;

/// <summary>The speed that a state requests for an AI plane.</summary>
public enum AIPlaneSpeedStatus
{
    down = 0,
    regular = 1,
    up = 2,
}
