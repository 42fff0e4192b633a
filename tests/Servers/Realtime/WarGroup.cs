using System.Globalization;
using System.Text.Json.Nodes;

namespace Servers.Realtime;

/// <summary>A group of the territory war. Its id says what it is: "CityBattle_HOST_REGION_CITY_STAGE", or "Trade…" and "Intercept…" without a stage.</summary>
public sealed class WarGroup(string id)
{
    public const int Trading = 3;

    const string TeamId = "195", DisplayPosition = "41";

    public string Id => id;

    public string Type { get; } = id.Split('_')[0];

    public int City { get; } = int.Parse(id.Split('_')[3], CultureInfo.InvariantCulture);

    /// <summary>0 gathers, 1 is under way, 2 fights; a trade under way has <see cref="Trading"/>, which clients take for one that can be intercepted.</summary>
    public int State
    {
        get;
        set
        {
            field = value;
            Turn++;
        }
    }

    /// <summary>Counts the changes of <see cref="State"/>.</summary>
    public int Turn { get; private set; }

    /// <summary>When a trade began and how long it takes; Unix seconds and seconds.</summary>
    public long StartTime { get; set; }

    public double TotalTime { get; set; }

    /// <summary>The side on which a city's owners have begun its battle; null without them. They keep the city if that side wins, whoever is left of it.</summary>
    public int? OwnersSide { get; set; }

    /// <summary>Where a trade goes.</summary>
    public int ToCity { get; set; }

    public GroupRoom? Room { get; set; }

    /// <summary>Whose goods a trade carries. Who leaves the battle for them, or comes too late for it, still gets them if they are saved.</summary>
    public IReadOnlyList<int> Owners { get => field ?? [.. Members.Keys]; set; }

    /// <summary>Actor properties by player.</summary>
    public OrderedDictionary<int, JsonObject> Members { get; } = [];

    public int TeamOf(int player) => TeamOf(Members[player]);

    public int SideOf(int player) => SideOf(Members[player]);

    public static int TeamOf(JsonObject member) => (int?)member[TeamId] ?? 0;

    /// <summary>Even seats are one side of the battle, odd ones the other.</summary>
    public static int SideOf(JsonObject member) => (int)member[DisplayPosition]! % 2;

    /// <returns>Null for a team that is not here.</returns>
    public int? FindSideOf(int team) => Members.Keys.Where(player => TeamOf(player) == team).Select(player => (int?)SideOf(player)).FirstOrDefault();

    /// <summary>Gives new seats to teams that are all on one side, because their common enemy has withdrawn.</summary>
    public void FaceEachOther()
    {
        if (Members.Keys.Select(SideOf).Distinct().Count() > 1) return;
        var members = Members.ToList();
        Members.Clear();
        foreach (var (player, properties) in members) Add(player, properties, seat: -1);
    }

    /// <param name="seat">-1 for the next one.</param>
    public void Add(int player, JsonObject properties, int seat)
    {
        properties[DisplayPosition] = seat >= 0 ? seat : FindSeat((int?)properties[TeamId] ?? 0);
        Members[player] = properties;
    }

    /// <summary>Teams that fight for a city are each other's enemies. Those who intercept a trade are on one side.</summary>
    int FindSeat(int team)
    {
        var seat = Type == "Intercept" ? 1 : 0;
        if (Type == "CityBattle" && Members.Count > 0)
        {
            var first = Members.GetAt(0).Key;
            seat = (SideOf(first) + (TeamOf(first) == team ? 0 : 1)) % 2;
        }

        var taken = Members.Values.Select(member => (int)member[DisplayPosition]!).ToHashSet();
        while (taken.Contains(seat)) seat += 2;
        return seat;
    }

    public JsonObject Describe() => new()
    {
        ["id"] = id,
        ["state"] = State,
        ["mid"] = Members.Count > 0 ? $"{Members.GetAt(0).Key}" : "",
        ["expireAt"] = Room?.ExpireAt ?? 0,
        ["cityBattleStatus"] = State,
        ["battleTime"] = StartTime,
        ["startTime"] = StartTime,
        ["totalTime"] = TotalTime,
        ["toCity"] = ToCity,
        ["aps"] = Members.Count == 0 ? new JsonArray() : new JsonObject(Members.Select(member => KeyValuePair.Create($"{member.Key}", (JsonNode?)member.Value.DeepClone()))),
    };
}
