namespace Zarn;

/// <summary>The speed that a state of an AI plane asks for.</summary>
public enum AIPlaneSpeedStatus
{
    down = 0,
    regular = 1,
    up = 2,
}
