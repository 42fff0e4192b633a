using System.Diagnostics;

namespace Restless;

/// <summary>Prints each finding when it is made for the first time, and counts them all.</summary>
/// <param name="isSure">Leaves out what can be a false alarm.</param>
sealed class Findings(bool isSure)
{
    readonly Dictionary<string, int> counts = [];
    readonly SortedDictionary<string, int> deeds = [];
    readonly Stopwatch watch = Stopwatch.StartNew();

    public int Count => counts.Count;

    /// <param name="seat">Null for what concerns several players.</param>
    public void Take(Seat? seat, Note note)
    {
        lock (counts)
        {
            if (note.Kind == Note.Done) deeds[note.Title] = deeds.GetValueOrDefault(note.Title) + 1;
            if (note.Kind != Note.Finding && (note.Kind != Note.Suspicion || isSure)) return;
            counts[note.Title] = counts.GetValueOrDefault(note.Title) + 1;
            if (counts[note.Title] > 1) return;
            Console.WriteLine($"""

                FOUND {note.Title}
                  {(seat == null ? "in a battle" : $"by {seat.Name} with the seed {seat.Seed}")}, after {watch.Elapsed:h\:mm\:ss}
                  {note.Text.ReplaceLineEndings("\n  ")}
                """);
        }
    }

    public void Summarize()
    {
        Console.WriteLine($"\nPlayed: {string.Join(", ", deeds.Select(deed => $"{deed.Key} {deed.Value}"))}.");
        Console.WriteLine(counts.Count == 0 ? "Nothing was found." : "Found:");
        foreach (var (title, count) in counts) Console.WriteLine($"  {count,4} times {title}");
    }
}
