/*
 * Sets a Boulder at height 26 and power 0.3 for the shared flight picture.
 */
namespace Gallery.Flights;

public sealed class LandingPictureScene() : FlightPictureScene("take-off and landing", camera: new(7, 2.5f, -17), view: new(-3, -0.5f, 24))
{
    protected override WorldObject AddFighter()
    {
        var plane = AddPlane("Boulder", new Vector3(-5115, 26, -1469), new Vector3(-3, 66.7f, 0), power: 0.3f);
        // The model must have this part, or the scene fails here.
        plane.Transform.Find("LZ")!.WorldObject.SetActive(true);
        return plane;
    }
}
