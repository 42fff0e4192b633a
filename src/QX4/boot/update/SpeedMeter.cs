namespace Zarn;

/// <summary>How fast one download goes, in figures that stand still long enough to be read.</summary>
sealed class SpeedMeter
{
    const double Interval = 0.25; // seconds

    long? lastDownloadBytes;
    double lastTime;
    double speed; // bytes a second

    public double Measure(long bytes)
    {
        var seconds = Time.RealSinceStartup - lastTime;
        if (lastDownloadBytes is { } last)
        {
            if (seconds < Interval) return speed;
            speed = Math.Max(0, (bytes - last) / seconds);
        }

        (lastDownloadBytes, lastTime) = (bytes, Time.RealSinceStartup);
        return speed;
    }
}
