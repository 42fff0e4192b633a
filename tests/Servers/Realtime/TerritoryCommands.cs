namespace Servers.Realtime;

/// <summary>Who owns which city.</summary>
static class TerritoryCommands
{
    public static readonly Command[] All =
    [
        new("SubsTerritoryData", "host:text", Subscribe),
        new("GetTerritoryData", "host:text", call => Describe(call)),
    ];

    /// <summary>Gives a city to a team and tells everybody. Call it under the world's lock.</summary>
    public static void SetOwner(RealtimeServer server, Sdk.World world, int city, int team)
    {
        world.CityOwners[city] = team;
        server.PushAll(world, client => client.WantsTerritory, "UpdateTerritoryData", new { owners = world.CityOwners });
    }

    static object Subscribe(RealtimeCall call)
    {
        call.Connection.WantsTerritory = true;
        return new { _sn = ++call.World.LastSn };
    }

    static object Describe(RealtimeCall call) => new { _sn = ++call.World.LastSn, owners = call.World.CityOwners };
}
