namespace OrrinEngine;

/// <summary>The renderers that are shown while the object fills at least a given share of the picture's height.</summary>
public sealed class LodLevel
{
    [Stored] public float Height { get; set; }

    [Stored] public List<Renderer> Renderers { get; set; } = [];
}
