using System.Text.Json;

namespace Restless;

/// <summary>What a game's process tells the one that has started it: a line of its output.</summary>
sealed record Note(string Kind, string Title, string Text = "")
{
    /// <summary>Something that makes no sense. The title is the same each time it is found.</summary>
    public const string Finding = "finding";

    /// <summary>A finding that can be a false alarm.</summary>
    public const string Suspicion = "suspicion";

    /// <summary>The player's machine fails now. The text is how many seconds later the game is started again.</summary>
    public const string TornOut = "torn out";

    /// <summary>What the player did, for the statistics.</summary>
    public const string Done = "done";

    /// <summary>The result page's lines, as <see cref="Ledger"/> reads them. The title is the player's id.</summary>
    public const string Result = "result";

    /// <summary>The gold, the diamonds and the weapons paid for in them that the hangar shows. The title is the player's id.</summary>
    public const string Possessions = "possessions";

    /// <summary>A <see cref="Restless.Sight"/>.</summary>
    public const string Sight = "sight";

    const string Mark = "@restless ";

    public void Send() => Console.WriteLine(Mark + JsonSerializer.Serialize(this));

    /// <summary>Null for the game's own output.</summary>
    public static Note? Read(string line) => line.StartsWith(Mark, StringComparison.Ordinal) ? JsonSerializer.Deserialize<Note>(line[Mark.Length..]) : null;
}
