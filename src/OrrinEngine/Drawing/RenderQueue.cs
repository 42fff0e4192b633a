namespace OrrinEngine;

/// <summary>Common values for the drawing order. Materials may use any number in between.</summary>
public static class RenderQueue
{
    public const int Background = 1000;
    public const int Geometry = 2000;
    public const int Cutout = 2450;

    /// <summary>The last opaque queue. Up to here drawing goes front to back, and beyond it back to front.</summary>
    public const int LastOpaque = 2500;

    public const int Transparent = 3000;

    /// <summary>The queue of all soft sprites, which are drawn in one batch.</summary>
    public const int Sprites = 3100;

    public const int Overlay = 4000;
}
