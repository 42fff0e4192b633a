namespace OrrinEngine;

/// <summary>
/// Shows things made of sprites. With the shared pictures of <see cref="SoftSprites"/> they go out together with everybody else's,
/// so that smoke, fire and clouds cover each other rightly; with another material they are drawn on their own.
/// </summary>
public abstract class SoftRenderer : Renderer
{
    /// <summary>For those with a material of their own, one after the other.</summary>
    static readonly SpriteBatch single = new();

    protected SoftRenderer() => SharedMaterial = SoftSprites.Material;

    /// <summary>Adds what a camera shall see; runs once for each camera that sees the renderer's bounds.</summary>
    protected abstract void AddTo(SpriteBatch batch);

    /// <summary>Soft things fade before the eye, so the near plane need not come closer for them.</summary>
    protected internal override float DistanceFrom(Vector3 point) => float.PositiveInfinity;

    protected internal sealed override void Draw(in DrawContext context, int part)
    {
        if (context.Material == SoftSprites.Material)
        {
            AddTo(SoftSprites.Batch);
            return;
        }

        single.Begin(context);
        AddTo(single);
        single.Draw(context, context.Material, OwnValues);
    }

    internal sealed override void Rehearse(in DrawContext context, int part)
    {
        if (context.Material != SoftSprites.Material) single.Rehearse(context, context.Material, OwnValues);
    }
}
