using System.Text.Json;
using System.Text.Json.Serialization;

namespace RoomServer;

/// <summary>The numbers of all room battles: <c>config/roomBattle.json</c> of the content package.</summary>
public sealed class BattleTables
{
    static readonly JsonSerializerOptions strict = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>The name by which a room asks for a battle.</summary>
    public required string Plugin { get; init; }

    [JsonInclude] internal int JoinSeconds { get; init; }
    [JsonInclude] internal int LoadSeconds { get; init; }
    [JsonInclude] internal int CreditSeconds { get; init; }
    [JsonInclude] internal float KillScore { get; init; }
    [JsonInclude] internal float AssistScore { get; init; }
    [JsonInclude] internal float CannonInjuryRate { get; init; }
    [JsonInclude] internal float MissileInjuryRate { get; init; }
    [JsonInclude] internal int InjurySeconds { get; init; }
    [JsonInclude] internal int StormEvery { get; init; }
    [JsonInclude] internal int FirstAiId { get; init; }
    [JsonInclude] internal string[] BotNames { get; init; } = [];
    [JsonInclude] internal Dictionary<int, ModeRules> Modes { get; init; } = [];
    [JsonInclude] internal Dictionary<int, int> ModeAliases { get; init; } = [];
    [JsonInclude] internal Dictionary<int, TerrainLayout> Terrains { get; init; } = [];
    [JsonInclude] internal Dictionary<string, UnitKind> Units { get; init; } = [];
    [JsonInclude] internal JsonElement StockPlane { get; init; }

    internal Loadout StockLoadout => field ??= Loadout.Read(StockPlane);

    /// <exception cref="JsonException">The text is malformed or incomplete.</exception>
    public static BattleTables Parse(string json)
    {
        var tables = JsonSerializer.Deserialize<BattleTables>(json, strict) ?? throw new JsonException("The table is empty.");
        return tables.FindMistake() is { } mistake ? throw new JsonException(mistake) : tables;
    }

    string? FindMistake()
    {
        foreach (var (mode, rules) in Modes)
            if (!Battle.IsKind(rules.Kind) || rules.Seats < 1 || rules.Lives < 1) return $"Mode {mode} has an unknown kind, no seats or no lives.";

        foreach (var (name, kind) in Units)
            if (kind.Lives < 1 || (kind.HP <= 0 && kind.Type != BattleUnit.PlaneType)) return $"Unit {name} has no lives or no hit points.";

        if (!Terrains.ContainsKey(0)) return "Terrain 0 is missing.";
        if (Terrains.Values.Any(terrain => terrain.Centre.Length != 3 || terrain.Approach.Length != 3)) return "A position needs three numbers.";
        if (Terrains.Values.SelectMany(terrain => terrain.Bases).Any(side => side.Places.Any(place => place.Length != 4))) return "A place in a base needs four numbers.";
        if (Terrains.Values.Any(terrain => terrain.Bases.Length is not (0 or 2)) || Terrains[0].Bases.Length == 0) return "There is a base for each side, at least on terrain 0.";
        if (BotNames.Length == 0) return "There are no bot names.";
        try
        {
            JsonReading.Checked("The stock plane", () => StockLoadout);
            return null;
        }
        catch (RefusedException refusal)
        {
            return refusal.Message;
        }
    }
}
