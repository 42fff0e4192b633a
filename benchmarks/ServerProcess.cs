using System.Diagnostics;

namespace Benchmarks;

/// <summary>A room server in a process of its own. It ends with its owner.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, "rooms serve") { RedirectStandardInput = true, RedirectStandardOutput = true })!;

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

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }
}
