namespace Zarn;

/// <summary>
/// Creates the shield's sphere for the renderer and the collider on the same object. Its vertices are the centres of the cells that its shader draws.
/// </summary>
[ExecutionOrder(StepOrder.Unit)] // before the shield looks for it
public class ShieldDome : SceneBehaviour
{
    const float Radius = 2;

    /// <summary>Parts of each edge of the icosahedron that the sphere is made from.</summary>
    const int Parts = 24;

    static readonly Mesh dome = Make();

    protected override void OnCreated()
    {
        if (GetComponent<MeshRenderer>().OrNull() is { } renderer) renderer.Mesh = dome;
        if (GetComponent<MeshCollider>().OrNull() is { } collider) collider.Mesh = dome;
    }

    static Mesh Make()
    {
        List<Vector3> positions = [];
        List<Color32> colors = [];
        foreach (var (a, b, c) in Icosahedron())
        {
            Vector3 At(int i, int k) => Radius * Vector3.Normalize(a + (b - a) * i / Parts + (c - a) * k / Parts);
            for (var i = 0; i < Parts; i++)
                for (var k = 0; i + k < Parts; k++)
                {
                    Add(At(i, k), At(i + 1, k), At(i, k + 1));
                    if (i + k < Parts - 1) Add(At(i + 1, k + 1), At(i, k + 1), At(i + 1, k));
                }
        }

        return new Mesh { Name = "Shield", Positions = [.. positions], Colors = [.. colors], Triangles = [.. Enumerable.Range(0, positions.Count)] };

        void Add(Vector3 a, Vector3 b, Vector3 c)
        {
            positions.AddRange([a, b, c]);
            colors.AddRange([new Color32(255, 0, 0, 255), new Color32(0, 255, 0, 255), new Color32(0, 0, 255, 255)]);
        }
    }

    /// <summary>Its corners are those of three golden rectangles.</summary>
    static IEnumerable<(Vector3, Vector3, Vector3)> Icosahedron()
    {
        const float golden = 1.618034f;
        Vector3[] corners = [.. from a in new[] { -1, 1 } from b in new[] { -golden, golden } from corner in new Vector3[] { new(0, a, b), new(a, b, 0), new(b, 0, a) } select corner];
        for (var i = 0; i < corners.Length; i++)
            for (var k = i + 1; k < corners.Length; k++)
                for (var l = k + 1; l < corners.Length; l++)
                    if (AreNeighbours(i, k) && AreNeighbours(k, l) && AreNeighbours(l, i))
                        yield return (corners[i], corners[k], corners[l]);

        bool AreNeighbours(int i, int k) => Vector3.Distance(corners[i], corners[k]) < 2.1f;
    }
}
