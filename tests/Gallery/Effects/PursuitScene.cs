namespace Gallery.Effects;

/// <summary>Low over the fields behind a plane that burns.</summary>
public sealed class PursuitScene : EffectScene
{
    public override string Title => "Pursuit over the airfield";

    public override float SecondsToPicture => 3.5f;

    public override void Build()
    {
        var hunter = AddPlane("Monolith", new Vector3(-6050, 190, -1990), new Vector3(0, 63, 16));
        hunter.AddComponent<Flight>().Turn = -0.5f;
        var prey = AddPlane("Boulder", new Vector3(-5860, 206, -1860), new Vector3(-1, 60, 24));
        prey.AddComponent<Flight>().Turn = 0.8f;
        Add("effect_DamageSmoke", prey.Transform.Find("EL").OrNull() ?? prey.Transform);
        AddChase(hunter, new Vector3(0, 7.5f, -24), new Vector3(0, 4, 60));
    }
}
