using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Restless;

/// <summary>One player's game. It is started again whenever it has ended.</summary>
sealed class GameProcess : IDisposable
{
    /// <summary>The exit codes of a player who quits, of Ctrl+C, and of a request to end.</summary>
    static readonly int[] wasAsked = [0, 130, 143];

    readonly Seat seat;
    readonly string folder;
    readonly Action<Seat, Note> tell;
    readonly TextWriter log;
    readonly CancellationTokenSource end = new();
    readonly Task running;
    Process? game;

    /// <param name="tell">Gets the notes that the game sends.</param>
    public GameProcess(Seat seat, string folder, Action<Seat, Note> tell)
    {
        this.seat = seat;
        this.folder = Path.Combine(folder, seat.Name);
        this.tell = tell;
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

    /// <summary>What the present game has cost so far.</summary>
    public (double ProcessorShare, double Megabytes) Measure()
    {
        try
        {
            return (game!.TotalProcessorTime / (DateTime.Now - game.StartTime), game.WorkingSet64 / 1e6);
        }
        catch (InvalidOperationException)
        {
            return default; // it has just ended
        }
    }

    async Task Run()
    {
        for (var start = 0; !end.IsCancellationRequested; start++)
        {
            var present = seat with { Seed = seat.Seed + start * 10_000 };
            using var game = this.game = Start(present);
            var secondsAway = 0.0;
            while (await ReadLine(game) is { } line)
            {
                if (Note.Read(line) is not { } note)
                {
                    log.WriteLine(line);
                    continue;
                }

                tell(present, note);
                if (note.Kind != Note.TornOut) continue;
                secondsAway = double.Parse(note.Text, CultureInfo.InvariantCulture);
                game.Kill();
            }

            if (end.IsCancellationRequested) game.Kill();
            await game.WaitForExitAsync();
            if (end.IsCancellationRequested) return;
            if (secondsAway == 0 && !wasAsked.Contains(game.ExitCode)) tell(present, new(Note.Finding, $"the game crashed with {game.ExitCode}", $"See {folder}.log"));
            await Task.Delay(TimeSpan.FromSeconds(secondsAway), end.Token).ContinueWith(_ => { }, TaskScheduler.Default);
        }
    }

    Process Start(Seat present) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["play", JsonSerializer.Serialize(present)])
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
