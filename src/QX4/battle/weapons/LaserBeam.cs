namespace Zarn;

/// <summary>Draws the light of a <see cref="Laser"/> along its forward axis. The laser's scale sets its length and width.</summary>
public sealed class LaserBeam : SoftRenderer
{
    /// <summary>The number of pieces in which the beam is drawn, so that smoke and clouds between them cover only what is behind.</summary>
    const int Pieces = 12;

    static readonly Color core = new(1, 0.93f, 0.85f);

    LookRandom random;
    float strength = 1;

    [Stored] public Color Color = new(1, 0.25f, 0.12f);

    // Metres at scale 1.
    [Stored] public float Length = 5.4f;
    [Stored] public float Width = 0.5f;

    /// <summary>Smallest width as a share of the distance from the camera, so that the beam stays visible far away.</summary>
    [Stored] public float LeastWidth = 0.003f;

    protected override Bounds LocalBounds => Bounds.At(new Vector3(0, 0, Length / 2), new Vector3(Width, Width, Length)); // both as seen from the laser

    protected override void OnEnabled() => random = LookRandom.New();

    protected override void OnUpdate() => strength = 0.75f + 0.25f * random.Value;

    protected override void AddTo(SpriteBatch batch)
    {
        var start = Transform.Position;
        var forward = Transform.Forward;
        var scale = Transform.LossyScale;
        if (scale.X <= 0.01f) return;
        var halo = new SpriteLook(SoftSprites.Glow, Color.WithAlpha(0.75f * strength), Light: 0.85f);
        var heart = new SpriteLook(SoftSprites.Glow, core, Light: 0.7f);
        for (var i = 0; i < Pieces; i++)
        {
            var (near, far) = (PointAt(i), PointAt(i + 1));
            batch.AddRibbon(near with { Width = near.Width * 3.2f }, far with { Width = far.Width * 3.2f }, halo);
            batch.AddRibbon(near, far, heart);
        }

        var muzzle = Width * scale.X;
        batch.Add(start, muzzle * 4, 0, halo);
        batch.Add(start, muzzle * 6 * strength, strength, new SpriteLook(SoftSprites.Star, Color, Light: 1));

        RibbonPoint PointAt(int piece)
        {
            var place = start + forward * (Length * scale.Z * piece / Pieces);
            return new RibbonPoint(place, forward, MathF.Max(Width * scale.X / 2, LeastWidth / 3 * Vector3.Distance(place, batch.Eye)), Color.White);
        }
    }
}
