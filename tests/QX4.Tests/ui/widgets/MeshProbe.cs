namespace QX4.Tests.UI;

/// <summary>As a graphic's last effect, keeps the triangles that the canvas gets to draw.</summary>
sealed class MeshProbe : SceneBehaviour, IMeshEffect
{
    public List<UiVertex> Stream { get; } = [];

    public IEnumerable<UiVertex[]> Quads => Stream.Chunk(6);

    public static MeshProbe On(Component graphic) => graphic.WorldObject.AddComponent<MeshProbe>();

    public static Rect BoundsOf(IEnumerable<UiVertex> vertices)
    {
        var points = vertices.Select(vertex => Vector2.Round(vertex.Position.AsVector2() * 100) / 100).ToList();
        var min = points.Aggregate(Vector2.Min);
        return new Rect(min, points.Aggregate(Vector2.Max) - min);
    }

    public void ModifyMesh(MeshBuilder mesh)
    {
        Stream.Clear();
        mesh.GetTriangles(Stream);
    }
}
