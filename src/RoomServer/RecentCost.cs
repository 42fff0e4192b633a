namespace RoomServer;

/// <summary>What somebody has cost the server lately, in milliseconds of its thread.</summary>
sealed class RecentCost
{
    const double HalfLifeMs = 250; // long enough to compare clients, and short enough that a newcomer need not wait for a crowd that came before

    double ms;
    double lastMs;

    public double At(double nowMs) => ms * Math.Pow(2, (lastMs - nowMs) / HalfLifeMs);

    public void Add(double cost, double nowMs) => (ms, lastMs) = (At(nowMs) + cost, nowMs);
}
