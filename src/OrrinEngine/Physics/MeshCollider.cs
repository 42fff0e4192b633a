namespace OrrinEngine;

/// <summary>A surface of any shape, for things that stand still.</summary>
public sealed class MeshCollider : SurfaceCollider
{
    TriangleTree tree = new([], []);

    private protected override Bounds LocalBounds => tree.Bounds;

    /// <summary>Takes three indices a triangle.</summary>
    public void SetTriangles(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices)
    {
        tree = new TriangleTree(vertices, indices);
        MarkChanged();
    }

    private protected override bool CastLocal(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Triangle face) =>
        tree.Raycast(origin, direction, maxDistance, out distance, out face);

    private protected override void FindNear(in Bounds box, List<Triangle> found) => tree.FindNear(box, found);
}
