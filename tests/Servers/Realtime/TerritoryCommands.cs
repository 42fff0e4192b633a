using System.Text.Json;
using Servers.Game;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>Who owns which city.</summary>
static class TerritoryCommands
{
    public static readonly Command[] All =
    [
        new("SubsTerritoryData", "host:text", Subscribe),
        new("GetTerritoryData", "host:text", call => Describe(call)),
    ];

    /// <summary>The game's table of cities. The last column has their names.</summary>
    static readonly Dictionary<string, string> cities = JsonSerializer.Deserialize<Dictionary<string, string>>(TestRooms.TextOf("territory"))!;

    /// <summary>Gives a city to a team and tells everybody. Call it under the world's lock.</summary>
    public static void SetOwner(RealtimeServer server, World world, int city, int team)
    {
        Log(world, city, world.CityOwners.GetValueOrDefault(city), team, (int)server.Now);
        world.CityOwners[city] = team;
        server.PushAll(world, client => client.WantsTerritory, "UpdateTerritoryData", new { owners = world.CityOwners });
    }

    public static string NameOf(int city) => cities.GetValueOrDefault($"{city}")?.Split('/')[^1] ?? $"city {city}";

    /// <summary>Both teams and their players find the event in their logs.</summary>
    static void Log(World world, int city, int oldOwner, int newOwner, int now)
    {
        if (oldOwner == newOwner) return;
        var (loser, winner) = (world.Teams.Find(team => team.Id == oldOwner), world.Teams.Find(team => team.Id == newOwner));
        var text = $"{winner?.Name ?? "Another team"} took {NameOf(city)}{(loser == null ? "" : $" from {loser.Name}")}";
        foreach (var team in new[] { loser, winner }.OfType<Team>())
        {
            if (oldOwner != 0) team.DiplomacyLogs.Add(new(++world.LastId, text, now));
            foreach (var player in world.Players.Where(player => team.Members.ContainsKey(player.Id))) player.WarLogs.Add(new(++world.LastId, text, now));
        }
    }

    static object Subscribe(RealtimeCall call)
    {
        call.Connection.WantsTerritory = true;
        return new { _sn = ++call.World.LastSn };
    }

    static object Describe(RealtimeCall call) => new { _sn = ++call.World.LastSn, owners = call.World.CityOwners };
}
