using System.Text.Json;

namespace RoomServer;

/// <summary>The room property "RoomData": which battle is fought, and by whom. docs/rooms.md describes the JSON.</summary>
sealed class MatchData
{
    const int MaxEntrants = 16;
    const int MaxLevel = 10;
    const int MinSeconds = 30;
    const int MaxSeconds = 3600;
    const int MaxWaitSeconds = 120; // whoever comes later has to wait, too

    public MatchData(JsonElement json, BattleTables tables)
    {
        int? Number(string name) => json.Find(name)?.Int();
        Entrant[] Entrants(string name) => [.. json.Find(name).Items(MaxEntrants).Select(entry => new Entrant(entry, tables.StockLoadout))];

        Mode = Number("mode") ?? throw new FormatException("It names no mode.");
        Mode = tables.ModeAliases.GetValueOrDefault(Mode, Mode);
        Rules = tables.Modes.GetValueOrDefault(Mode) ?? throw new FormatException($"The server has no mode {Mode}.");
        if (Number("seconds") is > 0 and var seconds && Rules.Seconds > 0) Rules = Rules with { Seconds = Math.Clamp(seconds, MinSeconds, MaxSeconds) };
        Terrain = Number("terrain") is { } wanted && tables.Terrains.TryGetValue(wanted, out var layout) && (layout.Bases.Length > 0 || !Rules.HasBases) ? wanted : 0;
        Level = Math.Clamp(Number("level") ?? 1, 1, MaxLevel);
        RoomLevel = Number("roomLevel") ?? 0;
        Weather = Number("weather");
        Players = Entrants("players");
        Bots = Entrants("bots");
        Planes = json.Find("planes")?.EnumerateObject().Take(MaxEntrants).ToDictionary(plane => int.Parse(plane.Name), plane => Loadout.Read(plane.Value.Unwrap())) ?? [];
        Humans = Math.Clamp(Number("humans") ?? Players.Length, 1, Rules.Seats);
        WaitMs = Math.Clamp(Number("wait") ?? tables.JoinSeconds, 0, MaxWaitSeconds) * 1000;
    }

    public int Mode { get; }

    public ModeRules Rules { get; }

    /// <summary>The terrain. One that doesn't exist, or that lacks the mode's bases, is replaced by the island.</summary>
    public int Terrain { get; }

    /// <summary>The level of the AI pilots, from 1 to 10.</summary>
    public int Level { get; }

    public int RoomLevel { get; }

    /// <summary>The requested weather; null if the server chooses it.</summary>
    public int? Weather { get; }

    /// <summary>When it is not empty, nobody else may join.</summary>
    public Entrant[] Players { get; }

    /// <summary>They take the empty seats in turn.</summary>
    public Entrant[] Bots { get; }

    /// <summary>The planes of AI pilots who fill no seat, by AI id.</summary>
    public Dictionary<int, Loadout> Planes { get; }

    /// <summary>The battle starts when so many have joined, or after <see cref="WaitMs"/>.</summary>
    public int Humans { get; }

    public int WaitMs { get; }
}
