namespace Gallery.Effects;

/// <summary>The picture behind the sign-in page, taken at 2560 × 1440. The loading page has that of <see cref="CanyonFlaresScene"/>.</summary>
public sealed class TitlePictureScene : EffectScene
{
    public override string Title => "The title picture";

    public override float SecondsToPicture => 2;

    public override void Build()
    {
        var leader = AddPlane("Scythe", new Vector3(-3400, 520, -5600), new Vector3(-4, 28, -32), vapour: 0.5f);
        leader.AddComponent<Flight>().Turn = 1;
        AddPlane("Umbra", new Vector3(-3373, 533, -5562), new Vector3(-4, 28, -40)).AddComponent<Flight>().Turn = 1;
        AddPlane("Glaive", new Vector3(-3352, 548, -5520), new Vector3(-4, 28, -46)).AddComponent<Flight>().Turn = 1;
        AddChase(leader, new Vector3(-13, 0.5f, -11), new Vector3(9, 5, 22));
    }
}
