namespace Zarn;

/// <summary>The phases between the runway and the air.</summary>
public enum TakeOffState
{
    Stop = 0,
    SlideOnTerrain = 1,

    /// <summary>In the air, where the flight controller controls the plane.</summary>
    OutControl = 2,

    /// <summary>At the touch-down.</summary>
    CollideTerrain = 3,
}
