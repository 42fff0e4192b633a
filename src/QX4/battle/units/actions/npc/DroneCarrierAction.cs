namespace Zarn;

/// <summary>The flying carrier of drones. Its weapons are units of their own, and <see cref="DroneCarrierControl"/> flies it.</summary>
public class DroneCarrierAction : MirrorActionBase
{
    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        Enabled = true;
    }

    protected override void OnCreated() => Enabled = false;
}
