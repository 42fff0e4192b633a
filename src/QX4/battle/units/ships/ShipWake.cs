namespace Zarn;

/// <summary>The wake of a ship: a foaming band behind the stern, and two arms that spread from the bow.</summary>
public sealed class ShipWake : SoftRenderer
{
    const int Capacity = 72;

    /// <summary>Metres above the water.</summary>
    const float Lift = 0.4f;

    readonly (Vector3 Bow, Vector3 Forward, float Time)[] marks = new (Vector3, Vector3, float)[Capacity];
    int count; // of all marks so far; the newest ones are kept

    // Metres. The object stands at the bow.
    [Stored] public float Length = 150;
    [Stored] public float Beam = 18;

    /// <summary>The ship's assumed speed before it appeared, in metres per second; 0 for a ship at anchor.</summary>
    [Stored] public float StartSpeed;

    [Stored] public float Lifetime = 30;

    protected override Bounds LocalBounds => Bounds.At(Vector3.Zero, new Vector3(2 * (Capacity * Spacing + Length)));

    float Spacing => Beam * 0.5f;

    protected override void OnStart()
    {
        if (StartSpeed <= 0) return;
        for (var i = Capacity - 1; i >= 0; i--) Mark(Transform.Position - Transform.Forward * (i * Spacing), Time.Now - i * Spacing / StartSpeed);
    }

    protected override void OnLateUpdate()
    {
        if (count == 0 || Vector3.Distance(marks[(count - 1) % Capacity].Bow, Transform.Position with { Y = Lift }) >= Spacing) Mark(Transform.Position, Time.Now);
    }

    protected override void AddTo(SpriteBatch batch)
    {
        for (var i = Math.Max(count - Capacity, 0); i < count; i++)
        {
            var (bow, forward, time) = marks[i % Capacity];
            var random = new LookRandom(i * 7919);
            var age = MathF.Max((Time.Now - time) / Lifetime, (count - 1f - i) / Capacity);
            if (age >= 1) continue;

            var aside = new Vector3(forward.Z, 0, -forward.X);
            var (fade, young) = ((1 - age) * (1 - age), Mathx.Clamp01(0.4f + age * 60));
            AddFoam(batch, bow - forward * (Length * 0.9f), forward, aside, Beam * (0.62f + 0.9f * age), 0.75f * fade, ref random);
            for (var side = -1; side <= 1; side += 2)
            {
                var spread = side * Beam * (1.3f * MathF.Sqrt(age) + 3 * age);
                AddFoam(batch, bow + aside * spread, forward, aside, Beam * (0.3f + 0.55f * age), fade * fade * young, ref random);
            }
        }
    }

    void AddFoam(SpriteBatch batch, Vector3 place, Vector3 forward, Vector3 aside, float width, float opacity, ref LookRandom random)
    {
        var look = new SpriteLook(SoftSprites.Smoke((int)random.Range(0, 4)), new Color(1.25f, 1.35f, 1.4f, opacity * random.Range(0.65f, 1)));
        batch.Add(place + aside * (width * random.Range(-0.2f, 0.2f)), aside * random.Around(width, 0.25f), forward * MathF.Max(width, Spacing * 1.7f), look);
    }

    void Mark(Vector3 bow, float time) => marks[count++ % Capacity] = (bow with { Y = Lift }, Transform.Forward, time);
}
