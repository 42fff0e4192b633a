using Gallery.Effects;

namespace Gallery.Flights;

/// <summary>The picture of the tutorial on the page where flights are chosen: a missile on its way to a lone target.</summary>
public sealed class TutorialPictureScene : EffectScene
{
    public override string Title => "The picture of a fight: the tutorial";

    public override float SecondsToPicture => 1.5f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-6200, 420, -3000), Heading: 50, Pitch: 4, FieldOfView: 45);
        var hunter = AddArriving("Cinder", shot.At(-0.3f, -0.15f, 26), new Vector3(-3, 70, -18));
        var prey = AddArriving("Boulder", shot.At(0.5f, 0.35f, 190), new Vector3(0, 76, -35));
        var missile = hunter.Transform.Find("MR1/Missile_Long")!.WorldObject.AddComponent<Missile>();
        (missile.Target, missile.Delay) = (prey, 1.05f);
        AddChase(hunter, shot);
    }
}
