using RoomServer;
using Servers;
using Servers.Sdk;

// Starts the stand-in servers for trying things out by hand: [port [folder of a packed asset package [bytes a second]]]
// Accounts and keys stay in the player's data folder, or in that of QX4_ACCOUNTS_FOLDER.
var folder = Environment.GetEnvironmentVariable("QX4_ACCOUNTS_FOLDER") is { Length: > 0 } chosen
    ? Path.GetFullPath(chosen)
    : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qx4-servers");
var sdk = new SdkServer(folder) { Log = Console.WriteLine };
var roomPort = int.Parse(Environment.GetEnvironmentVariable("QX4_SERVER_ROOMPORT") ?? "5055");
// The same port each time, so that a running game finds the servers again after a restart.
var webPort = args.Length > 0 ? int.Parse(args[0]) : roomPort + 1;
WebServer server;
RoomHost rooms;
try
{
    server = await WebServer.Start(webPort, sdk);
    rooms = new(TestRooms.Settings with { Log = Console.WriteLine, Authenticate = sdk.Realtime.CheckTicket, SignResult = sdk.Keys.SignResult }, roomPort);
}
catch (IOException error)
{
    Console.Error.WriteLine($"{error.Message} Are the servers running already? QX4_SERVER_ROOMPORT names another port for rooms; the next one is for all else.");
    return 1;
}

server.PackageFolder = args.ElementAtOrDefault(1);
if (server.PackageFolder == null) server.State.Reply = url => StateService.Describe(url, hasAssets: false);
server.PackageSpeed = args.Length > 2 ? int.Parse(args[2]) : 0;
var client = Path.Combine(folder, "client.json");
server.WriteClientSettings(client, sdk, rooms.Port);
Console.WriteLine($"""
    Start the game on these servers with:
      dotnet run --project src/Desktop -- --settings {client}
    A second player on this machine has a device and a folder of their own:
      QX4_APP_DEVICEID=second QX4_DATAFOLDER={Path.Combine(folder, "second-player")} dotnet run --project src/Desktop -- --settings {client}
    Verification codes appear here.

    {server.Url}
      /echo            sends the request back: its method, headers and body
      /status/404      answers with that status
      /slow/2.5        answers after that many seconds
      /file/100000     a file of that size, also from its middle on
      /broken/100000   the same, but the connection breaks half-way
      /package/...     the files of that folder
      /state/getstate  what the game asks at its start
      /socket          WebSocket: sends everything back; "close 4107 bye", "drop" and "silence" do what they say
      /console         runs each line that you type here as Lua in the game:
                       QX4_LUA_OUTSIDE=1 QX4_CONSOLE_ADDRESS={server.ConsoleUrl} dotnet run --project src/Desktop
    "push PLAYER JSON" sends a player a message of the realtime server, such as: push 1001 {"{"}"cmd":"SyncMail"{"}"}
    The room server is on UDP port {rooms.Port}.
    Ctrl+C ends it.
    """);
server.Console.Received += Console.WriteLine;
_ = Task.Run(async () =>
{
    while (Console.ReadLine() is { } line)
    {
        if (line.Split(' ', 3) is ["push", var player, var json]) sdk.Realtime.Push(int.Parse(player), json);
        else await server.Console.Run(line);
    }
});
await server.Ended;
rooms.Dispose();
await server.DisposeAsync();
return 0;
