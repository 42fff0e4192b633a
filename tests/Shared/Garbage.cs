/// <summary>How much memory a stretch of steady frames takes from the garbage collector.</summary>
static class Garbage
{
    const int MostRuns = 20;

    /// <summary>
    /// The least of several runs, because a steady cost is in each of them. A list that grows once is not, nor is a queue to another thread, which grows
    /// whenever a busy machine lets that thread wait longer than before.
    /// </summary>
    public static long Of(Action frames)
    {
        var least = long.MaxValue;
        for (var run = 0; run < MostRuns && least > 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frames();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
