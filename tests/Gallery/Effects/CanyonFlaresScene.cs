namespace Gallery.Effects;

/// <summary>A fighter rolls out of a canyon and throws flares; seen from ahead.</summary>
public sealed class CanyonFlaresScene : EffectScene
{
    public override string Title => "Flares in the canyon";

    public override float SecondsToPicture => 2.6f;

    public override void Build()
    {
        var plane = AddPlane("Cinder", new Vector3(600, 1010, 4500), new Vector3(-2, 358, 34), vapour: 0.8f);
        plane.AddComponent<Flight>().Turn = -4;
        plane.AddComponent<FlareThrower>();
        AddChase(plane, new Vector3(-9, 1.5f, 15), new Vector3(3, 1.5f, -12));
    }
}
