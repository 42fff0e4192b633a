/*
 * Destroys the elevator as its film starts; OnBuildUnit readies the effect before OnDestroyUnit
 * sets it off.
 */
using Zarn;

namespace Gallery.City;

public sealed class ElevatorLostClipScene() : CampaignClipScene("In the HUD's picture: the space elevator is destroyed", "AirIntercept_SpaceElevatorExplosion")
{
    protected override void Begin(DroneCarrierHierarchyKeeper carrier)
    {
        var effect = WorldObject.FindComponent<SpaceElevatorEffect>()!;
        effect.OnBuildUnit();
        effect.OnDestroyUnit();
    }
}
