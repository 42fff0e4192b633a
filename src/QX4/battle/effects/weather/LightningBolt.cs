namespace Zarn;

/// <summary>
/// A forked bolt of lightning from the sky to the sea, centred on its object. Each activation creates another shape, which flickers and then
/// deactivates the object.
/// </summary>
public sealed class LightningBolt : SoftRenderer
{
    const int Pieces = 22;
    const float FlickersPerSecond = 11;

    static readonly SpriteLook look = new(new Rect(0, 0, 1, 1), Color.White);

    [Stored] public float Seconds = 0.45f;

    /// <summary>Width in metres.</summary>
    [Stored] public float Width = 36;

    /// <summary>The probability of a fork at each bend.</summary>
    [Stored] public float Forks = 0.2f;

    [Stored] public Color Color = Color.White;

    float age;
    int shape;

    public LightningBolt() => SharedMaterial = SoftSprites.Plain;

    protected override Bounds LocalBounds => Bounds.Everywhere;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (age, shape) = (0, InstanceId + Time.FrameCount);
    }

    protected override void OnUpdate()
    {
        age += Time.Delta;
        if (age > Seconds) WorldObject.SetActive(false);
    }

    protected override void AddTo(SpriteBatch batch)
    {
        var random = new LookRandom(shape);
        var color = Color.WithAlpha(MathF.Min(1, 2 * (1 - age / Seconds)) * (0.75f + 0.25f * MathF.Cos(age * FlickersPerSecond * MathF.Tau)));
        AddBranch(batch, ref random, Transform.Position with { Y = 2 * Transform.Position.Y }, lean: default, Pieces, Width / 2, color);
    }

    void AddBranch(SpriteBatch batch, ref LookRandom random, Vector3 from, Vector3 lean, int pieces, float halfWidth, Color color)
    {
        var step = 2 * Transform.Position.Y / Pieces;
        for (var i = 0; i < pieces; i++)
        {
            var to = from + (lean + random.Direction with { Y = 0 } * 0.9f - Vector3.UnitY) * step;
            var top = pieces == Pieces && i == 0 ? color.WithAlpha(0) : color; // it comes out of the cloud
            batch.AddRibbon(new RibbonPoint(from, -Vector3.UnitY, halfWidth, top, 0.5f), new RibbonPoint(to, -Vector3.UnitY, halfWidth, color, 0.5f), look);
            from = to;
            if (pieces == Pieces && random.Value < Forks) AddBranch(batch, ref random, from, random.Direction with { Y = 0 }, Pieces / 4, halfWidth / 2, color.WithAlpha(color.A * 0.7f));
        }
    }
}
