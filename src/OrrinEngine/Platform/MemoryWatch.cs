namespace OrrinEngine;

/// <summary>Notices when the machine's memory runs out.</summary>
static class MemoryWatch
{
    const double SecondsBetweenLooks = 5;

    static double nextLook;
    static bool wasLow;

    /// <summary>True once each time it gets low.</summary>
    public static bool HasRunLow()
    {
        if (Time.RealSinceStartup < nextLook) return false;
        nextLook = Time.RealSinceStartup + SecondsBetweenLooks;
        var memory = GC.GetGCMemoryInfo();
        var isLow = memory.HighMemoryLoadThresholdBytes > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        var began = isLow && !wasLow;
        wasLow = isLow;
        return began;
    }

    [ResetState]
    static void Reset() => (nextLook, wasLow) = (0, false);
}
