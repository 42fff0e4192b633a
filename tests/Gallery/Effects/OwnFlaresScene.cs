/*
 * Turns a steeply banked fighter left by 48° until the picture, while it throws flares from 1.2 s
 * on; the camera follows 26 m behind without banking.
 */
namespace Gallery.Effects;

/// <summary>A hard turn with flares, as the pilot sees it.</summary>
public sealed class OwnFlaresScene : EffectScene
{
    public override string Title => "Own flares in a hard turn";

    public override float SecondsToPicture => 3f;

    public override void Build()
    {
        var plane = AddPlane("Cinder", new Vector3(600, 1010, 3500), new Vector3(-2, 0, -70), vapour: 0.9f);
        plane.AddComponent<Flight>().Turn = -16;
        plane.AddComponent<FlareThrower>();
        AddChase(plane, new Vector3(0, 6, -26), new Vector3(-8, 2, 50));
    }
}
