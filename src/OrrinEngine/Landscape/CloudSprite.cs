namespace OrrinEngine;

/// <summary>A single cloud at its object's position. It always faces the camera, and is drawn in one batch with all other soft sprites.</summary>
public sealed class CloudSprite : SoftRenderer
{
    static readonly Color white = new(0.86f, 0.87f, 0.89f);

    /// <summary>Half its width in metres.</summary>
    [Stored] public float Size { get; set; } = 1000;

    /// <summary>Which of the cloud pictures to use.</summary>
    [Stored] public int Kind { get; set; }

    [Stored] public Color Color { get; set; } = Color.White;

    protected internal override Bounds LocalBounds => Bounds.At(Vector3.Zero, new Vector3(2 * Size));

    public void Show(in Cloud cloud)
    {
        Transform.Position = cloud.Position;
        Size = cloud.Size;
        Kind = cloud.Kind;
    }

    /// <summary>Adds the cloud upright, tilted a little towards a camera above or below it.</summary>
    protected override void AddTo(SpriteBatch batch)
    {
        var place = Transform.Position;
        var way = place - batch.Eye;
        var distance = way.Length();
        var near = Mathx.SmoothStep(0, 1, Mathx.InverseLerp(Size * 0.45f, Size * 1.15f, distance)); // one flies into it, not through its middle
        var aside = Mathx.SmoothStep(0, 1, Mathx.InverseLerp(0.03f, 0.22f, (way with { Y = 0 }).Length() / MathF.Max(distance, 1))); // right above the eye it would spin
        var opacity = Color.A * near * aside * Mathx.SmoothStep(1, 0, Mathx.InverseLerp(17_000, 24_000, distance));
        if (opacity <= 0.01f) return;

        way /= distance;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Normalize(Vector3.Lerp(Vector3.UnitY, Vector3.Cross(way, right), 0.65f));
        batch.Add(place, right * Size, up * (Size * 0.5f), new SpriteLook(SoftSprites.Cloud(Kind), (white * Color).WithAlpha(opacity)));
    }
}
