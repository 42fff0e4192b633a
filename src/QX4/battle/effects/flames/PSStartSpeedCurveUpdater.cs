namespace Zarn;

/// <summary>Smoothly changes the speed of new particles.</summary>
public class PSStartSpeedCurveUpdater(ParticleSystem system) : PSValUpdater(system, smoothTime: 0.3f)
{
    protected override float Value { get => System.StartSpeed; set => System.StartSpeed = value; }
}
