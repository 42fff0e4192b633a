namespace OrrinEngine;

/// <summary>How a drawn colour goes over what is there.</summary>
public enum BlendMode
{
    Opaque,

    /// <summary>By the colour's alpha.</summary>
    Alpha,

    /// <summary>By alpha, with colours that were multiplied by it already.</summary>
    Premultiplied,

    Additive,

    Multiply,

    /// <summary>The darker of both, so that overlapping shadows do not add up.</summary>
    Darker,
}
