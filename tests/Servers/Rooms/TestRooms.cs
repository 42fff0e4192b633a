using RoomServer;

namespace Servers;

/// <summary>Room servers with the game's own rules.</summary>
public static class TestRooms
{
    public const string Plugin = "QX4_55";

    public static string TableText => TextOf("roomBattle");

    /// <summary>They log nothing; <c>Dropped</c> tells what was refused.</summary>
    public static ServerSettings Settings => new(BattleTables.Parse(TableText)) { Campaigns = new CampaignTables(TextOf), Log = _ => { } };

    /// <summary>A table of the content package, by its name.</summary>
    public static string TextOf(string table)
    {
        using var reader = new StreamReader(typeof(TestRooms).Assembly.GetManifestResourceStream(table + ".json")!);
        return reader.ReadToEnd();
    }
}
