namespace Zarn;

/// <summary>How fast one download goes, in figures that stand still long enough to be read.</summary>
sealed class SpeedMeter
{
    const double Interval = 0.25; // seconds

    long? _lastDownloadBytes;
    double _lastTime;
    double speed; // bytes a second

    public double Measure(long bytes)
    {
        var seconds = Time.RealSinceStartup - _lastTime;
        if (_lastDownloadBytes is { } last)
        {
            if (seconds < Interval) return speed;
            speed = Math.Max(0, (bytes - last) / seconds);
        }

        (_lastDownloadBytes, _lastTime) = (bytes, Time.RealSinceStartup);
        return speed;
    }
}
