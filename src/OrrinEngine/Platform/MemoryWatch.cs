using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>Notices when the machine's memory runs out, and keeps the program from holding more than it uses.</summary>
static class MemoryWatch
{
    const int TrimThreshold = -1;
    const int MmapThreshold = -3;
    const int LargeBlock = 1 << 20;
    const int KeptForNextFrame = 32 << 20;

    static int collectionsSeen;
    static bool wasLow;

    /// <summary>
    /// Makes the C library return large freed blocks to the system. Linux otherwise keeps the largest one of each thread, which is more than 100 MB after
    /// decoding images on all cores. Small blocks stay: a software renderer frees megabytes of them after each frame and needs them in the next.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(MmapThreshold, LargeBlock);
            mallopt(TrimThreshold, KeptForNextFrame);
        }
        catch (EntryPointNotFoundException)
        {
            // other C libraries return them anyway
        }
    }

    /// <summary>True once each time the memory gets low.</summary>
    public static bool HasRunLow()
    {
        if (GC.CollectionCount(0) == collectionsSeen) return false; // only a collection measures it anew, and asking makes garbage
        collectionsSeen = GC.CollectionCount(0);
        var memory = GC.GetGCMemoryInfo();
        var isLow = memory.HighMemoryLoadThresholdBytes > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        var began = isLow && !wasLow;
        wasLow = isLow;
        return began;
    }

    [ResetState]
    static void Reset() => (collectionsSeen, wasLow) = (0, false);

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);
}
