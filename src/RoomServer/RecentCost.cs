namespace RoomServer;

/// <summary>What somebody has cost the server lately, in milliseconds of its thread. It fades with a half-life of a second.</summary>
sealed class RecentCost
{
    double ms;
    double lastMs;

    public double At(double nowMs) => ms * Math.Pow(2, (lastMs - nowMs) / 1000);

    public void Add(double cost, double nowMs) => (ms, lastMs) = (At(nowMs) + cost, nowMs);
}
