namespace Nexo;

/// <summary>When a connection is shown as bad. Pings are in milliseconds.</summary>
public static class NetworkDisplayParams
{
    public const int PlayAnimationBasePing = 300;
    public const int PlayAnimationDiffPing = 50;
    public const int MaxShowPing = 600;
    public const int WorsePing = 300;
    public const int WorstPing = 600;

    /// <summary>Seconds for which a lag peak is shown.</summary>
    public const float PeakFlagDuration = 3;

    /// <summary>Guessed positions in a row beyond which a plane lags.</summary>
    public const int ContinuousExtrapolationTimes = 3;
}
