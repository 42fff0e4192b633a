/*
 * Places six fighters by their spot and distance in one Shot; the lower row is the nearer one.
 * They share one attitude and speed, so the formation keeps its shape on the way to the picture.
 */
namespace Gallery.Effects;

/// <summary>The six fighters in formation before the north coast.</summary>
public sealed class FleetScene : EffectScene
{
    static readonly (string Name, float X, float Y, float Distance)[] planes =
    [
        ("Cinder", -0.6f, -0.36f, 31), ("Glaive", -0.04f, -0.2f, 38), ("Scythe", 0.56f, -0.04f, 45),
        ("Monolith", -0.52f, 0.26f, 62), ("Boulder", 0.08f, 0.36f, 66), ("Umbra", 0.62f, 0.48f, 70),
    ];

    public override string Title => "The fleet";

    public override void Build()
    {
        var shot = new Shot(new Vector3(4000, 420, 9600), Heading: 200, Pitch: 3.5f, FieldOfView: 42);
        var fleet = Array.ConvertAll(planes, plane => AddArriving(plane.Name, shot.At(plane.X, plane.Y, plane.Distance), new Vector3(0, 318, -13)));
        // The camera goes with the first entry, the Cinder.
        AddChase(fleet[0], shot);
    }
}
