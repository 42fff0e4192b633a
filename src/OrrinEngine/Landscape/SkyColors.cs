namespace OrrinEngine;

/// <summary>Colours of a landscape's light and air, as linear light. Values above 1 are brighter than a white wall in the shade.</summary>
public sealed class SkyColors
{
    [Stored] public Vector3 Sun = new(3.30f, 2.62f, 1.80f);

    /// <summary>Colour of the glow around the sun.</summary>
    [Stored] public Vector3 Glow = new(1.35f, 0.93f, 0.54f);

    [Stored] public Vector3 Zenith = new(0.040f, 0.145f, 0.420f);

    /// <summary>Colour of the sky halfway up.</summary>
    [Stored] public Vector3 Middle = new(0.17f, 0.38f, 0.74f);

    [Stored] public Vector3 HorizonAwayFromSun = new(0.37f, 0.54f, 0.78f);
    [Stored] public Vector3 HorizonBelowSun = new(1.12f, 0.77f, 0.46f);
}
