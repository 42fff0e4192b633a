namespace OrrinEngine;

/// <summary>Which side of triangles is not drawn. The front is the side on which the corners run clockwise.</summary>
public enum CullMode
{
    Back,
    Front,
    None,
}
