/*
 * Destroys the carrier as soon as CampaignClipScene has started the film of its explosion.
 */
using Zarn;

namespace Gallery.City;

public sealed class CarrierLostClipScene() : CampaignClipScene("In the HUD's picture: the flying carrier is destroyed", "AirIntercept_DroneCarrierExplosion")
{
    protected override void Begin(DroneCarrierHierarchyKeeper carrier) => carrier.DestroyUnit();
}
