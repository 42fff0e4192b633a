namespace OrrinEngine;

/// <summary>The shape in which a filled image grows.</summary>
public enum FillMethod
{
    Horizontal,
    Vertical,

    /// <summary>A quarter circle about a corner.</summary>
    Radial90,

    /// <summary>A half circle about the middle of an edge.</summary>
    Radial180,

    /// <summary>A whole circle about the centre.</summary>
    Radial360,
}
