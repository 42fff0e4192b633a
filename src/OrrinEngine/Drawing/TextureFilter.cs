namespace OrrinEngine;

public enum TextureFilter
{
    /// <summary>Point sampling, without interpolation.</summary>
    Nearest,

    /// <summary>Bilinear filtering.</summary>
    Linear,

    /// <summary>Filtering with mipmaps, for surfaces that reach into the distance.</summary>
    Mipmaps,
}
