namespace Zarn;

/// <summary>How far one sees, in metres.</summary>
public class FogParam
{
    /// <summary>Share of the way from start to end at which two thirds of what one sees are haze.</summary>
    const float ThickShare = 0.243f;

    /// <summary>Up to here the air is clear.</summary>
    [Stored] public float FogStartDistance = 7000;

    /// <summary>From here on nothing shows.</summary>
    [Stored] public float FogEndDistance = 42000;

    public float HazeDistance => Mathx.Lerp(FogStartDistance, FogEndDistance, ThickShare);
}
