/// <summary>How much memory a stretch of steady frames takes from the garbage collector.</summary>
static class Garbage
{
    /// <summary>The least of several runs: a list that grows once or a first log line is no steady cost.</summary>
    public static long Of(Action frames)
    {
        var least = long.MaxValue;
        for (var run = 0; run < 4 && least > 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frames();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
