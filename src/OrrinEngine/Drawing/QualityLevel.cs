namespace OrrinEngine;

/// <summary>What a picture may cost.</summary>
public sealed record QualityLevel(string Name)
{
    /// <summary>Pixels drawn along each side, as a share of the window's.</summary>
    public float RenderScale { get; init; } = 1;

    /// <summary>Samples a pixel; 1 leaves smooth edges to <see cref="HasEdgeFilter"/>.</summary>
    public int Samples { get; init; } = 1;

    /// <summary>Smooths edges in the last pass.</summary>
    public bool HasEdgeFilter { get; init; } = true;

    /// <summary>Hides the steps between a texture's smaller copies.</summary>
    public bool BlendsMipmaps { get; init; }

    public int Anisotropy { get; init; } = 1;

    /// <summary>The largest error of the terrain's shape on the screen, in pixels.</summary>
    public float TerrainErrorPixels { get; init; } = 3;

    /// <summary>The density of trees, sprites and other things whose number can vary.</summary>
    public float Density { get; init; } = 1;

    /// <summary>Allows effects that draw or copy the whole picture a second time, such as mirrors and heat shimmer.</summary>
    public bool HasExtraPasses { get; init; }

    /// <summary>Stretches the distances at which simpler models take over.</summary>
    public float DetailBias { get; init; } = 1;
}
