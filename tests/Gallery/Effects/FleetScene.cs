namespace Gallery.Effects;

/// <summary>The six fighters in formation.</summary>
public sealed class FleetScene : GalleryScene
{
    static readonly (string Name, Vector3 Place)[] planes =
    [
        ("Cinder", new(-12, -6, 0)), ("Glaive", new(2, -4, 9)), ("Scythe", new(17, -2, 18)),
        ("Monolith", new(-15, 8, 22)), ("Boulder", new(3, 11, 30)), ("Umbra", new(22, 14, 34)),
    ];

    public override string Title => "The fleet";

    public override void Build()
    {
        AddCamera(new Vector3(0, 0, -32), new Vector3(2, 2, 0));
        foreach (var (name, place) in planes)
        {
            var plane = Engine.Instantiate(Assets.Load<WorldObject>("model_" + name).Asset!);
            plane.Transform.Position = place;
            plane.Transform.Euler = new Vector3(-4, 120, -12);
        }
    }
}
