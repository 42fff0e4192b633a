using System.Diagnostics;
using QX4.Tests.UI;

namespace Benchmarks;

/// <summary>The long run of <see cref="HostileChat"/>, with the slowest message. The log's lines about made-up sprite names are expected.</summary>
static class ChatBenchmark
{
    const int WarmUp = 500;

    public static int Run(int count)
    {
        Engine.Reset();
        var chat = new HostileChat();
        var slowest = TimeSpan.Zero;
        var faults = 0;
        var whole = Stopwatch.StartNew();
        foreach (var (i, message) in HostileChat.Messages(count).Index())
        {
            var start = whole.Elapsed;
            if (chat.FindFault(message) is { } fault && faults++ < 10) Console.WriteLine($"{fault}: {Json.Write(message)}");
            if (i >= WarmUp && whole.Elapsed - start > slowest) slowest = whole.Elapsed - start;
        }

        Console.WriteLine($"{count} messages in {whole.Elapsed.TotalSeconds:F0} s, the slowest in {slowest.TotalMilliseconds:F0} ms, {faults} faults");
        return faults == 0 ? 0 : 1;
    }
}
