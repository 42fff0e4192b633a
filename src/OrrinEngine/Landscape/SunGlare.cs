namespace OrrinEngine;

/// <summary>Draws the glare around the sun, over the clouds in front of it.</summary>
public sealed class SunGlare : SoftRenderer
{
    const float Distance = 9000;
    const float Size = 6200;

    static readonly SpriteLook glare = new(SoftSprites.Glow, new Color(0.30f, 0.155f, 0.085f), Light: 1);

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    protected override void AddTo(SpriteBatch batch) => batch.Add(batch.Eye + Lighting.SunDirection * Distance, Size, 0, glare);
}
