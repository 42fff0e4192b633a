/*
 * Aims a Shot first and places two fighters by their spot in its picture, so that two seconds of
 * straight flight bring them there; the camera keeps beside the Monolith.
 */
namespace Gallery.Effects;

/// <summary>Fighters bank above the clouds.</summary>
public sealed class AboveTheIslandScene : EffectScene
{
    public override string Title => "Turning above the island";

    public override float SecondsToPicture => 2;

    public override void Build()
    {
        var shot = new Shot(new Vector3(-2600, 2350, -7600), Heading: 24, Pitch: 9);
        var leader = AddArriving("Monolith", shot.At(-0.34f, 0.02f, 28), new Vector3(3, 56, -49));
        AddArriving("Cinder", shot.At(0.46f, 0.2f, 80), new Vector3(-3, 85, -63));
        AddChase(leader, shot);
    }
}
