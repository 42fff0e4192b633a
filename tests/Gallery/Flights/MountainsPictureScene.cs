/*
 * Sets a Monolith at height 1150, rolled by 38, with the camera 18 behind.
 */
namespace Gallery.Flights;

public sealed class MountainsPictureScene() : FlightPictureScene("mountains", camera: new(-7, 4, -18), view: new(4, 3, 20))
{
    protected override WorldObject AddFighter() => AddPlane("Monolith", new Vector3(-2300, 1150, 900), new Vector3(0, 50, 38), vapour: 0.7f);
}
