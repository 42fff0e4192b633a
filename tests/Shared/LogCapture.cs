namespace QX4.Tests;

/// <summary>Collects the log's lines while a test runs.</summary>
sealed class LogCapture : IDisposable
{
    public LogCapture() => Log.Written += Add;

    public List<string> Lines { get; } = [];

    public void Dispose() => Log.Written -= Add;

    /// <param name="skipped">So many of the first lines may hold errors.</param>
    public void AssertNoErrors(int skipped = 0)
    {
        lock (Lines) Assert.DoesNotContain(Lines.Skip(skipped), line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    void Add(LogLevel level, string line)
    {
        lock (Lines) Lines.Add($"{level}: {line}"); // the local room server logs from its own thread
    }
}
