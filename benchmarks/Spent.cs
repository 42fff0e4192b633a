using System.Diagnostics;
using System.Runtime;

namespace Benchmarks;

/// <summary>What the main thread has spent so far, or between two looks.</summary>
/// <param name="Milliseconds">Without the time in which other programs had its core, where the system tells it.</param>
readonly record struct Spent(double Milliseconds, double Compiling, long Bytes)
{
    const string Schedule = "/proc/thread-self/schedstat";

    static readonly Microsoft.Win32.SafeHandles.SafeFileHandle? schedule = File.Exists(Schedule) ? File.OpenHandle(Schedule) : null;

    public static Spent Now => new(
        Stopwatch.GetElapsedTime(0).TotalMilliseconds - Queued, JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread());

    /// <summary>Milliseconds that it has waited for a core.</summary>
    public static double Queued
    {
        get
        {
            if (schedule == null) return 0;
            Span<byte> line = stackalloc byte[64];
            line = line[..RandomAccess.Read(schedule, line, 0)];
            return long.Parse(line[(line.IndexOf((byte)' ') + 1)..line.LastIndexOf((byte)' ')]) / 1e6;
        }
    }

    public static Spent operator -(Spent a, Spent b) => new(a.Milliseconds - b.Milliseconds, a.Compiling - b.Compiling, a.Bytes - b.Bytes);
}
