using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Nexo;
using OrrinEngine;
using RoomServer;

namespace QX4.Desktop;

/// <summary>Where the game meets others for room battles: on this machine with --host, on a friend's with --join, or on the server from the settings.</summary>
sealed class Meeting(CommandLine command) : IDisposable
{
    RoomHost? server;
    string? address;
    string? howToJoin;

    /// <summary>Starts the server of a host, or finds the machine of one.</summary>
    /// <returns>Null, or a sentence that says why the game can't meet others.</returns>
    public string? Prepare()
    {
        if (FindWrongPort() is { } wrong) return $"The setting \"server.roomPort\" (QX4_SERVER_ROOMPORT) is \"{wrong}\", but a port is a number from 1 to {ushort.MaxValue}.";
        if (command.IsHost) return Host();
        if (command.HostAddress != null) return FindHost(command.HostAddress);
        return command.Room == null || Settings.Text("server.room") != ""
            ? null
            : "--room needs a server: add --join with the address of a friend who hosts, or set \"server.room\", for example with the --settings that tests/Servers prints.";
    }

    /// <summary>Tells the game, once the engine has started.</summary>
    public void Begin()
    {
        (NexoHelper.MeetingRoom, NexoHelper.HowToJoin) = (command.Room, howToJoin);
        if (address != null) Settings.Set("server.room", address);
        if ((command.HostPort ?? server?.Port) is { } port) Settings.Set("server.roomPort", $"{port}");
        if (command.Room == null) return;
        var end = new WorldObject("Meeting").AddComponent<MeetingEnd>();
        end.Server = server;
        Engine.Keep(end.WorldObject);
    }

    public void Dispose() => server?.Dispose();

    /// <summary>The setting for the server's port, if it is needed and can't be used.</summary>
    string? FindWrongPort()
    {
        var text = Settings.Text("server.roomPort");
        if (command.Room == null || command.HostPort != null || text == "") return null;
        var isPort = ushort.TryParse(text, CultureInfo.InvariantCulture, out var port) && (port > 0 || command.IsHost); // a host takes any free port for 0
        return isPort ? null : text;
    }

    string? Host()
    {
        try
        {
            server = HostedRoomServer.Start();
        }
        catch (IOException error)
        {
            return $"{error.Message} Does another game host on this machine? QX4_SERVER_ROOMPORT=5056 takes another port.";
        }

        address = LocalRoomServer.Address;
        var port = server.Port == NexoParams.UsualPort ? "" : $":{server.Port}";
        string[] ways = [.. HostedRoomServer.FindAddresses().Select(own => DescribeJoining($"{own}{port}"))];
        if (ways.Length > 0) howToJoin = string.Join('\n', ways);
        Console.WriteLine(ways.Length == 0
            ? "This machine seems to be in no IPv4 network, so friends can't join."
            : $"""
                Friends in your network start the game with:
                  {string.Join("\n  ", ways)}
                The firewall of this machine has to let UDP port {server.Port} in.
                """);
        return null;
    }

    string? FindHost(string name)
    {
        try
        {
            address = Dns.GetHostAddresses(name, AddressFamily.InterNetwork)[0].ToString();
        }
        catch (Exception error) when (error is SocketException or ArgumentException) // the latter for 0.0.0.0 and names that are too long
        {
            return $"No machine is called \"{name}\". Try the address that your friend's game shows.";
        }

        howToJoin = DescribeJoining(command.HostPort == null ? name : $"{name}:{command.HostPort}");
        return null;
    }

    /// <summary>A room's name gets quotation marks if a terminal may read it otherwise, as in "Tom's room".</summary>
    string DescribeJoining(string host)
    {
        if (command.Room == CommandLine.UsualRoom) return $"--join {host}";
        return $"--join {host} --room {(command.Room!.All(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_') ? command.Room : $"\"{command.Room}\"")}";
    }
}
