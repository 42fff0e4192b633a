namespace OrrinEngine;

/// <summary>
/// Draws sprites. With the shared texture of <see cref="SoftSprites"/> all of them are sorted and drawn in one batch, so that smoke, fire and clouds
/// overlap correctly. With another material they are drawn separately.
/// </summary>
public abstract class SoftRenderer : Renderer
{
    /// <summary>The batch for renderers with a material of their own. It is filled and drawn for one after the other.</summary>
    static readonly SpriteBatch single = new();

    protected SoftRenderer() => SharedMaterial = SoftSprites.Material;

    /// <summary>Adds the sprites for one camera. It runs once for each camera that sees the renderer's bounds.</summary>
    protected abstract void AddTo(SpriteBatch batch);

    /// <summary>Always infinite: soft sprites fade out near the camera, so the near plane doesn't have to move closer for them.</summary>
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
