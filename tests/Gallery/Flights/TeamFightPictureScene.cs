/*
 * Shows four planes side by side, one behind the other in depth from 36 to 116, while the camera
 * chases the nearest.
 */
using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of a room battle's card: four in formation.</summary>
public sealed class TeamFightPictureScene : EffectScene
{
    public override string Title => "The picture of a room battle: four in formation";

    public override float SecondsToPicture => 2f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-5200, 700, -4200), Heading: 35, Pitch: 10, FieldOfView: 38);
        // Shared by all four, since different angles would break the formation. At 118 against the
        // camera's 35 they cross the view almost squarely.
        var course = new Vector3(-4, 118, 14);
        var leader = AddArriving("Cinder", shot.At(0.35f, -0.1f, 36), course, vapour: 0.3f);
        AddArriving("Glaive", shot.At(-0.4f, 0.15f, 54), course, vapour: 0.3f);
        AddArriving("Scythe", shot.At(0.25f, 0.55f, 84), course, vapour: 0.3f);
        AddArriving("Monolith", shot.At(-0.5f, 0.65f, 116), course, vapour: 0.3f);
        AddChase(leader, shot);
    }
}
