namespace Zarn;

/// <summary>Base of views of vehicles that raise dust while they move.</summary>
public abstract class DustyVehicleHierarchyKeeper : BatteryHierarchyKeeper
{
    ParticleSystem? dustPs;

    /// <summary>The template of the dust, with a particle system at its root.</summary>
    [Stored] public WorldObject? dustTemplate;

    [Stored] public Vector3 dustPosition = new(0, 0, -20);

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        if (!dustPs.Exists()) dustPs = AddStopped(dustTemplate, Transform, dustPosition);
        base.BuildUnit(unitData, revive);
    }

    public override void DestroyUnit()
    {
        PlayDust(false);
        base.DestroyUnit();
    }

    public void PlayDust(bool active)
    {
        if (active)
            dustPs.OrNull()?.Play();
        else
            dustPs.OrNull()?.Stop();
    }
}
