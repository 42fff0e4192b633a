namespace Zarn;

/// <summary>How fast particles start.</summary>
public class PSStartSpeedCurveUpdater(ParticleSystem system) : PSValUpdater(system, smoothTime: 0.3f)
{
    protected override float Value { get => System.StartSpeed; set => System.StartSpeed = value; }
}
