namespace Gallery.Effects;

/// <summary>Switches an effect off and on again, so that it begins anew.</summary>
public sealed class Again : SceneBehaviour
{
    public WorldObject Effect { get; set; } = null!;

    public float Seconds { get; set; } = 3;

    protected override void OnStart() => CallRepeating(nameof(Restart), Seconds, Seconds);

    void Restart()
    {
        Effect.SetActive(false);
        Effect.SetActive(true);
    }
}
