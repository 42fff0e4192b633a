namespace OrrinEngine;

/// <summary>How a canvas gets into the picture.</summary>
public enum CanvasMode
{
    /// <summary>Fills the view of its camera, at a fixed distance ahead of it.</summary>
    Camera,

    /// <summary>Lies over the finished picture; world units are pixels.</summary>
    Overlay,

    /// <summary>Stands in the world where its object stands; all cameras may see it.</summary>
    World,
}
