/*
 * Places three fighters by their spot in one Shot and hangs a Missile component on a weapon of the
 * hunter, which the camera follows. The missile then runs by itself.
 */
namespace Gallery.Effects;

/// <summary>One fighter shoots another above the bay, against the evening sun.</summary>
public sealed class DogfightScene : EffectScene
{
    public override string Title => "Dogfight above the bay";

    public override float SecondsToPicture => 4.1f;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-3900, 560, -6500), Heading: 8, Pitch: -1, FieldOfView: 58);
        var hunter = AddArriving("Monolith", shot.At(-0.32f, -0.32f, 26), new Vector3(-2, 20, -36), vapour: 0.2f);
        var prey = AddArriving("Glaive", shot.At(0.26f, 0.1f, 310), new Vector3(0, 24, 30), vapour: 0.5f);
        AddArriving("Cinder", shot.At(0.66f, 0.3f, 75), new Vector3(-11, 50, 57));
        // Needs an armed hunter, which AddArriving gives by default. Fired after 2.05 s, the
        // missile has flown for about as long again when the picture is taken at 4.1 s.
        var missile = hunter.Transform.Find("MR1/Missile_Long")!.WorldObject.AddComponent<Missile>();
        (missile.Target, missile.Delay) = (prey, 2.05f);
        AddChase(hunter, shot);
    }
}
