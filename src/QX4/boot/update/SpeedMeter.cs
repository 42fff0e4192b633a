namespace Zarn;

/// <summary>How fast one download goes, in figures that stand still long enough to be read.</summary>
sealed class SpeedMeter
{
    const double Interval = 0.25; // seconds

    long? lastBytes;
    double lastTime;
    double speed; // bytes a second

    public double Measure(long bytes)
    {
        var seconds = Time.RealSinceStartup - lastTime;
        if (lastBytes is { } last)
        {
            if (seconds < Interval) return speed;
            speed = Math.Max(0, (bytes - last) / seconds);
        }

        (lastBytes, lastTime) = (bytes, Time.RealSinceStartup);
        return speed;
    }
}
