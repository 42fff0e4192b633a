using RoomProtocol;
using RoomServer;
using Servers;
using Properties = System.Collections.Generic.Dictionary<string, object?>;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>Somebody takes all that the room server gives to one address, or to several. A player must still get a battle.</summary>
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

    /// <summary>Everybody in a battle knows the others' user ids, and anybody can connect with them, or from many addresses.</summary>
    [Fact]
    public void StrangersCloseNoRoomOfAPlayerWhoseLineIsCut()
    {
        var player = new Puppet("player", server);
        player.JoinBattle("room", """{ "mode": 103 }""");
        player.Dispose();
        for (var i = 0; i < 100; i++)
        {
            using var stranger = new Puppet("player", server, address: "elsewhere");
            stranger.JoinBattle($"empty {i}", """{ "mode": 103 }""");
        }

        var longMatch = $$"""{ "mode": 103, "text": "{{new string('x', 90_000)}}" }""";
        for (var i = 0; i < 600; i++) // more than the server has rooms
        {
            using var stranger = new Puppet($"stranger {i}", server, address: $"elsewhere {i % 16}");
            stranger.JoinBattle($"another {i}", longMatch);
        }

        var back = player.Restart();
        back.Rejoin("room");
        Assert.Equal((short?)0, back.Error);
    }

    /// <summary>Nobody in a room makes way, so a few addresses must not get all places.</summary>
    [Theory]
    [InlineData(8)] // more members than the server has connections
    [InlineData(1)] // more rooms than it has
    public void CrowdsInRoomsLeavePlacesForOthers(int members)
    {
        for (var i = 0; i < 2 * Many; i++)
            new Puppet($"member {i}", server, address: $"elsewhere {i % 8}").Ask(Operation.JoinOrCreate, new() { [Field.RoomName] = $"{i / 8 / members} {i % 8}" });

        AssertThatAPlayerGetsABattle();
    }

    /// <summary>The first player of a match to come creates its room.</summary>
    [Fact]
    public void NobodyCreatesTheRoomOfAMatchForHimself()
    {
        const string match = """{ "mode": 103, "players": [{ "6": "rival" }, { "6": "player" }] }""";
        static Properties Data(string text) => new() { ["RoomData"] = text };
        (string? Ticket, Action<Table> Change)[] tricks =
        [
            ("good", room => room[Field.RoomProperties] = Data("""{ "mode": 103, "players": [{ "6": "rival" }] }""")),
            (null, room => room[Field.RoomProperties] = Data("""{ "mode": 103 }""")),
            (null, room => room.Remove(Field.Plugins)),
            ("good", room => room[Field.RoomProperties] = new Properties(Data(match)) { ["a"] = new byte[199_000] }),
            ("good", room => room[Field.MaxPlayers] = 1),
            ("good", room => room[Field.PlayerTtl] = 1), // nobody could come back
        ];
        foreach (var (ticket, change) in tricks)
        {
            var guarded = new ManualServer(_ => null);
            var room = new Table
            {
                [Field.RoomName] = MatchName.For("room", match),
                [Field.PlayerTtl] = -1,
                [Field.Plugins] = new[] { TestRooms.Plugin },
                [Field.RoomProperties] = Data(match),
            };
            change(room);
            var rival = new Puppet("rival", guarded, ticket: ticket);
            rival.Ask(Operation.JoinOrCreate, room);
            Assert.NotEqual((short?)0, rival.Error);

            var player = new Puppet("player", guarded, ticket: "good");
            player.JoinBattle(MatchName.For("room", match), match);
            Assert.Equal((short?)0, player.Error);
        }
    }

    [Fact]
    public void PlayersMayNameTheirRoomSimilarly()
    {
        var player = new Puppet("player", server);
        player.JoinBattle("duel.sha256-1", """{ "mode": 103 }""");
        Assert.Equal((short?)0, player.Error);
    }

    [Fact]
    public void ABattlesPropertiesCannotBeFilledUp()
    {
        var rival = new Puppet("rival", server);
        rival.JoinBattle("room", """{ "mode": 103, "humans": 2 }""");
        rival.Ask(Operation.SetRoomProperties, new() { [Field.RoomProperties] = new Properties { ["a"] = new byte[199_000] } });
        Assert.Equal(RoomError.InvalidOperation, rival.Error);
        rival.Ask(Operation.SetPlayerProperties, new() { [Field.PlayerProperties] = new Properties { ["a"] = true } });
        Assert.Equal(RoomError.InvalidOperation, rival.Error);

        var player = new Puppet("player", server);
        player.JoinBattle("room", "", "{}");
        Assert.Equal((short?)0, player.Error);
    }

    [Fact]
    public void WhoComesBackTellsTheOthersNothingThatTheyKnow()
    {
        var (player, friend) = (new Puppet("player", server), new Puppet("friend", server));
        player.JoinBattle("room", """{ "mode": 103, "humans": 3 }""");
        friend.JoinBattle("room", "", $$"""{ "text": "{{new string('x', 20_000)}}" }""");
        var heard = player.HeardBytes;
        var back = friend.Restart();
        back.Rejoin("room");
        Assert.Equal((short?)0, back.Error);
        Assert.InRange(player.HeardBytes - heard, 1, 500);
    }

    [Fact]
    public void SomebodyWhoComesAndGoesLeavesTheRoomToOthers()
    {
        const string match = """{ "mode": 103, "humans": 3 }""";
        var player = new Puppet("player", server);
        player.JoinBattle("room", match);
        var stranger = new Puppet("stranger", server);
        for (var number = player.ActorNumber + 1; number <= 500; number++)
        {
            stranger.JoinBattle("room", match);
            stranger.Ask(Operation.Leave, []);
        }

        var friend = new Puppet("friend", server);
        friend.JoinBattle("room", match);
        Assert.Equal((short?)0, friend.Error);
        Assert.NotEqual(player.ActorNumber, friend.ActorNumber);
    }

    void AssertThatAPlayerGetsABattle()
    {
        var player = new Puppet("player", server);
        player.JoinBattle("battle", """{ "mode": 103 }""");
        player.ReportLoaded();
        Assert.True(player.IsAlive(player.Own));
    }
}
