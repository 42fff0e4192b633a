namespace OrrinEngine;

/// <summary>Which side of a triangle is left out. Its front shows its corners clockwise.</summary>
public enum CullMode
{
    Back,
    Front,
    None,
}
