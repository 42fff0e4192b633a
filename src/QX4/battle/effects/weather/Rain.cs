namespace Zarn;

/// <summary>Rain around the weather camera. That camera doesn't move, so the drops move according to the battle camera's flight.</summary>
public sealed class Rain : SoftRenderer
{
    const float Side = 36;            // metres; the drops wrap around in a cube
    const float FallSpeed = 30;       // metres a second
    const float FlightShare = 0.22f;  // at the true speed the rain would not seem to fall
    const float FastestFlight = 500;  // metres a second; anything faster is a cut
    const float StreakSeconds = 0.035f;
    const float HalfWidth = 0.016f;

    static readonly SpriteLook look = new(SoftSprites.Glow, Color.White, Light: 1);

    [Stored] public int Count = 700;
    [Stored] public Color Color = Color.White;

    Vector3 lastEye;
    Vector3 velocity;
    Vector3 shift;

    protected override Bounds LocalBounds => Bounds.Everywhere;

    protected override void OnLateUpdate()
    {
        if (EffectView.Camera.OrNull() is not { } camera || TimeEx.IsPaused || Time.Delta <= 0) return;
        var flight = (camera.Transform.Position - lastEye) / Time.Delta;
        lastEye = camera.Transform.Position;
        if (flight.Length() < FastestFlight) velocity = Vector3.Lerp(velocity, -flight * FlightShare - Vector3.UnitY * FallSpeed, 1 - MathF.Exp(-8 * Time.Delta));
        shift = Wrap(shift + velocity * Time.Delta);
    }

    protected override void AddTo(SpriteBatch batch)
    {
        var (random, along) = (new LookRandom(1), Mathx.Normalize(velocity));
        for (var i = 0; i < Count; i++)
        {
            var offset = Wrap(new Vector3(random.Value, random.Value, random.Value) * Side + shift);
            var nearness = 1 - offset.Length() / (Side / 2);
            if (nearness is <= 0 or > 0.9f) continue;
            var (head, color) = (batch.Eye + offset, Color.WithAlpha(Color.A * MathF.Min(1, 2 * nearness)));
            batch.AddRibbon(new RibbonPoint(head, along, HalfWidth, color, 0.5f), new RibbonPoint(head - velocity * StreakSeconds, along, HalfWidth, color.WithAlpha(0), 0.5f), look);
        }
    }

    static Vector3 Wrap(Vector3 point) => point - Vector3.Round(point / Side) * Side;
}
