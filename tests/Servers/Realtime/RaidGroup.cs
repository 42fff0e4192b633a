using System.Text.Json.Nodes;

namespace Servers.Realtime;

/// <summary>A team's air raid on a city.</summary>
public sealed class RaidGroup(int attacker, int city, long startTime)
{
    public string Id { get; } = $"AirRaid_{attacker}_{city}_{startTime}";

    public int Attacker => attacker;

    public int City => city;

    /// <summary>0 waits for a defender, 1 is about to start, 2 fights.</summary>
    public int State { get; set; }

    public GroupRoom? Room { get; set; }

    /// <summary>Actor properties by player; the attacker is the first.</summary>
    public OrderedDictionary<int, JsonObject> Members { get; } = [];

    /// <summary>Their seats are on opposite sides.</summary>
    public void Add(int player, JsonObject properties)
    {
        properties["41"] = Members.Count;
        Members[player] = properties;
    }

    public object Describe(string roomServer, double seconds) => new
    {
        id = Id,
        state = State,
        expireAt = startTime + (long)seconds,
        attackerTeamId = attacker,
        cityId = city,
        waitFinishTime = startTime + seconds,
        countFinishTime = startTime + 2 * seconds,
        aps = Members.ToDictionary(member => $"{member.Key}", member => member.Value),
        nexoServer = roomServer,
        roomId = Room?.Id,
        roomData = Room?.Data,
    };
}
