using RoomProtocol;
using RoomServer;
using Servers;

namespace QX4.Tests.Battle;

/// <summary>Single datagrams to a room server. Anybody can send one in a player's name.</summary>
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
    public void AForgedDatagramEndsNoConnection()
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
