namespace OrrinEngine;

/// <summary>Draws many meshes whose corners are points of the world, from a list that may change in every frame.</summary>
public sealed class MeshListRenderer : Renderer
{
    readonly List<(Mesh Mesh, Material Material)> shown = [];
    (Mesh Mesh, Material Material)[] all = [];

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    /// <summary>All that may ever be shown, so that it reaches the card before it is needed.</summary>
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
