/*
 * Brings three fighters to their spots in one Shot after two seconds, with the camera beside the
 * Monolith.
 */
namespace Gallery.Effects;

/// <summary>Three fighters low over the glittering sea.</summary>
public sealed class FormationScene : EffectScene
{
    public override string Title => "Three abreast into the sun";

    public override float SecondsToPicture => 2;

    public override void Build()
    {
        var shot = new Shot(new Vector3(3400, 70, -9300), Heading: -29, Pitch: -6, FieldOfView: 56);
        var leader = AddArriving("Monolith", shot.At(0.24f, -0.36f, 24), new Vector3(-1, -27, -13));
        // The other two head 2° further left than the leader, so over the 440 m to the picture
        // they shift by about 15 m against it.
        AddArriving("Cinder", shot.At(-0.36f, -0.16f, 50), new Vector3(-1, -29, -6));
        AddArriving("Glaive", shot.At(0.66f, -0.12f, 65), new Vector3(-1, -29, -9));
        AddChase(leader, shot);
    }
}
