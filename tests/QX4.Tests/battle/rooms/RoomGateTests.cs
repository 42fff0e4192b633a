using RoomProtocol;
using RoomServer;
using Servers;

namespace QX4.Tests.Battle;

/// <summary>Single datagrams to a room server. Anybody can send one in somebody else's name.</summary>
public sealed class RoomGateTests : IDisposable
{
    readonly RoomHost host = new(TestRooms.Settings);
    readonly RawClient player;
    readonly RawClient stranger;

    public RoomGateTests() => (player, stranger) = (new RawClient(host.Port, "player"), new RawClient(host.Port, "stranger"));

    public void Dispose()
    {
        player.Dispose();
        stranger.Dispose();
        host.Dispose();
    }

    /// <summary>The second time is a game that was killed and started again behind the same port, while the server still has its old connection.</summary>
    [Fact]
    public void WhoeverReceivesTheServersAnswersConnectsAtTheSecondRequest()
    {
        for (var i = 0; i < 2; i++)
        {
            player.Send(stranger.NextRequest());
            Assert.Equal(DatagramKind.Disconnect, Answer());
            player.Connect();
            Assert.Equal(DatagramKind.ConnectAccept, Answer());
        }
    }

    [Fact]
    public void ADatagramInTheServersNameEndsNoConnection()
    {
        using var line = new LossyRelay(host.Port);
        using var client = new Puppet("client", line.Port);
        Pumping.Until(() => client.IsConnected, client);
        line.Forge(RawClient.WithChecksum(stranger.NextRequest()));
        line.Forge(RawClient.WithChecksum((byte)DatagramKind.PeerNotFound, 1));
        client.Ask(Operation.JoinLobby, []);
        Pumping.Until(() => client.Error != null || client.HasFailed, client);
        Assert.Equal((short?)0, client.Error);
    }

    [Fact]
    public void ADatagramInAPlayersNameEndsNoConnection()
    {
        player.Connect();
        Answer();
        player.Connect();
        Answer();
        player.Send(stranger.NextRequest());
        player.Send((byte)DatagramKind.PeerNotFound, 1);
        player.Ping();
        Assert.Equal([DatagramKind.Disconnect, DatagramKind.Pong], [Answer(), Answer()]);
    }

    /// <summary>The server's own pings come at any time.</summary>
    DatagramKind Answer()
    {
        DatagramKind? kind = null;
        Pumping.Until(() => (kind = player.Hear()) is not (null or DatagramKind.Ping), () => { });
        return kind!.Value;
    }
}
