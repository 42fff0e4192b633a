namespace OrrinEngine;

/// <summary>How a drawn colour is blended with the picture.</summary>
public enum BlendMode
{
    Opaque,

    /// <summary>Alpha blending.</summary>
    Alpha,

    /// <summary>Alpha blending for colours that are already multiplied by their alpha.</summary>
    Premultiplied,

    Additive,

    Multiply,

    /// <summary>Keeps the darker of both colours, so that overlapping shadows don't add up.</summary>
    Darker,
}
