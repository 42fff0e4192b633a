namespace OrrinEngine;

/// <summary>Outlines a graphic, so that it stays readable on any background. Text gets a dilated copy behind each glyph, images four moved copies.</summary>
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
