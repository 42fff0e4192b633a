using RoomServer;
using Zarn;

namespace Nexo;

/// <summary>
/// A room server inside the game, for players without another one. It accepts connections only from this machine and runs until the program ends.
/// </summary>
/// <remarks>Its battles advance by game time: they stand still in a pause, and keep up with a game that runs without a window.</remarks>
public sealed class LocalRoomServer : MonoSingletonAC<LocalRoomServer>
{
    public const string Address = "127.0.0.1";
    const string TableName = "roomBattle";

    RoomHost? host;
    double gameMs;

    /// <summary>The server's port. The first access starts the server.</summary>
    public int Port => (host ??= Start()).Port;

    internal string EndPoint => field ??= $"{Address}:{Port}";

    /// <summary>A rule for the content check: the server must be able to read its tables.</summary>
    [NotForScripts]
    public static void CheckTable(AssetFile file)
    {
        if (!file.Key.StartsWith("config_", StringComparison.OrdinalIgnoreCase)) return;
        if (file.Name == TableName) BattleTables.Parse(file.ReadText());
        if (CampaignTables.Names.Contains(file.Name)) CampaignTables.Read(file.Name, file.ReadText());
    }

    /// <summary>The tables of the content package, for a server whose battles run in real time.</summary>
    /// <param name="name">Begins the server's lines in the log.</param>
    internal static ServerSettings ReadSettings(string name) => new(BattleTables.Parse(TextOf(TableName)))
    {
        Campaigns = new CampaignTables(TextOf),
        Log = line => Log.Warning($"{name}: {line}"),
    };

    protected override void Construct()
    {
        WorldObject.Name = nameof(LocalRoomServer);
        Engine.Keep(WorldObject);
    }

    protected override void Release() => host?.Dispose();

    protected override void OnUpdate() => Volatile.Write(ref gameMs, gameMs + Time.Delta * 1000.0);

    static string TextOf(string table) => Loader.ConfigLoader(table)!.Text;

    RoomHost Start() => new(ReadSettings("Local room server") with { BattleClock = () => Volatile.Read(ref gameMs) });
}
