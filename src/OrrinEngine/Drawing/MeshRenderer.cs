namespace OrrinEngine;

/// <summary>Draws a mesh at its object's pose, with one material for each part. The last material also serves the parts left over.</summary>
public sealed class MeshRenderer : Renderer
{
    [Stored]
    public Mesh? Mesh { get; set; }

    protected internal override Bounds LocalBounds => Mesh.Exists() ? Mesh.Bounds : Bounds.Empty;

    protected internal override int PartCount => Mesh.Exists() ? Mesh.PartCount : 0;

    protected internal override void Draw(in DrawContext context, int part) =>
        context.Draw(Mesh!, context.Material, Transform.LocalToWorld, part, OwnValues);

    internal override void Rehearse(in DrawContext context, int part)
    {
        if (!Mesh.Exists()) return;
        context.Draw(Mesh, context.Material, Rehearsal.Nothing, part, OwnValues);
        if (OwnValues == null && !context.Material.HasProgram(instanced: true)) context.DrawInstanced(Mesh, context.Material, Rehearsal.OneOfNothing, part);
    }
}
