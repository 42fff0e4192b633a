namespace OrrinEngine;

/// <summary>The space in which a canvas is drawn.</summary>
public enum CanvasMode
{
    /// <summary>Fills the view of its camera, at a fixed distance ahead of it.</summary>
    Camera,

    /// <summary>Drawn over the finished frame; world units are pixels.</summary>
    Overlay,

    /// <summary>Placed in the world like any object, and visible to all cameras.</summary>
    World,
}
