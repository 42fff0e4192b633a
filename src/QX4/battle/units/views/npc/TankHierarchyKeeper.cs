namespace Zarn;

/// <summary>The view of a tank. Its template contains the model.</summary>
public class TankHierarchyKeeper : DustyVehicleHierarchyKeeper
{
    ParticleSystem? firePs;

    /// <summary>The template of the muzzle flash, with a particle system at its root.</summary>
    [Stored] public WorldObject? fireTemplate;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        Model = ModelObj!.Transform;
        ModelObj.GetComponent<CannonBatteryModelHierarchyKeeper>().OrNull()?.SetUp(VirtualBarrel);
        if (!firePs.Exists()) firePs = AddStopped(fireTemplate, Model.Find("Body/MainGunGroup/MainBarrel/Barrel_Out"), Vector3.Zero);
        base.BuildUnit(unitData, revive);
    }

    public void PlayFireEffect() => firePs.OrNull()?.Play();
}
