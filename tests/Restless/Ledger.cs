using System.Globalization;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Restless;

/// <summary>Compares what the servers of a group have decided with what the players are shown.</summary>
sealed class Ledger(SdkServer accounts, Findings findings)
{
    const int SecondsToArrive = 60; // at the game server, and from there in the hangar
    const int SecondsBetweenLooks = 5; // at most, as long as the player is in the hangar
    const int ScoreFactor = 10; // as players see it

    readonly List<Battle> battles = [];
    readonly Dictionary<string, (DateTime Since, DateTime Last)> wrong = []; // what a player is shown to have, by player

    /// <summary>A result that the room server has signed.</summary>
    sealed record Battle(long Id, JsonNode Result)
    {
        public DateTime End { get; } = DateTime.UtcNow;

        public bool WasSeen { get; set; }
    }

    /// <summary>Signs a battle's result for the game server.</summary>
    public string Sign(long id, string content)
    {
        lock (battles) battles.Add(new(id, JsonNode.Parse(content)!));
        return accounts.Keys.SignResult(id, content);
    }

    public void Take(Seat seat, Note note)
    {
        if (note.Kind == Note.Result) CompareResult(seat, note.Title, note.Text);
        else if (note.Kind == Note.Possessions) ComparePossessions(seat, note.Title, note.Text);
    }

    /// <summary>Looks for results that a player has seen and the game server has not got in time. Call it now and then.</summary>
    public void FindLostResults()
    {
        List<Battle> due;
        lock (battles)
        {
            due = battles.FindAll(battle => DateTime.UtcNow - battle.End > TimeSpan.FromSeconds(SecondsToArrive));
            battles.RemoveAll(due.Contains);
        }

        foreach (var battle in due)
            if (battle.WasSeen && !accounts.With(world => world.Results.Contains(battle.Id)))
                findings.Take(null, new(Note.Finding, "a battle's result has not reached the game server", battle.Result.ToJsonString()));
    }

    /// <summary>A battle that the player has given up can end at the same time as the present one, so each recent result is looked at.</summary>
    void CompareResult(Seat seat, string player, string shown)
    {
        lock (battles)
        {
            var named = battles.FindAll(battle => battle.Result["players"]!.AsArray().Any(entry => (string?)entry!["userId"] == player));
            if (named.Count == 0) return;
            if (named.Find(battle => Write(battle.Result) == shown) is { } seen) seen.WasSeen = seat.IsOnline; // without an account there is nobody to pass it on
            else findings.Take(seat, new(Note.Finding, "the result page differs from the room server's result", $"{shown}\n{Write(named[^1].Result)}"));
        }
    }

    /// <summary>The lines of the result page: rank, kills, deaths and score.</summary>
    static string Write(JsonNode result) => string.Join(", ", result["players"]!.AsArray().Select(entry =>
        $"{entry!["rank"]} {entry["kills"]} {entry["deaths"]} {Math.Floor((double)entry["score"]! * ScoreFactor + 0.5)}"));

    void ComparePossessions(Seat seat, string player, string shown)
    {
        var real = accounts.With(world => world.Players.Find(other => $"{other.Id}" == player) is { } owner ? string.Join(' ', [owner.Gold, owner.Diamond, .. owner.Weapons]) : null);
        if (real == null || real == shown)
        {
            wrong.Remove(player);
            return;
        }

        var now = DateTime.UtcNow;
        var isStillWrong = wrong.TryGetValue(player, out var before) && now - before.Last < TimeSpan.FromSeconds(SecondsBetweenLooks);
        wrong[player] = (isStillWrong ? before.Since : now, now);
        if (now - wrong[player].Since >= TimeSpan.FromSeconds(SecondsToArrive))
            findings.Take(seat, new(Note.Suspicion, "the hangar shows other possessions than the game server has", $"{shown} instead of {real}"));
    }
}
