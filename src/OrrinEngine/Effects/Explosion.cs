namespace OrrinEngine;

/// <summary>
/// A fireball that turns into smoke, with burning debris and sparks. It restarts whenever it is enabled. Its look depends only on its age, so it can
/// be replayed.
/// </summary>
public sealed class Explosion : SoftRenderer
{
    const int Puffs = 46;
    const int Pieces = 14;
    const int PuffsOfPiece = 22;
    const int Sparks = 60;

    /// <summary>The distance, in sizes of the explosion, beyond which pieces and sparks are left out.</summary>
    const float FullDetail = 45;

    static readonly Color flash = new(1, 0.50f, 0.18f);
    static readonly Color whiteFlash = new(1, 0.78f, 0.5f);
    static readonly Color spark = new(1, 0.60f, 0.25f);

    float age;
    float radius; // in the world
    LookRandom look;

    /// <summary>Radius of the fireball in metres, at scale 1.</summary>
    [Stored] public float Size { get; set; } = 12;

    /// <summary>Velocity of what exploded, in metres a second. The fireball drifts with it for a moment.</summary>
    [Stored] public Vector3 Drift { get; set; }

    /// <summary>Seconds until the last smoke has gone.</summary>
    [Stored] public float Duration { get; set; } = 7;

    /// <summary>Seconds from being enabled to the explosion.</summary>
    [Stored] public float Delay { get; set; }

    /// <summary>Height of the ground, on which the fireball spreads and debris comes to rest.</summary>
    public float Floor { get; set; } = float.NegativeInfinity;

    public bool IsOver => age >= Duration;

    protected internal override Bounds LocalBounds => age < 0 || IsOver ? Bounds.Empty : Bounds.At(Vector3.Zero, new Vector3(Size * 12)).Grown(Drift.Length());

    protected internal override void OnEnabled() => (age, look) = (-Delay, LookRandom.New());

    protected internal override void OnUpdate() => age += Time.Delta;

    protected override void AddTo(SpriteBatch batch)
    {
        radius = Size * Transform.LossyScale.X;
        var random = look; // a copy: each frame draws the same pieces
        var center = Transform.Position + Drift * Slowed(age, 1.5f);
        var fade = Math.Clamp((Duration - age) / (Duration * 0.6f), 0, 1);
        AddFireball(batch, center, fade, ref random);
        if (Vector3.Distance(center, batch.Eye) < radius * FullDetail)
        {
            AddPieces(batch, center, fade, ref random);
            AddSparks(batch, center, ref random);
        }

        batch.Add(center, radius * 3, 0, new SpriteLook(SoftSprites.Glow, flash.WithAlpha(0.6f * MathF.Exp(-2.2f * age)), Light: 1));
        batch.Add(center, radius * 2.6f, 0.1f, new SpriteLook(SoftSprites.Star, whiteFlash.WithAlpha(0.9f * MathF.Exp(-3 * age)), Light: 1));
    }

    /// <summary>Puffs evenly spread over a ball that grows fast at first. Each has its own highest heat, or the young ball would be plain white.</summary>
    void AddFireball(SpriteBatch batch, Vector3 center, float fade, ref LookRandom random)
    {
        var grown = 1 - MathF.Exp(-3.2f * age);
        for (var i = 0; i < Puffs; i++)
        {
            var height = 1 - (i + 0.5f) / (Puffs / 2);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var round = MathF.Sqrt(1 - height * height);
            var way = Vector3.Normalize(new Vector3(round * cos, height, round * sin) + random.Direction * 0.35f);
            var distance = random.Range(0.45f, 1) * (0.25f + grown);
            var place = center + way * (distance * radius) + Vector3.UnitY * (age * radius * 0.10f);
            var heat = MathF.Min(2.1f * MathF.Exp(-age * random.Range(0.8f, 2.1f)) * (1.25f - 0.75f * distance), 0.38f + 0.11f * (i % 5));
            var size = radius * random.Range(0.24f, 0.58f) * (0.45f + 0.75f * grown);
            var soot = Soot(random.Range(0.055f, 0.115f), 0.92f * MathF.Exp(-0.22f * age) * fade);
            batch.Add(Above(place, size), size, random.Range(0, MathF.Tau) + age * 0.15f * (i % 3 - 1), new SpriteLook(SoftSprites.Smoke(i), soot, heat));
        }
    }

    /// <summary>Burning pieces, each with a tail of smoke.</summary>
    void AddPieces(SpriteBatch batch, Vector3 center, float fade, ref LookRandom random)
    {
        var ahead = Drift / (Drift.Length() + 1) * 0.5f + new Vector3(0, 0.25f, 0);
        for (var i = 0; i < Pieces; i++)
        {
            var way = Vector3.Normalize(random.Direction + ahead);
            var speed = radius * random.Range(2.6f, 5.2f);
            var hot = random.Range(0.7f, 1.7f);
            for (var k = 0; k < PuffsOfPiece; k++)
            {
                var left = age * (k + 0.5f) / PuffsOfPiece; // when the piece left this puff behind
                var since = age - left;
                var size = radius * (0.040f + 0.105f * MathF.Sqrt(since)) * random.Range(0.8f, 1.3f);
                var soot = Soot(random.Range(0.10f, 0.18f), 0.75f * MathF.Exp(-0.9f * since) * Math.Min(1, 4f * k / PuffsOfPiece) * fade);
                var look = new SpriteLook(SoftSprites.Smoke(k), soot, 1.5f * hot * MathF.Exp(-4.5f * since));
                batch.Add(Above(PieceAt(left), size), size, random.Range(0, MathF.Tau), look);
            }

            batch.Add(Above(PieceAt(age), 0), radius * 0.11f, 0, new SpriteLook(SoftSprites.Glow, spark.WithAlpha(0.9f * MathF.Exp(-0.9f * age)), Light: 1));

            Vector3 PieceAt(float time) => center + way * (speed * Slowed(time, 1.1f)) - Vector3.UnitY * (4.9f * time * time);
        }
    }

    void AddSparks(SpriteBatch batch, Vector3 center, ref LookRandom random)
    {
        var look = new SpriteLook(SoftSprites.Glow, spark.WithAlpha(MathF.Exp(-0.8f * age) * Math.Clamp(2.5f - age, 0, 1)), Light: 1);
        var width = radius * 0.010f;
        for (var i = 0; i < Sparks; i++)
        {
            var way = random.Direction;
            var head = center + way * (radius * random.Range(3, 7.4f) * Slowed(age, 1.6f)) - Vector3.UnitY * (3 * age * age);
            var tail = head - way * (radius * random.Range(0.26f, 0.52f) * Math.Min(1, age * 6));
            batch.AddRibbon(new RibbonPoint(tail, way, width, Color.White.WithAlpha(0)), new RibbonPoint(head, way, width, Color.White), look);
        }
    }

    Vector3 Above(Vector3 place, float size) => place with { Y = MathF.Max(place.Y, Floor + size * 0.45f) };

    /// <summary>The distance that something covers in a time while air slows it down, for a starting speed of 1.</summary>
    static float Slowed(float seconds, float drag) => (1 - MathF.Exp(-drag * seconds)) / drag;

    static Color Soot(float brightness, float opacity) => new(brightness, brightness * 0.94f, brightness * 0.90f, opacity);
}
