using RoomProtocol;
using RoomServer;
using Servers;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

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

    /// <summary>Forgers may know both addresses, and the numbers of a connection and its messages are soon guessed.</summary>
    [Fact]
    public void NobodyElseEndsAPlayersBattle()
    {
        using var line = new LossyRelay(host.Port);
        using var client = new Puppet("client", line.Port);
        Pumping.Until(() => client.IsConnected, client);
        client.JoinBattle("room", """{ "mode": 103 }""");
        Pumping.Until(() => client.Units.Count > 0, client);
        Forge(line.ForgeUp, MessageKind.Event, Code.EarlyExit, []);
        Forge(line.ForgeUp, MessageKind.Operation, (byte)Operation.Close, []);
        Forge(line.Forge, MessageKind.Event, Code.GameOver, new() { [Key.GameOverContent] = "{}" });

        client.Ask(Operation.Leave, []);
        Pumping.Until(() => client.Error != null || client.HasFailed, client);
        Assert.Equal((0, null), (client.Error, client.Result));
    }

    static void Forge(Action<byte[]> send, MessageKind kind, byte code, Table content)
    {
        const int orderedChannel = 2;
        var message = new MessageWriter().Write(kind, code, 0, content);
        for (var connection = 0; connection < 4; connection++)
        {
            var header = (byte)(connection << 5);
            send(RawClient.WithChecksum([header, .. message]));
            for (byte number = 0; number < 32; number++) send(RawClient.WithChecksum([(byte)(header + DatagramKind.Reliable), number, 0, orderedChannel, .. message]));
        }
    }

    /// <summary>The server's own pings come at any time.</summary>
    DatagramKind Answer()
    {
        DatagramKind? kind = null;
        Pumping.Until(() => (kind = player.Hear()) is not (null or DatagramKind.Ping), () => { });
        return kind!.Value;
    }
}
