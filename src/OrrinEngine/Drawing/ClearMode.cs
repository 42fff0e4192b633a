namespace OrrinEngine;

/// <summary>What a camera does with the picture before it draws.</summary>
public enum ClearMode
{
    /// <summary>Shows the sky of <see cref="Lighting"/> behind everything.</summary>
    Sky,

    Color,

    /// <summary>Draws over the picture, but in front of everything in it.</summary>
    Depth,

    Nothing,
}
