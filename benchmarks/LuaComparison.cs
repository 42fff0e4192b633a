/*
 * Compares this program's Lua timings with another's. Run starts both in turn, seven times each,
 * and Collect gathers the times by row name until the process has ended; then the rows that both
 * printed are shown with the ratio of their times.
 */
using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>Runs <see cref="LuaBenchmark"/> in turns with another program that prints the same rows, and shows the best of both side by side.</summary>
static class LuaComparison
{
    const int Turns = 7;

    public static void Run(string program, string[] arguments)
    {
        var ours = new Dictionary<string, List<double>>();
        var theirs = new Dictionary<string, List<double>>();
        for (var turn = 0; turn < Turns; turn++)
        {
            Collect(Environment.ProcessPath!, ["lua"], ours);
            Collect(program, arguments, theirs);
        }

        foreach (var (row, times) in ours)
        {
            if (!theirs.TryGetValue(row, out var others)) continue;
            // The shortest time is the one least disturbed by other load.
            var (our, their) = (times.Min(), others.Min());
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{row,-50} {our,7:F1} ns {their,7:F1} ns {our / their,6:P0}"));
        }
    }

    static void Collect(string program, string[] arguments, Dictionary<string, List<double>> times)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line)
        {
            // Skips lines that are no rows. The time stands in characters 50 to 57, counted from
            // 0, behind the padded name.
            if (line.Length < 60 || !double.TryParse(line.AsSpan(50, 8), CultureInfo.InvariantCulture, out var time)) continue;
            var row = line[..50].TrimEnd();
            if (!times.TryGetValue(row, out var list)) times[row] = list = [];
            list.Add(time);
        }

        process.WaitForExit();
    }
}
