using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using RoomServer;
using Zarn;

namespace Nexo;

/// <summary>A room server for friends on other machines, which <c>--host</c> starts. Unlike the <see cref="LocalRoomServer"/>, its battles run in real time.</summary>
[NotForScripts]
public static class HostedRoomServer
{
    const int MaxAddresses = 3;

    /// <summary>Starts the server on all addresses of this machine.</summary>
    /// <exception cref="IOException">The port of the setting "server.roomPort" is taken.</exception>
    public static RoomHost Start() => new(LocalRoomServer.ReadSettings("Hosted room server"), NexoParams.GetParams().Port, IPAddress.Any);

    /// <summary>The addresses of this machine at which friends in its network can probably reach the server. There is none without an IPv4 network.</summary>
    public static IEnumerable<IPAddress> FindAddresses() => ChooseAddresses(ListAddresses());

    /// <summary>
    /// Chooses the addresses that other machines can probably reach. The network of a router is preferred, because those of virtual machines and containers
    /// have none; an address that the machine has given itself for want of a router is the last resort.
    /// </summary>
    internal static IEnumerable<IPAddress> ChooseAddresses(IEnumerable<(IPAddress Address, bool HasRouter)> addresses) => addresses
        .Where(found => IsIPv4(found.Address) && !IPAddress.IsLoopback(found.Address))
        .GroupBy(found => found.HasRouter ? 0 : IsSelfAssigned(found.Address) ? 2 : 1, found => found.Address)
        .MinBy(group => group.Key)?.Distinct().Take(MaxAddresses) ?? [];

    static IEnumerable<(IPAddress Address, bool HasRouter)> ListAddresses()
    {
        foreach (var adapter in NetworkInterface.GetAllNetworkInterfaces().Where(adapter => adapter.OperationalStatus == OperationalStatus.Up))
        {
            var properties = adapter.GetIPProperties();
            foreach (var router in properties.GatewayAddresses.Select(gateway => gateway.Address).Where(IsIPv4)) yield return (FindSource(router), true);
            foreach (var own in properties.UnicastAddresses) yield return (own.Address, false);
        }
    }

    /// <summary>
    /// The address from which this machine talks to another one. The server answers from there, so with a cable and Wi-Fi in one network, friends can use only
    /// one of the two addresses.
    /// </summary>
    static IPAddress FindSource(IPAddress other)
    {
        using var socket = new UdpClient(AddressFamily.InterNetwork);
        try
        {
            socket.Connect(other, NexoParams.UsualPort); // sends nothing
        }
        catch (SocketException)
        {
            return IPAddress.Any; // there is no way to it at the moment
        }

        return ((IPEndPoint)socket.Client.LocalEndPoint!).Address;
    }

    static bool IsIPv4(IPAddress address) => address.AddressFamily == AddressFamily.InterNetwork && !address.Equals(IPAddress.Any);

    static bool IsSelfAssigned(IPAddress address) => address.GetAddressBytes() is [169, 254, ..];
}
