/// <summary>Draws a sector of a texture around the pivot. Its radius is half the rectangle's height.</summary>
public class RingImageMask : Graphic
{
    const float Step = 0.01f; // radians

    Texture? picture;

    [Stored]
    public Texture? texture
    {
        get => picture.OrNull();
        set
        {
            picture = value;
            MarkVerticesDirty();
            MarkMaterialDirty();
        }
    }

    /// <summary>Start of the sector in degrees, counter-clockwise from the right.</summary>
    [Stored]
    public float minAngle { get; set => Set(ref field, value); }

    [Stored]
    public float maxAngle { get; set => Set(ref field, value); }

    /// <summary>Closes the gap between the last and the first point of the rim.</summary>
    [Stored]
    public bool needTriangleStartAndEnd { get; set => Set(ref field, value); }

    public override Texture? MainTexture => texture;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (!texture.Exists())
        {
            base.BuildMesh(mesh);
            return;
        }

        var radius = RectTransform.Rect.Height / 2;
        mesh.AddVertex(Vector3.Zero, Color, new Vector2(0.5f));
        var count = Math.Max(0, (int)((maxAngle - minAngle) * Mathx.DegToRad / Step) + 1);
        for (var i = 1; i <= count; i++)
        {
            var (sin, cos) = MathF.SinCos(minAngle * Mathx.DegToRad + (i - 1) * Step);
            var way = new Vector2(cos, sin);
            mesh.AddVertex(new Vector3(way * radius, 0), Color, way / 2 + new Vector2(0.5f));
            if (i > 1) mesh.AddTriangle(0, i - 1, i);
        }

        if (needTriangleStartAndEnd && count > 1) mesh.AddTriangle(0, count, 1);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkVerticesDirty();
    }
}
