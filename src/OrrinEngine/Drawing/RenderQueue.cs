namespace OrrinEngine;

/// <summary>Common places in the drawing order; materials take any number in between.</summary>
public static class RenderQueue
{
    public const int Background = 1000;
    public const int Geometry = 2000;
    public const int Cutout = 2450;

    /// <summary>Up to here nearer things may come first; beyond it the farthest do.</summary>
    public const int LastOpaque = 2500;

    public const int Transparent = 3000;

    /// <summary>All soft sprites, which go out together.</summary>
    public const int Sprites = 3100;

    public const int Overlay = 4000;
}
