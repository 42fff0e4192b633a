using System.Text.Json;
using System.Text.Json.Nodes;
using Nexo;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;
using Puppet = Servers.Puppet;

namespace QX4.Tests.Battle;

/// <summary>Other players send what the server lets through and no real game would say. The game must fly on, and see them.</summary>
public sealed class HostilePeerTests : IDisposable
{
    const string Room = "meeting";
    const string NoName = """ "7": "" """;

    readonly LogCapture log = new();
    readonly RoomHost server = new(TestRooms.Settings);
    readonly List<Puppet> peers = [];

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        peers.ForEach(peer => peer.Dispose());
        server.Dispose();
    }

    [Fact]
    public void AbsurdPlanesPilotsAndFloodsOfShotsDoNotSpoilTheBattle()
    {
        StartInHangar();
        string[] entrants =
        [
            Entrant("""  "56": { "101": { "Id": "x", "CfgId": [1], "Exp": 1e30, "Skill": { "1": { "id": null, "lv": "y" } } } }  """),
            Entrant("""  "56": { "101": { "Id": 1, "CfgId": 99999, "Coat": -1, "Skill": { "1": { "id": 99999, "lv": -5 } } } }, "186": [-1, 99999], "238": [-1, 99999]  """),
            Entrant($"""  "7": "{string.Concat(Enumerable.Repeat("<size=900>{0}%s\\n", 30))}", "235": "[[", "118": 2000000000, "179": -1  """),
            Entrant("""  "235": "{ \"1\": \"x@y\", \"2\": \"99999@9_9_9_9\" }"  """, ids: 99999),
            Entrant(NoName, values: 1e9),
            Entrant(NoName, values: -1e9),
            Entrant(NoName, values: 0),
        ];
        foreach (var entrant in entrants) Join(entrant);
        Settings.Set("server.room", "127.0.0.1");
        Settings.Set("server.roomPort", $"{server.Port}");
        NexoHelper.MeetingRoom = Room;
        Depart(GameMode.NEXO_ACT_MELEE);
        Run(() => IsFlying && peers.TrueForAll(peer => peer.Units.Count > 0));

        peers.ForEach(Flood);
        Run(() => peers.TrueForAll(peer => Battlefield.GetPlayerAgent(peer.Own)!.TotalDamage > 0));
        Engine.StepFor(2);

        Assert.Contains("more shots than a unit can fire", server.Dropped.Reasons);
        Assert.Equal(8, BattleContext.GetAllUnits().Count);
        Assert.All(Battlefield.AllPlayers, player => Assert.Matches(@"^.{0,32}\z", player.NickName));
        Battlefield.OtherUnits.ForEach(unit => ShootDown(unit, Own));
        Run(() => Own.KillCount == peers.Count);
        Assert.DoesNotContain(log.Lines.ToArray(), line => line.StartsWith("Error", StringComparison.Ordinal) && !line.Contains("There is no asset"));
    }

    /// <param name="ids">Replaces the ids of plane, coat and weapons.</param>
    /// <param name="values">Replaces all their other numbers but the hit points.</param>
    static string Entrant(string members, int? ids = null, double? values = null)
    {
        var table = JsonNode.Parse(TestRooms.TableText, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
        var plane = table["stockPlane"]!.AsObject();
        foreach (var set in plane.Select(member => member.Value!.AsObject()))
            foreach (var name in set.Select(member => member.Key).Where(name => name != "HP").ToArray())
                if ((name.EndsWith("Id", StringComparison.Ordinal) ? ids : values) is { } value) set[name] = value;

        return $$"""{ {{members}}, "185": [{{plane.ToJsonString()}}] }""";
    }

    /// <summary>The hit comes last, so its answer shows that the shots have arrived.</summary>
    static void Flood(Puppet peer)
    {
        for (var fireId = 1; fireId <= 200; fireId++)
        {
            foreach (var code in (byte[])[Code.MissileFire, Code.DecoyFire, Code.CannonFire, Code.ReleaseColorSmoke])
            {
                peer.Raise(code, new Dictionary<byte, object?>
                {
                    [CloudMsgKey.HashCode] = peer.Own,
                    [CloudMsgKey.FireId] = fireId,
                    [CloudMsgKey.WeaponId] = fireId,
                    [CloudMsgKey.TargetHashCode] = Own.HashCode,
                    [CloudMsgKey.IsCannonPressed] = true,
                    [CloudMsgKey.CannonLeftTime] = float.MaxValue,
                    [CloudMsgKey.ColorSmokeId] = fireId,
                });
            }
        }

        peer.Hit(Own.HashCode, 1);
    }

    void Join(string entrant)
    {
        var peer = new Puppet($"peer {peers.Count}", server.Port);
        peers.Add(peer);
        Pumping.Until(() => peer.IsConnected, peer);
        peer.Meet(Room, """{ "mode": 109, "humans": 8, "wait": 240 }""", entrant);
        Pumping.Until(() => peer.Error != null, peer);
        Assert.Equal((short)0, peer.Error);
    }

    void Run(Func<bool> isDone) => Pumping.Until(isDone, () =>
    {
        peers.ForEach(peer => peer.Pump());
        Engine.Step();
    });
}
