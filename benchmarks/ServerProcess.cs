using System.Diagnostics;

namespace Benchmarks;

/// <summary>A room server in a process of its own. It ends with its owner.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process process = Start("rooms serve");

    public ServerProcess() => Port = int.Parse(process.StandardOutput.ReadLine()!);

    public int Port { get; }

    public TimeSpan ProcessorTime => Refreshed.TotalProcessorTime;

    public int Megabytes => (int)(Refreshed.WorkingSet64 >> 20);

    Process Refreshed
    {
        get
        {
            process.Refresh();
            return process;
        }
    }

    /// <summary>Starts this program once more.</summary>
    public static Process Start(string arguments) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}
