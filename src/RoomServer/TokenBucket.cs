namespace RoomServer;

/// <summary>A rate limit that lets short bursts pass.</summary>
sealed class TokenBucket(double perSecond, double burst)
{
    double spent;
    double lastMs;

    /// <summary>Pays a cost if any token is left.</summary>
    public bool TryTake(double cost, double nowMs)
    {
        spent = Math.Max(0, spent - Math.Max(0, nowMs - lastMs) * perSecond / 1000);
        lastMs = nowMs;
        if (burst - spent < 1) return false;
        spent += cost;
        return true;
    }
}
