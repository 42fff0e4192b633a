using System.Net;
using System.Net.Sockets;
using Nexo;
using OrrinEngine;
using QX4.Desktop;
using RoomServer;
using Zarn;

ParentConsole.Attach();
if (!CommandLine.TryParse(args, out var command, out var mistake))
{
    Console.Error.WriteLine(mistake);
    Console.Error.WriteLine(CommandLine.Usage);
    return 2;
}

if (command.SettingsFile is { } settings && !Settings.Load(settings))
{
    Console.Error.WriteLine($"{settings} is no JSON object.");
    return 2;
}

if (command is { Room: not null, IsHost: false, HostAddress: null } && Settings.Text("server.room") == "")
{
    Console.Error.WriteLine("--room needs a server: add --join with the address of a friend who hosts, or set \"server.room\", for example with the --settings that tests/Servers prints.");
    return 2;
}

string? hostAddress = null;
if (command.HostAddress != null)
{
    try
    {
        hostAddress = Dns.GetHostAddresses(command.HostAddress, AddressFamily.InterNetwork)[0].ToString();
    }
    catch (SocketException)
    {
        Console.Error.WriteLine($"No machine is called \"{command.HostAddress}\". Try the address that your friend's game shows.");
        return 1;
    }
}

if (command.ChecksContent) return GameContentCheck.Run();
if (command.ScansScripts)
{
    LunoCustomExport.CreateLinkXml();
    foreach (var type in LunoCustomExport.LuaScriptsUsedInteropClass("", checkAll: true)) Console.WriteLine(type);
    Console.WriteLine($"Written to {Host.DataFolder}");
    return 0;
}

RoomHost? server = null;
string[] invitations = [];
if (command.IsHost)
{
    try
    {
        server = HostedRoomServer.Start();
    }
    catch (IOException error)
    {
        Console.Error.WriteLine($"{error.Message} Does another game host on this machine? QX4_SERVER_ROOMPORT=5056 takes another port.");
        return 1;
    }

    invitations = HostedRoomServer.DescribeJoining(command.Room!);
    Console.WriteLine(invitations.Length == 0
        ? "This machine is in no IPv4 network, so nobody else can join."
        : $"""
            A friend in your network starts the game with:
              {string.Join("\n  ", invitations)}
            The firewall of this machine has to let UDP port {server.Port} in.
            """);
}

using (server)
    return command.IsHeadless ? Engine.RunHeadless(Begin, isRealTime: command.Room != null || !command.IsSolo) : Window.Run("QX4", 1280, 720, Begin, splash: "Logo/loading_logo_EN.png");

void Begin()
{
    Engine.Keep(new WorldObject("Full screen").AddComponent<FullScreenKey>().WorldObject);
    Host.Dialog = AlertDialog.Ask;
    if (command.IsHost) Settings.Set("server.room", LocalRoomServer.Address);
    if (hostAddress != null) Settings.Set("server.room", hostAddress);
    if (command.HostPort != null) Settings.Set("server.roomPort", $"{command.HostPort}");
    (SoloFlight.Mode, NexoHelper.MeetingRoom) = (command.Mode, command.Room);
    Scenes.Load(command.IsSolo ? "scene_Solo" : "scene_Level0");
    if (command.Frames is { } frames) LimitedRun.Start(frames, command);
}
