namespace OrrinEngine;

/// <summary>What a camera clears before it draws.</summary>
public enum ClearMode
{
    /// <summary>Clears colour and depth, and shows the sky of <see cref="Lighting"/>.</summary>
    Sky,

    Color,

    /// <summary>Clears only the depth, so that the camera draws over the existing picture.</summary>
    Depth,

    Nothing,
}
