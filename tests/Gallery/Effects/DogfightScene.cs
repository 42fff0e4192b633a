namespace Gallery.Effects;

/// <summary>One fighter shoots another above the bay, against the evening sun.</summary>
public sealed class DogfightScene : EffectScene
{
    public override string Title => "Dogfight above the bay";

    public override float SecondsToPicture => 4.1f;

    public override void Build()
    {
        var hunter = AddPlane("Cinder", new Vector3(-4100, 560, -7300), new Vector3(-1, 16, -36), vapour: 0.4f);
        var prey = AddPlane("Glaive", new Vector3(-3880, 592, -6930), new Vector3(-3, 24, 30), vapour: 0.5f);
        hunter.AddComponent<Flight>().Turn = 1.5f;
        prey.AddComponent<Flight>().Turn = 2;
        var missile = hunter.Transform.Find("MR1/Missile_Long")!.WorldObject.AddComponent<Missile>();
        (missile.Target, missile.Delay) = (prey, 1.9f);

        var wingman = AddPlane("Scythe", new Vector3(-3990, 592, -7170), new Vector3(-5, 30, 55));
        wingman.AddComponent<Flight>().Turn = 4;
        AddChase(hunter, new Vector3(6, 3.5f, -20), new Vector3(8, 6, 40));
    }
}
