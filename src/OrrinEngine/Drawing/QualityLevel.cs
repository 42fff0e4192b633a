namespace OrrinEngine;

/// <summary>The settings of one quality level.</summary>
public sealed record QualityLevel(string Name)
{
    /// <summary>Render resolution along each side, as a share of the window's.</summary>
    public float RenderScale { get; init; } = 1;

    /// <summary>Samples per pixel (MSAA). With 1, only <see cref="HasEdgeFilter"/> smooths edges.</summary>
    public int Samples { get; init; } = 1;

    /// <summary>Post-process anti-aliasing.</summary>
    public bool HasEdgeFilter { get; init; } = true;

    /// <summary>Trilinear filtering.</summary>
    public bool BlendsMipmaps { get; init; }

    public int Anisotropy { get; init; } = 1;

    /// <summary>The largest allowed error of the terrain's shape on the screen, in pixels.</summary>
    public float TerrainErrorPixels { get; init; } = 3;

    /// <summary>The density of trees, sprites and other things whose number can vary.</summary>
    public float Density { get; init; } = 1;

    /// <summary>Allows effects that draw or copy the whole picture a second time, such as mirrors and heat shimmer.</summary>
    public bool HasExtraPasses { get; init; }

    /// <summary>Factor on the distances at which simpler models take over.</summary>
    public float DetailBias { get; init; } = 1;
}
