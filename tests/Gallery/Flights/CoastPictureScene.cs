/*
 * Sets a Glaive at height 420, rolled by -28, with the camera 17 behind.
 */
namespace Gallery.Flights;

public sealed class CoastPictureScene() : FlightPictureScene("coast", camera: new(-8, 6, -17), view: new(3, -2, 20))
{
    protected override WorldObject AddFighter() => AddPlane("Glaive", new Vector3(-4700, 420, -2500), new Vector3(0, 55, -28));
}
