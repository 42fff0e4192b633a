namespace OrrinEngine;

/// <summary>A point of light: a flare, tracer, rocket motor, muzzle flash or lamp.</summary>
public sealed class Glow : SoftRenderer
{
    float strength = 1;
    LookRandom random;

    [Stored] public Color Color { get; set; } = new(1, 0.62f, 0.28f);

    /// <summary>Radius of the glow in metres.</summary>
    [Stored] public float Size { get; set; } = 1;

    /// <summary>Smallest radius as a share of the distance from the camera, so that bright lights stay visible far away.</summary>
    [Stored] public float LeastSize { get; set; }

    /// <summary>Share that covers the background, as fire does, instead of adding to it. With 0, the glow turns white against a bright sky.</summary>
    [Stored] public float Cover { get; set; }

    /// <summary>Length of the four thin rays, as a factor of <see cref="Size"/>.</summary>
    [Stored] public float Rays { get; set; }

    /// <summary>Size of the white core, as a factor of <see cref="Size"/>.</summary>
    [Stored] public float Core { get; set; } = 0.25f;

    /// <summary>Length of the streak behind it, in metres.</summary>
    [Stored] public float Length { get; set; }

    /// <summary>Amount of flickering: 0 for a lamp, 1 for a muzzle flash.</summary>
    [Stored] public float Flicker { get; set; }

    protected internal override Bounds LocalBounds => Bounds.At(new Vector3(0, 0, -Length / 2), new Vector3(0, 0, Length)).Grown(Size * MathF.Max(1, Rays));

    protected internal override void OnEnabled() => random = LookRandom.New();

    protected internal override void OnUpdate() => strength = 1 - Flicker * random.Value;

    protected override void AddTo(SpriteBatch batch)
    {
        var place = Transform.Position;
        var fullSize = MathF.Max(Size, LeastSize * Vector3.Distance(place, batch.Eye));
        var size = fullSize * (0.5f + 0.5f * strength);
        var color = Color * new Color(1, 1, 1, strength);
        if (Length > 0) AddStreak(batch, place, fullSize, color);
        batch.Add(place, size, 0, Halo(color));
        if (Rays > 0) batch.Add(place, size * Rays, strength * 0.6f, new SpriteLook(SoftSprites.Star, color, Light: 1));
        if (Core > 0) batch.Add(place, size * Core, 0, new SpriteLook(SoftSprites.Glow, new Color(1, 1, 0.95f, color.A), Light: 1));
    }

    void AddStreak(SpriteBatch batch, Vector3 head, float size, Color color)
    {
        var forward = Transform.Forward;
        var width = size * MathF.Max(Core, 0.2f);
        var tail = new RibbonPoint(head - forward * Length, forward, width * 0.5f, Color.White.WithAlpha(0));
        batch.AddRibbon(tail, new RibbonPoint(head, forward, width, Color.White), Halo(color));
    }

    SpriteLook Halo(Color color) => new(SoftSprites.Glow, color, Heat: 0.25f, Light: 1 - Cover);
}
