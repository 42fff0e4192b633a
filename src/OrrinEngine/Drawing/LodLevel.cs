namespace OrrinEngine;

/// <summary>Renderers that show an object while it fills at least a share of the picture's height.</summary>
public sealed class LodLevel
{
    [Stored] public float Height { get; set; }

    [Stored] public List<Renderer> Renderers { get; set; } = [];
}
