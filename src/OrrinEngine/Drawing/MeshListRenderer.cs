namespace OrrinEngine;

/// <summary>Draws a list of meshes that may change every frame. Their vertices are in world space.</summary>
public sealed class MeshListRenderer : Renderer
{
    readonly List<(Mesh Mesh, Material Material)> shown = [];
    (Mesh Mesh, Material Material)[] all = [];

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    /// <summary>Uploads all meshes and materials that may ever be shown, so that their first use doesn't stall a frame.</summary>
    public void Prepare(IEnumerable<(Mesh Mesh, Material Material)> meshes)
    {
        all = [.. meshes];
        if (all.Length > 0) SharedMaterial = all[0].Material;
    }

    public void Clear() => shown.Clear();

    public void Show(Mesh mesh, Material material) => shown.Add((mesh, material));

    protected internal override void Draw(in DrawContext context, int part)
    {
        foreach (var (mesh, material) in shown)
            if (context.Frustum.MaySee(mesh.Bounds))
                context.Draw(mesh, material, Matrix4x4.Identity);
    }

    internal override void Rehearse(in DrawContext context, int part)
    {
        foreach (var (mesh, material) in all) context.Draw(mesh, material, Rehearsal.Nothing);
    }

    protected internal override float DistanceFrom(Vector3 point)
    {
        var nearest = float.PositiveInfinity;
        foreach (var (mesh, _) in shown) nearest = MathF.Min(nearest, Vector3.DistanceSquared(point, mesh.Bounds.Nearest(point)));
        return MathF.Sqrt(nearest);
    }
}
