using Servers;

namespace QX4.Tests.Battle;

/// <summary>Somebody takes all that the room server gives to one address. A player with the same address must still get a battle.</summary>
public sealed class RoomLimitTests
{
    const int Many = 2100;

    readonly ManualServer server = new();

    [Fact]
    public void SilentConnectionsMakeWayAndArePartedWith()
    {
        var fighters = server.StartBattle(103, players: 2);
        Puppet[] crowd = [.. Enumerable.Range(0, Many).Select(i => new Puppet($"silent {i}", server))];
        AssertThatAPlayerGetsABattle();

        server.Advance(125);
        Assert.DoesNotContain(crowd, puppet => puppet.IsConnected);
        Assert.All(fighters, fighter => Assert.True(fighter.IsConnected));
    }

    [Fact]
    public void EmptyRoomsMakeWay()
    {
        var fighters = server.StartBattle(103, players: 2);
        for (var i = 0; i < Many; i++)
        {
            using var founder = new Puppet($"founder {i}", server);
            founder.JoinBattle($"empty {i}", """{ "mode": 103 }""", emptyRoomTtl: 300_000);
        }

        AssertThatAPlayerGetsABattle();
        Assert.All(fighters, fighter => Assert.True(fighter.IsAlive(fighter.Own)));
    }

    /// <summary>Everybody in a battle knows the others' user ids, and anybody can connect with them.</summary>
    [Fact]
    public void AStrangerWithTheSameIdClosesNoRoomOfAPlayerWhoseLineIsCut()
    {
        var player = new Puppet("player", server);
        player.JoinBattle("room", """{ "mode": 103 }""");
        player.Dispose();
        for (var i = 0; i < 100; i++)
        {
            using var stranger = new Puppet("player", server, address: "elsewhere");
            stranger.JoinBattle($"empty {i}", """{ "mode": 103 }""");
        }

        var back = player.Restart();
        back.Rejoin("room");
        Assert.Equal((short?)0, back.Error);
    }

    void AssertThatAPlayerGetsABattle()
    {
        var player = new Puppet("player", server);
        player.JoinBattle("battle", """{ "mode": 103 }""");
        player.ReportLoaded();
        Assert.True(player.IsAlive(player.Own));
    }
}
