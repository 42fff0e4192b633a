namespace Zarn;

/// <summary>Smoothly changes the opacity of new particles.</summary>
public class PSStartColorAplhaUpdater(ParticleSystem system) : PSValUpdater(system, smoothTime: 0.2f)
{
    protected override float Value { get => System.StartColor.A; set => System.StartColor = System.StartColor.WithAlpha(value); }
}
