namespace Zarn;

/// <summary>Where a plane is between the runway and the air.</summary>
public enum TakeOffState
{
    Stop = 0,
    SlideOnTerrain = 1,

    /// <summary>In the air: the flight controller has the plane.</summary>
    OutControl = 2,

    /// <summary>Touching down.</summary>
    CollideTerrain = 3,
}
