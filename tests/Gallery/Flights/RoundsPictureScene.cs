/*
 * Has a Scythe fly away from the camera towards two planes that come the other way.
 */
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of a room battle's card: two sides meet head-on.</summary>
public sealed class RoundsPictureScene : EffectScene
{
    public override string Title => "The picture of a room battle: two sides meet head-on";

    public override float SecondsToPicture => 1.5f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-1200, 1150, -1500), Heading: 10, Pitch: 5, FieldOfView: 40);
        // Against the camera's heading of 10 the Scythe is only 14 degrees off, while the others,
        // at 215 and 205, come almost straight at it.
        var near = AddArriving("Scythe", shot.At(-0.4f, -0.15f, 32), new Vector3(0, 24, -50), vapour: 0.4f);
        AddArriving("Umbra", shot.At(0.42f, 0.25f, 46), new Vector3(0, 215, -35), vapour: 0.4f);
        AddArriving("Boulder", shot.At(0.05f, 0.6f, 120), new Vector3(0, 205, 20), vapour: 0.4f);
        AddChase(near, shot);
    }
}
