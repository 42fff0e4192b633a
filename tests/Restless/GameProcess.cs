using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Restless;

/// <summary>One player's game. It is started again whenever it has ended.</summary>
sealed class GameProcess : IDisposable
{
    readonly Seat seat;
    readonly string folder;
    readonly Findings findings;
    readonly TextWriter log;
    readonly CancellationTokenSource end = new();
    readonly Task running;

    public GameProcess(Seat seat, string folder, Findings findings)
    {
        (this.seat, this.folder, this.findings) = (seat, Path.Combine(folder, seat.Name), findings);
        Directory.CreateDirectory(this.folder);
        log = TextWriter.Synchronized(new StreamWriter(this.folder + ".log") { AutoFlush = true });
        running = Run();
    }

    public void Dispose()
    {
        end.Cancel();
        running.Wait();
        log.Dispose();
        end.Dispose();
    }

    async Task Run()
    {
        for (var start = 0; !end.IsCancellationRequested; start++)
        {
            using var game = Start(seat with { Seed = seat.Seed + start * 10_000 });
            var secondsAway = 0.0;
            while (await ReadLine(game) is { } line)
            {
                if (Note.Read(line) is not { } note)
                {
                    log.WriteLine(line);
                    continue;
                }

                findings.Take(seat, note);
                if (note.Kind != Note.TornOut) continue;
                secondsAway = double.Parse(note.Text, CultureInfo.InvariantCulture);
                game.Kill();
            }

            if (end.IsCancellationRequested) game.Kill();
            await game.WaitForExitAsync();
            if (end.IsCancellationRequested) return;
            if (game.ExitCode != 0 && secondsAway == 0) findings.Take(seat, new(Note.Finding, $"the game crashed with {game.ExitCode}", $"See {folder}.log"));
            await Task.Delay(TimeSpan.FromSeconds(secondsAway), end.Token).ContinueWith(_ => { }, TaskScheduler.Default);
        }
    }

    Process Start(Seat as_) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["play", JsonSerializer.Serialize(as_)])
    {
        Environment = { ["QX4_APP_DEVICEID"] = seat.Name, ["QX4_DATAFOLDER"] = folder },
        RedirectStandardInput = true, // the game ends when this process does
        RedirectStandardOutput = true,
    })!;

    async Task<string?> ReadLine(Process game)
    {
        try
        {
            return await game.StandardOutput.ReadLineAsync(end.Token);
        }
        catch (OperationCanceledException)
        {
            return null;
        }
    }
}
