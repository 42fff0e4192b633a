namespace OrrinEngine;

public enum ScreenOrientation
{
    Portrait,
    PortraitUpsideDown,

    /// <summary>The device's top points left.</summary>
    LandscapeLeft,

    LandscapeRight,
}
