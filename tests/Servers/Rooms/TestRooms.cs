using RoomServer;

namespace Servers;

/// <summary>Room servers with the game's own rules.</summary>
public static class TestRooms
{
    public const string Plugin = "QX4_55";

    public static string TableText
    {
        get
        {
            using var reader = new StreamReader(typeof(TestRooms).Assembly.GetManifestResourceStream("roomBattle.json")!);
            return reader.ReadToEnd();
        }
    }

    /// <summary>They log nothing; <c>Dropped</c> tells what was refused.</summary>
    public static ServerSettings Settings => new(BattleTables.Parse(TableText)) { Log = _ => { } };
}
