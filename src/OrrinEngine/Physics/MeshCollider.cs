namespace OrrinEngine;

/// <summary>The surface of a mesh, for objects that don't move.</summary>
public sealed class MeshCollider : SurfaceCollider
{
    static readonly TriangleTree nothing = new([], []);

    TriangleTree tree = nothing;
    Mesh? mesh;

    /// <summary>The mesh. Set it again after changing its triangles.</summary>
    [Stored]
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            tree = value.Exists() ? value.Surface : nothing;
            MarkChanged();
        }
    }

    private protected override Bounds LocalBounds => tree.Bounds;

    private protected override bool CastLocal(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Triangle face) =>
        tree.Raycast(origin, direction, maxDistance, out distance, out face);

    private protected override void FindNear(in Bounds box, List<Triangle> found) => tree.FindNear(box, found);
}
