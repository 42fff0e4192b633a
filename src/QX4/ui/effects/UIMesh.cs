/// <summary>Draws any mesh as a graphic, in the graphic's colour. Without a mesh it is a plain rectangle.</summary>
public class UIMesh : Graphic
{
    [Stored]
    public Mesh? ExternalMesh
    {
        get;
        set
        {
            field = value;
            MarkVerticesDirty();
        }
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (ExternalMesh.OrNull() is not { } source)
        {
            base.BuildMesh(mesh);
            return;
        }

        for (var i = 0; i < source.VertexCount; i++) mesh.AddVertex(source.Positions[i], Color, source.Uvs.ElementAtOrDefault(i));
        for (var rest = source.Triangles.AsSpan(); rest.Length >= 3; rest = rest[3..]) mesh.AddTriangle(rest[0], rest[1], rest[2]);
    }
}
