/*
 * Sets an Umbra at height 22, with the camera 12 behind.
 */
namespace Gallery.Flights;

public sealed class SeaPictureScene() : FlightPictureScene("sea", camera: new(9, 2.5f, -12), view: new(-4, 1, 14))
{
    protected override WorldObject AddFighter() => AddPlane("Umbra", new Vector3(-3700, 22, -7500), new Vector3(0, 0, 12));
}
