using System.Text;
using System.Text.Json;

namespace RoomServer;

/// <summary>What a player or an AI pilot brings into a battle. It is given as a JSON object whose names are the numbers of <see cref="Key"/>s.</summary>
sealed class Entrant
{
    const int MaxPlanes = 8;
    const int MaxNumbers = 32;
    const int MaxWingmen = 2;
    const int MaxTextLength = 512;
    const int MaxNameLength = 32;
    const int MaxPilotsLength = 2048;
    const int MaxPilotsDepth = 4;

    /// <summary>The actor properties that are passed on to the clients, each with the exact type that they expect.</summary>
    static readonly (Func<JsonElement, object?> Read, byte[] Keys)[] passedOn =
    [
        (Text, [Key.UserId, Key.UserAvatar, Key.TeamAvatar, Key.BadgeInfo]),
        (Name, [Key.NickName, Key.TeamName]),
        (json => json.Int(), [Key.Level, Key.Medal, Key.DatabaseId, Key.TeamId, Key.PlayerCountInGroup, Key.GroupIdHashCode]),
        (json => json.GetBoolean(), [Key.IsGroupMaster, Key.IsVip]),
        (json => JsonReading.Items(json, MaxNumbers).Select(JsonReading.Int).ToArray(), [Key.Premium, Key.Strategy]),
        (json => json.GetRawText().Length <= MaxPilotsLength ? Tree(json.Unwrap(), MaxPilotsDepth) : throw new FormatException("The pilots are too long."), [Key.Pilots]),
    ];

    static readonly int[] stockWingmen = [26101, 26106];

    /// <param name="stock">The plane to fly if the JSON names none.</param>
    public Entrant(JsonElement json, Loadout stock)
    {
        JsonElement? At(byte key) => json.Find(key.ToString());

        foreach (var (read, keys) in passedOn)
            foreach (var key in keys)
                if (At(key) is { } value) Actor[key] = read(value);

        Planes = At(Key.Equipment).Items(MaxPlanes) is { Length: > 0 } planes ? [.. planes.Select(Loadout.Read)] : [stock];
        FreeWeapons = [.. At(Key.Weapon).Items(MaxPlanes).Select(Loadout.Read)];
        Wingmen = json.Find("wingmen").Items(MaxWingmen) is { Length: MaxWingmen } wingmen ? [.. wingmen.Select(JsonReading.Int)] : stockWingmen;
        Skills = [.. json.Find("skills").Items(MaxPlanes).Select(SkillRule.ReadAll)];
        Camp = At(Key.Camp)?.Int() is { } camp and ((int)Camp.Red or (int)Camp.Blue) ? (Camp)camp : Camp.Null;
        AiId = At(Key.AIId)?.Int();
        KnownAs = json.Find("knownAs") is { } name ? Name(name) : null;
        IsNovice = json.Find("novice")?.GetBoolean() ?? false;
        Actor[Key.PlaneIds] = Planes.Select(loadout => (int)loadout.Plane["Id"]).ToArray();
        Actor[Key.CoatIds] = Planes.Select(loadout => (int)loadout.Plane["CoatId"]).ToArray();
    }

    public Table Actor { get; } = [];

    /// <summary>The planes, which are flown in turn. There is at least one.</summary>
    public Loadout[] Planes { get; }

    /// <summary>The same planes with the weapons that never run out. When it is empty, ammunition is not counted.</summary>
    public Loadout[] FreeWeapons { get; }

    /// <summary>The skills of each plane's pilot, in the order of <see cref="Planes"/>; it may be shorter.</summary>
    public SkillRule[][] Skills { get; }

    /// <summary>The AI ids of its two wingmen, in modes that have some.</summary>
    public int[] Wingmen { get; }

    /// <summary>The requested side; Null for any.</summary>
    public Camp Camp { get; }

    public int? AiId { get; }

    /// <summary>The player has fought few battles. The server leaves the weather clear for them.</summary>
    public bool IsNovice { get; }

    /// <summary>The player's name in the last battle with the same friends.</summary>
    public string? KnownAs { get; }

    public string? NickName => Actor.GetValueOrDefault(Key.NickName) as string;

    public string? UserId => Actor.GetValueOrDefault(Key.UserId) as string;

    public static Entrant Stock(Loadout stock) => new(JsonReading.Parse("{}"), stock);

    static string Text(JsonElement json) => json.GetString() is { Length: <= MaxTextLength } text ? text : throw new FormatException("A text is too long.");

    /// <summary>The player's name, cut to one short line because the other players see it.</summary>
    static string Name(JsonElement json) => string.Concat(Text(json).EnumerateRunes().Where(rune => !Rune.IsControl(rune)).Take(MaxNameLength));

    static object? Tree(JsonElement json, int depth) => json.ValueKind switch
    {
        JsonValueKind.Object or JsonValueKind.Array when depth == 0 => throw new FormatException("The pilots are nested too deeply."),
        JsonValueKind.Object => json.EnumerateObject().ToDictionary(member => member.Name, member => Tree(member.Value, depth - 1)),
        JsonValueKind.Array => json.EnumerateArray().Select(item => Tree(item, depth - 1)).ToArray(),
        JsonValueKind.String => json.GetString(),
        JsonValueKind.Number => json.TryGetInt32(out var whole) ? whole : (object)(float)Math.Clamp(json.GetDouble(), float.MinValue, float.MaxValue),
        JsonValueKind.True or JsonValueKind.False => json.GetBoolean(),
        _ => null,
    };
}
