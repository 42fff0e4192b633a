namespace Nexo;

/// <summary>Thresholds for the HUD's connection warnings. Pings are in milliseconds.</summary>
public static class NetworkDisplayParams
{
    public const float PlayAnimationBasePing = 300;
    public const float PlayAnimationDiffPing = 50;
    public const float MaxShowPing = 600;

    /// <summary>The ping above which a player's marker shows the network icon.</summary>
    public const float WorsePing = 300;

    public const float WorstPing = 600;

    /// <summary>Duration of a warning in seconds.</summary>
    public const float PeakFlagDuration = 3;

    /// <summary>A mirror counts as lagging after more successive extrapolations than this.</summary>
    public const int ContinuousExtrapolationTimes = 3;
}
