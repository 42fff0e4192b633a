namespace OrrinEngine;

/// <summary>A vertex of an interface mesh, in the graphic's local space.</summary>
public record struct UiVertex(Vector3 Position, Color32 Color, Vector2 Uv0)
{
    public Vector3 Normal { get; set; } = -Vector3.UnitZ;

    public Vector4 Tangent { get; set; } = new(1, 0, 0, -1);

    /// <summary>A second pair of texture coordinates. Only custom materials receive it.</summary>
    public Vector2 Uv1 { get; set; }

    public Vector2 Uv2 { get; set; }

    public Vector2 Uv3 { get; set; }
}
