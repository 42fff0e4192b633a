namespace OrrinEngine;

/// <summary>The triangles of a mesh, sorted into nested boxes so that a ray meets few of them.</summary>
sealed class TriangleTree
{
    const int LeafSize = 4;

    readonly Triangle[] triangles;
    readonly List<Node> nodes = [];

    public TriangleTree(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices)
    {
        triangles = new Triangle[indices.Length / 3];
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = new Triangle(vertices[indices[i * 3]], vertices[indices[i * 3 + 1]], vertices[indices[i * 3 + 2]]);

        if (triangles.Length > 0) Build(0, triangles.Length);
    }

    public Bounds Bounds => nodes.Count == 0 ? new Bounds() : nodes[0].Box;

    public bool Raycast(Vector3 origin, Vector3 direction, float maxDistance, out float distance, out Triangle face)
    {
        distance = maxDistance;
        face = default;
        var found = false;
        for (var i = 0; i < nodes.Count;)
        {
            var node = nodes[i];
            if (!node.Box.Meets(origin, direction, distance))
            {
                i = node.Next;
                continue;
            }

            for (var t = node.Start; t < node.Start + node.Count; t++)
            {
                if (!triangles[t].Raycast(origin, direction, out var at) || at > distance) continue;
                distance = at;
                face = triangles[t];
                found = true;
            }

            i++;
        }

        return found;
    }

    public void FindNear(in Bounds box, List<Triangle> found)
    {
        for (var i = 0; i < nodes.Count;)
        {
            var node = nodes[i];
            if (!node.Box.Overlaps(box))
            {
                i = node.Next;
                continue;
            }

            for (var t = node.Start; t < node.Start + node.Count; t++)
                if (triangles[t].Bounds.Overlaps(box))
                    found.Add(triangles[t]);

            i++;
        }
    }

    /// <summary>Parents stand before their children, so a walk needs no stack: it goes on, or jumps behind what it skips.</summary>
    void Build(int start, int count)
    {
        var box = Bounds.Empty;
        for (var i = start; i < start + count; i++) box.Add(triangles[i].Bounds);

        var index = nodes.Count;
        nodes.Add(default);
        if (count > LeafSize)
        {
            var size = box.Size;
            var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
            triangles.AsSpan(start, count).Sort((a, b) => (a.A[axis] + a.B[axis] + a.C[axis]).CompareTo(b.A[axis] + b.B[axis] + b.C[axis]));
            Build(start, count / 2);
            Build(start + count / 2, count - count / 2);
            count = 0;
        }

        nodes[index] = new Node(box, start, count, nodes.Count);
    }

    /// <param name="Count">The number of triangles in this node itself. Only leaves have any.</param>
    /// <param name="Next">The index of the first node after all those inside this one.</param>
    readonly record struct Node(Bounds Box, int Start, int Count, int Next);
}
