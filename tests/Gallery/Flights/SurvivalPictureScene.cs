using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of Survival on the page where flights are chosen; its card is wide, so all that matters is in the middle half.</summary>
public sealed class SurvivalPictureScene : EffectScene
{
    public override string Title => "The picture of a fight: Survival";

    public override float SecondsToPicture => 4.1f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-4700, 520, -4300), Heading: 40, Pitch: 3, FieldOfView: 50);
        var hunter = AddArriving("Monolith", shot.At(-0.3f, -0.25f, 30), new Vector3(-2, 52, -34), vapour: 0.3f);
        var prey = AddArriving("Glaive", shot.At(0.3f, 0.22f, 260), new Vector3(0, 56, 30), vapour: 0.5f);
        AddArriving("Cinder", shot.At(0.6f, -0.15f, 70), new Vector3(-11, 84, 57));
        AddArriving("Scythe", shot.At(-0.1f, 0.48f, 130), new Vector3(-8, 20, 48));
        var missile = hunter.Transform.Find("MR1/Missile_Long")!.WorldObject.AddComponent<Missile>();
        (missile.Target, missile.Delay) = (prey, 2.15f);
        AddChase(hunter, shot);
    }
}
