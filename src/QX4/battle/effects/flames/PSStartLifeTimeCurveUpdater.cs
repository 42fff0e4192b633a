namespace Zarn;

/// <summary>Smoothly changes the lifetime of new particles.</summary>
public class PSStartLifeTimeCurveUpdater(ParticleSystem system) : PSValUpdater(system, smoothTime: 0.4f)
{
    protected override float Value { get => System.StartLifetime; set => System.StartLifetime = value; }
}
