using System.Text.RegularExpressions;
using Nexo;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;
using Puppet = Servers.Puppet;
using ServerKey = RoomServer.Key;

namespace QX4.Tests.Battle;

/// <summary>The game joins an escort in its last round, as it does after a restart.</summary>
public sealed class LateEscortTests : IDisposable
{
    const int LastRound = 4;

    readonly LogCapture log = new();
    readonly RoomHost server;
    readonly Puppet mate;

    /// <summary>The rounds before the last take a second each, while the game still loads.</summary>
    public LateEscortTests()
    {
        static string Shorten(string text) => Regex.Replace(text, "\"(loadSeconds|filmSeconds|flyTime|circleTime|landingTime)\": \\d+", "\"$1\": 1");

        server = new RoomHost(TestRooms.Settings with
        {
            Tables = BattleTables.Parse(Shorten(TestRooms.TableText)),
            Campaigns = new CampaignTables(name => Shorten(TestRooms.TextOf(name))),
        });
        mate = new Puppet("mate", server.Port);
        StartInHangar();
        Settings.Set("server.room", "127.0.0.1");
        Settings.Set("server.roomPort", $"{server.Port}");
        NexoHelper.MeetingRoom = "meeting";
    }

    static Vector3 Airliner => BattleContext.PrimeUnit!.Transform.Position;

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        mate.Dispose();
        server.Dispose();
    }

    [Fact]
    public void TheAirlinerHasLandedAndRollsOnWhenTheGameBecomesTheMaster()
    {
        Run(() => mate.IsConnected);
        mate.JoinBattle("meeting", """{ "mode": 114, "humans": 2 }""");
        Run(() => mate.ActorNumber != 0);
        Depart(GameMode.NEXO_ESCORTAIRBUS);
        Run(() => mate.Events.Exists(heard => heard.Code == Code.StartLoadBattlefield));
        mate.ReportLoaded();
        Run(() => mate.Info.GetValueOrDefault(ServerKey.RoundIndex) == LastRound && BattleContext.PrimeUnit.Exists() && BattleContext.EscortAirbusStage == LastRound);

        var route = CfgDataCollection.GetEscortAirbusCfgData();
        Run(() => ((NpcAirbusHierarchyKeeper)BattleContext.PrimeUnit!.Keeper!).AirbusControl!.IsLanded);
        Assert.Equal(route.GetAirbusPoint(2).Position, Airliner); // its master sends no states

        mate.Raise(Code.EarlyExit, null);
        Run(() => Vector3.Distance(route.GetAirbusPoint(2).Position, Airliner) > 100);
        log.AssertNoErrors();
    }

    void Run(Func<bool> isDone) => Pumping.Until(isDone, () =>
    {
        mate.Pump();
        Engine.Step();
    });
}
