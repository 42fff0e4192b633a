/*
 * Spreads four planes over one shot, each on a heading of its own and at a depth from 36 to 110,
 * and has the camera chase the nearest.
 */
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of a room battle's card: everybody against everybody.</summary>
public sealed class MeleePictureScene : EffectScene
{
    public override string Title => "The picture of a room battle: everybody against everybody";

    public override float SecondsToPicture => 2f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-3600, 900, -3800), Heading: 60, Pitch: 24, FieldOfView: 44);
        // Against the camera's heading of 60 the four are turned by 35, 90, 140 and 70 degrees, so
        // no two fly side by side.
        var near = AddArriving("Monolith", shot.At(-0.35f, -0.05f, 36), new Vector3(8, 95, -55), vapour: 0.5f);
        AddArriving("Cinder", shot.At(0.5f, 0.1f, 46), new Vector3(-12, 330, 60), vapour: 0.5f);
        AddArriving("Umbra", shot.At(0.1f, 0.6f, 80), new Vector3(10, 200, -40), vapour: 0.5f);
        AddArriving("Scythe", shot.At(-0.6f, 0.6f, 110), new Vector3(-10, 130, 30), vapour: 0.5f);
        AddChase(near, shot);
    }
}
