namespace OrrinEngine;

public enum TextureFilter
{
    /// <summary>Whole texels.</summary>
    Nearest,

    /// <summary>Blends texels.</summary>
    Linear,

    /// <summary>Blends texels of the fitting smaller copy: for surfaces that go far away.</summary>
    Mipmaps,
}
