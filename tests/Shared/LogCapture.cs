namespace QX4.Tests;

/// <summary>Collects the log's lines while a test runs.</summary>
sealed class LogCapture : IDisposable
{
    public LogCapture() => Log.Written += Add;

    public List<string> Lines { get; } = [];

    public void Dispose() => Log.Written -= Add;

    public void AssertNoErrors()
    {
        lock (Lines) Assert.DoesNotContain(Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    void Add(LogLevel level, string line)
    {
        lock (Lines) Lines.Add($"{level}: {line}"); // the local room server logs from its own thread
    }
}
