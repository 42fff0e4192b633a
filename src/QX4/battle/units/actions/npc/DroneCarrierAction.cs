namespace Zarn;

/// <summary>The behaviour of the drone carrier. Its weapons are separate units, and <see cref="DroneCarrierControl"/> moves it.</summary>
public class DroneCarrierAction : MirrorActionBase
{
    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        Enabled = true;
    }

    protected override void OnCreated() => Enabled = false;
}
