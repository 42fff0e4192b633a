/// <summary>Limits how often a leaderboard is requested.</summary>
public static class LeaderboardFetchMgr
{
    /// <summary>Minimum seconds between two requests.</summary>
    public const float LeaderboardFetchInterval = 20;

    /// <summary>Minimum seconds between two requests of the hall of fame.</summary>
    public const float LeaderboardHOFFetchInterval = 300;

    /// <param name="lastFetch">The real time of the caller's last request; set to now when the answer is true.</param>
    public static bool CanFetch(ref float lastFetch, bool isHOF)
    {
        var now = (float)Time.RealSinceStartup;
        if (now - lastFetch < (isHOF ? LeaderboardHOFFetchInterval : LeaderboardFetchInterval)) return false;
        lastFetch = now;
        return true;
    }
}
