namespace Gallery.Effects;

/// <summary>The six fighters in formation.</summary>
public sealed class FleetScene : EffectScene
{
    static readonly (string Name, Vector3 Place)[] planes =
    [
        ("Cinder", new(-13, -8, 0)), ("Glaive", new(1, -5, 7)), ("Scythe", new(16, -2, 15)),
        ("Monolith", new(-17, 7, 26)), ("Boulder", new(4, 11, 32)), ("Umbra", new(21, 14, 36)),
    ];

    public override string Title => "The fleet";

    public override void Build()
    {
        Lighting.SunDirection = Vector3.Normalize(new Vector3(-0.5f, 0.4f, -0.8f));
        var camera = AddCamera(new Vector3(0, 900, -32), new Vector3(2, 902, 0));
        (camera.Far, camera.FieldOfView) = (30000, 50);
        foreach (var (name, place) in planes)
            AddPlane(name, place + new Vector3(0, 900, 0), new Vector3(-3, 118, -14)).AddComponent<Flight>().Speed = 0;
    }
}
