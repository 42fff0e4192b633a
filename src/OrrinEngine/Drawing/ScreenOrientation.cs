namespace OrrinEngine;

public enum ScreenOrientation
{
    Portrait,
    PortraitUpsideDown,

    /// <summary>Turned so that the device's top points left.</summary>
    LandscapeLeft,

    LandscapeRight,
}
