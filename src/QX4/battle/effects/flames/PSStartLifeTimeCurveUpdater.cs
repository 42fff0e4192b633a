namespace Zarn;

/// <summary>How long particles live.</summary>
public class PSStartLifeTimeCurveUpdater(ParticleSystem system) : PSValUpdater(system, smoothTime: 0.4f)
{
    protected override float Value { get => System.StartLifetime; set => System.StartLifetime = value; }
}
