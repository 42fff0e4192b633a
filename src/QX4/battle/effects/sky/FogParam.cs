namespace Zarn;

/// <summary>
/// Visibility and the look of distant objects. The gradient and the curves range from clear air (0) to the distance at which nothing is visible (1).
/// </summary>
public class FogParam
{
    /// <summary>Share of the way from start to end at which two thirds of what one sees are haze.</summary>
    const float ThickShare = 0.243f;

    /// <summary>The haze's tint. Its base colour is that of the horizon.</summary>
    [Stored] public Gradient FogColor = new();

    /// <summary>Distance in metres up to which the air is clear.</summary>
    [Stored] public float FogStartDistance = 7000;

    /// <summary>Distance in metres beyond which nothing is visible.</summary>
    [Stored] public float FogEndDistance = 42000;

    /// <summary>The haze's density over the distance.</summary>
    [Stored] public AnimationCurve MixCure = AnimationCurve.Linear();

    /// <summary>The sky's tint.</summary>
    [Stored] public Color SkyboxColor = Color.White;

    /// <summary>The water's opacity over the distance.</summary>
    [Stored] public AnimationCurve WaterAlphaCure = AnimationCurve.Linear();

    public float HazeDistance => Mathx.Lerp(FogStartDistance, FogEndDistance, ThickShare);
}
