/*
 * Drives a room server with random traffic and returns its log, in which a fault can then be
 * searched for. Run starts one battle after another, takes a plausible message from Sample,
 * sometimes damages it, and lets a randomly picked member send it. Server time moves only a small
 * step after each message. The choices made here all draw on one Mutator built from the seed, so a
 * run can be repeated with the same arguments.
 */
using RoomProtocol;
using RoomServer;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Servers;

/// <summary>Sends random and mutated messages from the members of running battles of every kind.</summary>
public static class ServerFuzz
{
    const int MessagesPerBattle = 1000;

    static readonly int[] modes = [103, 107, 108, 109, 110, 100, 106];

    /// <returns>The server's log, in which <see cref="IsFault"/> should hold for no line.</returns>
    public static List<string> Run(int messages, int seed)
    {
        var server = new ManualServer();
        var mutator = new Mutator(seed);
        var writer = new MessageWriter();
        // Rounds up to whole battles: 1500 messages asked for give two battles and 2000 messages.
        // All seven modes get a turn only when more than 6000 are asked for.
        for (var battle = 0; battle * MessagesPerBattle < messages; battle++)
        {
            var room = $"room {battle}";
            var puppets = server.StartBattle(modes[battle % modes.Length], players: 2, room);
            int[] units = [.. puppets[0].Units.Keys];
            for (var i = 0; i < MessagesPerBattle; i++)
            {
                var puppet = mutator.Pick(puppets);
                // An earlier message may have cost this member its connection, so it rejoins
                // before it sends again.
                if (!puppet.IsConnected) puppet.Reconnect();
                var (kind, code, content) = Sample(mutator, units, room);
                // One message in ten may get a code that does not fit its content, so that
                // handlers meet fields meant for others.
                if (mutator.Random.Next(10) == 0) code = (byte)mutator.Random.Next(256);
                // 0 mutates the values before they are written, 1 mutates the written bytes, and 2
                // sends the message intact. A state message is built without the content or the
                // code, so 0 leaves it unchanged.
                var way = mutator.Random.Next(3);
                var message = kind == MessageKind.State ? State(writer) : writer.Write(kind, code, 0, way == 0 ? mutator.MutateValue(content) : content);
                puppet.Send(way == 1 ? mutator.Mutate(message) : message);
                server.Advance(0.05);
            }

            foreach (var puppet in puppets) puppet.Dispose();
        }

        return server.Log;
    }

    public static bool IsFault(string logLine) => logLine.Contains("server fault");

    static ReadOnlySpan<byte> State(MessageWriter writer)
    {
        writer.BeginState(0, 0, 0);
        writer.AddView(10001, new byte[33]);
        writer.AddView(501, new byte[33]);
        return writer.Written;
    }

    static (MessageKind, byte, Table) Sample(Mutator mutator, int[] units, string room)
    {
        var random = mutator.Random;
        // The tests run in turn, so the shares are 2% requests, 1.96% rejoins, 9.6% states and
        // about 86.4% events. The upper bound of Next is exclusive, hence the + 1 that includes
        // Close.
        if (random.Next(50) == 0) return (MessageKind.Operation, (byte)random.Next((int)Operation.Close + 1), Request(mutator, room));
        if (random.Next(50) == 0) return (MessageKind.Operation, (byte)Operation.Rejoin, new() { [Field.RoomName] = room });
        if (random.Next(10) == 0) return (MessageKind.State, 0, []);

        // ApplyDamage fills three of the fourteen places to be drawn more often than the rest.
        var code = mutator.Pick([Code.ApplyDamage, Code.ApplyDamage, Code.ApplyDamage, Code.CannonFire, Code.MissileFire, Code.DecoyFire,
            Code.SetMissileTargetNull, Code.ChangeSceneState, Code.UpdateActorProperty, Code.PrepareToRejoinGrouop, Code.SendCommand,
            Code.CaptureFlag, Code.ReturnFlag, Code.CompletedCaptureFlag]);
        // One table serves all these codes, so it carries fields that a given code may not use.
        // Target and attacker are drawn separately and can be the same unit.
        return (MessageKind.Event, code, new()
        {
            [Key.HashCode] = mutator.Pick(units),
            [Key.AttackerHashCode] = mutator.Pick(units),
            [Key.DamageSource] = (byte)random.Next(9),
            [Key.Damage] = random.NextSingle() * 60,
            [Key.FireId] = random.Next(),
            [Key.WeaponId] = 1,
            [Key.IsCannonPressed] = false,
            [Key.CannonConsumeCount] = 10,
            [Key.UniqueIndex] = random.Next(500),
            [Key.NeedResponse] = true,
        });
    }

    static Table Request(Mutator mutator, string room) => new()
    {
        [Field.RoomName] = mutator.Pick([room, room, "other"]),
        [Field.IsInactive] = true,
        [Field.ActorNumber] = mutator.Random.Next(4),
        [Field.Filter] = "C0 >= 1 AND C1 = 'a'",
        [Field.Plugins] = new[] { TestRooms.Plugin },
        [Field.RoomProperties] = new Dictionary<string, object?> { ["RoomData"] = """{"mode":103,"level":3,"wait":0,"bots":[{"102":20002,"7":"a","186":[1]}]}""" },
        [Field.PlayerProperties] = new Dictionary<string, object?> { ["Actor"] = """{"7":"b","37":1,"71":true,"56":{"1":[2,{"a":0.5}]},"238":"[3]","185":[]}""" },
    };
}
