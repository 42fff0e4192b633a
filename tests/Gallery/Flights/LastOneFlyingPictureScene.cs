/*
 * Shows a single Glaive that climbs away close to the camera.
 */
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of a room battle's card: one climbs away.</summary>
public sealed class LastOneFlyingPictureScene : EffectScene
{
    public override string Title => "The picture of a room battle: one climbs away";

    public override float SecondsToPicture => 2.5f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-7000, 420, -4800), Heading: 285, Pitch: -8, FieldOfView: 42);
        // The plane's nose is 32 degrees up and the camera's only 8; their headings, 345 and 285,
        // are 60 degrees apart.
        AddChase(AddArriving("Glaive", shot.At(0.05f, 0.2f, 30), new Vector3(-32, 345, 40), vapour: 0.7f), shot);
    }
}
