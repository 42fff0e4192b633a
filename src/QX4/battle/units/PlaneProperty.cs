namespace Zarn;

/// <summary>The values of a plane.</summary>
public class PlaneProperty : UnitProperty
{
    public float NormalSpeed { get; set; } = 200;

    /// <summary>Degrees a second: how fast it turns.</summary>
    public float RotateSpeed { get; set; } = 40;

    public float MaxEnergy { get; set; } = 100;

    /// <summary>Share of the energy for speeding up that is saved.</summary>
    public float JSXHNLJSBL { get; set; }

    /// <summary>Share of all energy that is saved.</summary>
    public float EnergyConsumeReduce { get; set; }
}
