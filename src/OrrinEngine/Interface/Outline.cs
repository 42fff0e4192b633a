namespace OrrinEngine;

/// <summary>
/// A dark rim that keeps a graphic readable over anything. Letters get a widened copy behind each, pictures four moved ones.
/// </summary>
public class Outline : Shadow
{
    public override void ModifyMesh(MeshBuilder mesh)
    {
        if (Graphic is Text { IsGone: false } text)
        {
            mesh.AddWidenedGlyphs(MathF.Max(MathF.Abs(EffectDistance.X), MathF.Abs(EffectDistance.Y)) * text.PixelsPerUnit, EffectColor, UseGraphicAlpha);
            return;
        }

        var (x, y) = (EffectDistance.X, EffectDistance.Y);
        mesh.AddBehind([new(x, y), new(x, -y), new(-x, y), new(-x, -y)], EffectColor, UseGraphicAlpha);
    }
}
