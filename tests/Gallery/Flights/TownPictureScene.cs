namespace Gallery.Flights;

public sealed class TownPictureScene() : FlightPictureScene("town", camera: new(-8, 8, -19), view: new(4, -5, 18))
{
    protected override WorldObject AddFighter() => AddPlane("Cinder", new Vector3(-830, 130, -2780), new Vector3(0, 52, 20));
}
