namespace OrrinEngine;

public enum ImageKind
{
    /// <summary>Stretched over the whole rectangle.</summary>
    Simple,

    /// <summary>Borders keep their size, the rest is stretched.</summary>
    Sliced,

    /// <summary>Borders keep their size; the rest is repeated.</summary>
    Tiled,

    /// <summary>Shows only a part of the picture: see <see cref="Image.FillAmount"/>.</summary>
    Filled,
}
