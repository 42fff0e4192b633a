using System.Text.Json.Nodes;

namespace Servers.Realtime;

/// <summary>Players who gather for a battle. The first member is the master.</summary>
public sealed class MatchGroup(string id)
{
    const string DisplayPosition = "41";
    const int Positions = 8;

    /// <summary>The campaigns take two players, and free flight six.</summary>
    public int Seats => Mode switch { 113 or 114 => 2, 110 => 6, _ => 8 };

    public string Id => id;

    public int Mode { get; set; }

    public int Terrain { get; set; }

    public int RoomLevel { get; set; }

    /// <summary>Seconds; 0 for the room's own.</summary>
    public int GameTime { get; set; }

    /// <summary>0 waits, 2 looks for opponents, 3 prepares a battle, 4 has sent its members there.</summary>
    public int State { get; set; }

    /// <summary>What the lobby shows; null while the group is not advertised.</summary>
    public JsonObject? Declaration { get; set; }

    /// <summary>Actor properties by player.</summary>
    public OrderedDictionary<int, JsonObject> Members { get; } = [];

    public int Master => Members.Count > 0 ? Members.GetAt(0).Key : 0;

    /// <summary>By how many members the side with the even seats outnumbers the other one.</summary>
    public int Lead => Members.Values.Sum(member => (int)member[DisplayPosition]! % 2 == 0 ? 1 : -1);

    public bool IsFull => Members.Count >= Seats;

    /// <summary>The members whose clients have said that they are there for the battle.</summary>
    public HashSet<int> Ready { get; } = [];

    /// <summary>Seats the player on the first free one of the wanted seats, or on any.</summary>
    public void Add(int player, JsonObject properties, IEnumerable<int> wantedSeats)
    {
        var taken = Members.Values.Select(member => (int)member[DisplayPosition]!).ToHashSet();
        properties[DisplayPosition] = wantedSeats.Where(seat => seat is >= 0 and < Positions).Concat(Enumerable.Range(0, Positions)).First(seat => !taken.Contains(seat));
        Members.Add(player, properties);
    }

    /// <summary>Copies of the members' properties, with everybody on the other side.</summary>
    public List<JsonObject> OnOtherSides()
    {
        List<JsonObject> members = [.. Members.Values.Select(member => member.DeepClone().AsObject())];
        foreach (var member in members) member[DisplayPosition] = (int)member[DisplayPosition]! ^ 1;
        return members;
    }

    public object Describe() => new
    {
        id,
        state = State,
        gameMode = Mode,
        roomLevel = RoomLevel,
        visible = Declaration != null,
        mid = $"{Master}",
        matchBegin = State != 0,
        aps = Members.ToDictionary(member => $"{member.Key}", member => member.Value),
        maxPlayerCount = Seats,
        gameTime = GameTime,
        terrain = Terrain,
        weatherId = 0,
    };

    /// <summary>Null for a group that the lobby does not show.</summary>
    public object? DescribeForLobby() => Declaration == null || State != 0 || Members.Count == 0
        ? null
        : new { id, gameMode = Mode, roomLevel = RoomLevel, playerCount = Members.Count, maxPlayerCount = Seats, declarInfo = Declaration };
}
