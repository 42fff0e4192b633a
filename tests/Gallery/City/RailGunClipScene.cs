/*
 * Fires a separate projectile from the carrier's rail gun at the elevator while the film runs.
 */
using Zarn;

namespace Gallery.City;

public sealed class RailGunClipScene() : CampaignClipScene("In the HUD's picture: the carrier's rail gun fires at the space elevator", "AirIntercept_SecondRailGunShoot")
{
    public override float SecondsToPicture => 1.2f;

    protected override void Begin(DroneCarrierHierarchyKeeper carrier)
    {
        var shot = Engine.Instantiate(Loader.RailGunProjectileLoader()!);
        var elevator = WorldObject.FindComponent<SpaceElevatorEffect>()!.Transform.Position;
        shot.Transform.Position = carrier.railGun.GetFirePosition();
        // Aimed from the muzzle, so the position has to be set first.
        shot.Transform.LookAt(elevator);
        shot.Speed = 2000;
        // The shot is for show: it may not report damage.
        shot.Fire(carrier.UnitManager!, elevator, canReportDamage: false);
    }
}
