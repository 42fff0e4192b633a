using RoomServer;
using Servers;
using Servers.Sdk;

// Starts the stand-in servers for trying things out by hand: [port [folder of a packed asset package [bytes a second]]]
// QX4_ACCOUNTS_FOLDER adds the account, payment and game server, which keeps its files there.
var accountsFolder = Environment.GetEnvironmentVariable("QX4_ACCOUNTS_FOLDER");
var sdk = string.IsNullOrEmpty(accountsFolder) ? null : new SdkServer(accountsFolder) { Log = Console.WriteLine };
await using var server = await WebServer.Start(args.Length > 0 ? int.Parse(args[0]) : 0, sdk);
server.PackageFolder = args.ElementAtOrDefault(1);
server.PackageSpeed = args.Length > 2 ? int.Parse(args[2]) : 0;
var roomPort = int.Parse(Environment.GetEnvironmentVariable("QX4_SERVER_ROOMPORT") ?? "5055");
using var rooms = new RoomHost(TestRooms.Settings with { Log = Console.WriteLine }, roomPort);
Console.WriteLine($"""
    {server.Url}
      /echo            sends the request back: its method, headers and body
      /status/404      answers with that status
      /slow/2.5        answers after that many seconds
      /file/100000     a file of that size, also from its middle on
      /broken/100000   the same, but the connection breaks half-way
      /package/...     the files of that folder
      /state/getstate  what the game asks at its start; to let it take its assets from here:
                       QX4_SERVER_STATE={server.Url}/state/getstate QX4_SERVER_STATEKEY={server.State.Key} dotnet run --project src/Desktop
      /socket          WebSocket: sends everything back; "close 4107 bye", "drop" and "silence" do what they say
      /console         runs each line that you type here as Lua in the game:
                       QX4_LUA_OUTSIDE=1 QX4_CONSOLE_ADDRESS={server.ConsoleUrl} dotnet run --project src/Desktop
    The room server is on UDP port {rooms.Port}. Games meet there with:
                       QX4_SERVER_ROOM=127.0.0.1 QX4_SERVER_ROOMPORT={rooms.Port} dotnet run --project src/Desktop
    Ctrl+C ends it.
    """);
if (sdk != null) Console.WriteLine($"The account, payment and game server is on. Its address and a client's keys are in {Path.Combine(accountsFolder!, "client.json")}.");
server.Console.Received += Console.WriteLine;
_ = Task.Run(async () =>
{
    while (Console.ReadLine() is { } script) await server.Console.Run(script);
});
await server.Ended;
