using System.Net;
using System.Net.Sockets;
using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>A game that hosts a room for friends on other machines.</summary>
public sealed class HostedRoomTests : IDisposable
{
    /// <summary>An address of this machine on which no server listens that is only for its own games.</summary>
    static readonly IPAddress open = IPAddress.Parse("127.0.0.2");

    public HostedRoomTests()
    {
        Engine.Reset();
        new WorldObject().AddComponent<NexoPlugin>().WorldObject.AddComponent<NexoPluginServer>();
        Settings.Set("server.roomPort", $"{FreePort()}");
    }

    public void Dispose() => Engine.Reset();

    [Fact]
    public void OnlyAHostListensToOtherMachines()
    {
        using (new UdpClient(new IPEndPoint(open, LocalRoomServer.Inst.Port)))
        {
            // The address would be taken if the built-in server listened there too.
        }

        using var host = HostedRoomServer.Start();
        Assert.Throws<IOException>(HostedRoomServer.Start);
        Assert.Throws<SocketException>(() => new UdpClient(new IPEndPoint(open, host.Port)));
    }

    [Fact]
    public void AFriendsBattleGoesOnWhileThisGameIsPaused()
    {
        using var host = HostedRoomServer.Start();
        Settings.Set("server.room", LocalRoomServer.Address);
        NexoPlugin.OnJoinedRoomEvent += () => GameRoomMgr.Inst.CanLoadBattlefield = false;
        NexoHelper.EnterRoom("duel", """{ "mode": 100 }""").Forget();
        Until(() => GameRoomMgr.Inst.GameStarted);

        var times = new List<int>();
        RoomClient.EventReceived += (code, parameters, _) =>
        {
            if (code == PlaneEventCode.SyncTime) times.Add(((Dictionary<byte, object?>)parameters[RoomClient.ContentKey]!).GetInt(CloudMsgKey.GameTime));
        };
        NexoClient.RaiseEvent(PlaneEventCode.ChangeSceneState, true);
        TimeEx.PauseTime();
        Until(() => times.Count > 1 && times[^1] > 900);
    }

    [Fact]
    public void WhoGetsIntoNoBattleReadsWhy()
    {
        Settings.Set("server.room", LocalRoomServer.Address);
        using (new RoomHost(TestRooms.Settings with { MaxConnections = 0 }, NexoParams.GetParams().Port))
            Assert.Equal("RoomFull", WhyNot());

        using var host = HostedRoomServer.Start();
        Assert.Equal("HostHasLeft", WhyNot(meanwhile: host.Dispose));
    }

    [Theory]
    [InlineData("the network of a router", "172.17.0.1 192.168.1.5! 127.0.0.1", "192.168.1.5")]
    [InlineData("two ways into it", "192.168.1.5! 192.168.1.6! fe80::1!", "192.168.1.5 192.168.1.6")]
    [InlineData("a cable or a switch", "169.254.3.4 10.0.0.1", "10.0.0.1")]
    [InlineData("a cable without any set-up", "169.254.3.4 127.0.0.1", "169.254.3.4")]
    [InlineData("many virtual networks", "10.0.0.1 10.0.1.1 10.0.2.1 10.0.3.1", "10.0.0.1 10.0.1.1 10.0.2.1")]
    [InlineData("IPv6 only", "127.0.0.1 fd00::2!", "")]
    public void FriendsAreToldTheAddressesThatTheyCanReach(string network, string addresses, string told)
    {
        var found = addresses.Split(' ').Select(address => (IPAddress.Parse(address.TrimEnd('!')), HasRouter: address.EndsWith('!')));
        Assert.True(told == string.Join(' ', HostedRoomServer.ChooseAddresses(found)), network);
    }

    /// <param name="meanwhile">Happens while the player waits in the room.</param>
    /// <returns>A key, because no language is loaded.</returns>
    static string WhyNot(Action? meanwhile = null)
    {
        string? reason = null;
        NexoHelper.MeetingRoom = "duel";
        NexoHelper.EnterBattle("""{ "mode": 100, "humans": 2 }""", "{}", text => reason = text);
        if (meanwhile != null) Until(() => RoomClient.IsInRoom);
        meanwhile?.Invoke();
        Until(() => reason != null);
        return reason!;
    }

    static int FreePort()
    {
        using var socket = new UdpClient(new IPEndPoint(IPAddress.Any, 0));
        return ((IPEndPoint)socket.Client.LocalEndPoint!).Port;
    }

    static void Until(Func<bool> isDone) => Pumping.Until(isDone, () => Engine.Step());
}
