namespace OrrinEngine;

/// <summary>Shows the landscape's clouds and the glare around the sun, together with all other soft sprites.</summary>
public sealed class CloudRenderer : SoftRenderer
{
    const float GlareDistance = 9000;
    const float GlareSize = 6200;

    static readonly Color white = new(0.86f, 0.87f, 0.89f);
    static readonly SpriteLook glare = new(SoftSprites.Glow, new Color(0.30f, 0.155f, 0.085f), Light: 1);

    Cloud[] clouds = [];

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    public void Show(Cloud[] shown) => clouds = shown;

    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    protected override void AddTo(SpriteBatch batch)
    {
        foreach (var cloud in clouds) Add(batch, cloud);
        batch.Add(batch.Eye + Lighting.SunDirection * GlareDistance, GlareSize, 0, glare);
    }

    /// <summary>Upright, but leaning a little towards an eye above or below it.</summary>
    static void Add(SpriteBatch batch, in Cloud cloud)
    {
        var way = cloud.Position - batch.Eye;
        var distance = way.Length();
        var near = Mathx.SmoothStep(0, 1, Mathx.InverseLerp(cloud.Size * 0.45f, cloud.Size * 1.15f, distance)); // one flies into it, not through its middle
        var opacity = near * (Mathx.SmoothStep(1, 0, Mathx.InverseLerp(17_000, 24_000, distance)));
        if (opacity <= 0.01f) return;

        way /= distance;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Normalize(Vector3.Lerp(Vector3.UnitY, Vector3.Cross(way, right), 0.65f));
        var look = new SpriteLook(SoftSprites.Cloud(cloud.Kind), white.WithAlpha(opacity));
        batch.Add(cloud.Position, right * cloud.Size, up * (cloud.Size * 0.5f), look);
    }
}
