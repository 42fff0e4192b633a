namespace Zarn;

/// <summary>How far one sees, and what lies over far things. Gradient and curves run from clear air (0) to where nothing shows (1).</summary>
public class FogParam
{
    /// <summary>Share of the way from start to end at which two thirds of what one sees are haze.</summary>
    const float ThickShare = 0.243f;

    /// <summary>Tints the haze, whose own colour is that of the horizon.</summary>
    [Stored] public Gradient FogColor = new();

    /// <summary>Metres up to which the air is clear.</summary>
    [Stored] public float FogStartDistance = 7000;

    /// <summary>Metres from which on nothing shows.</summary>
    [Stored] public float FogEndDistance = 42000;

    /// <summary>How much of what one sees is haze.</summary>
    [Stored] public AnimationCurve MixCure = AnimationCurve.Linear();

    /// <summary>Tints the sky.</summary>
    [Stored] public Color SkyboxColor = Color.White;

    /// <summary>How much the water hides its ground.</summary>
    [Stored] public AnimationCurve WaterAlphaCure = AnimationCurve.Linear();

    public float HazeDistance => Mathx.Lerp(FogStartDistance, FogEndDistance, ThickShare);
}
