/*
 * Adds the harbour of the town scene, then sets a Cinder at height 130 for the shared picture.
 */
using Gallery.Landscape;

namespace Gallery.Flights;

public sealed class TownPictureScene() : FlightPictureScene("town", camera: new(-9, 7, -21), view: new(5, -3, 20))
{
    protected override WorldObject AddFighter()
    {
        TownScene.AddHarbour();
        return AddPlane("Cinder", new Vector3(-1400, 130, -2960), new Vector3(0, 52, 24));
    }
}
