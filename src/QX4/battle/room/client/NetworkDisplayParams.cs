namespace Nexo;

/// <summary>When the HUD shows that a line is bad. Pings are milliseconds.</summary>
public static class NetworkDisplayParams
{
    public const float PlayAnimationBasePing = 300;
    public const float PlayAnimationDiffPing = 50;
    public const float MaxShowPing = 600;

    /// <summary>Above it a player's marker shows the network icon.</summary>
    public const float WorsePing = 300;

    public const float WorstPing = 600;

    /// <summary>Seconds for which a warning stays.</summary>
    public const float PeakFlagDuration = 3;

    /// <summary>A mirror counts as lagging after more extrapolations in a row than this.</summary>
    public const int ContinuousExtrapolationTimes = 3;
}
