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

/// <summary>The game joins a campaign in its last round, as it does after a restart.</summary>
public sealed class LateCampaignTests : IDisposable
{
    readonly LogCapture log = new();
    readonly RoomHost server;
    readonly Puppet mate;

    /// <summary>The rounds before the last take a second each, while the game still loads.</summary>
    public LateCampaignTests()
    {
        static string Shorten(string text) => Regex.Replace(text, "\"(loadSeconds|filmSeconds|flyTime|circleTime|landingTime|roundTime1|shieldData2)\": \\d+", "\"$1\": 1")
            .Replace("\"shieldData3\": \"10,40,15\"", "\"shieldData3\": \"0,400,1\"");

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
        JoinInRound(4, GameMode.NEXO_ESCORTAIRBUS);
        Run(() => BattleContext.PrimeUnit.Exists() && BattleContext.EscortAirbusStage == 4);

        var route = CfgDataCollection.GetEscortAirbusCfgData();
        Run(() => ((NpcAirbusHierarchyKeeper)BattleContext.PrimeUnit!.Keeper!).AirbusControl!.IsLanded);
        Assert.Equal(route.GetAirbusPoint(2).Position, Airliner); // its master sends no states

        mate.Raise(Code.EarlyExit, null);
        Run(() => Vector3.Distance(route.GetAirbusPoint(2).Position, Airliner) > 100);
        log.AssertNoErrors();
    }

    [Fact]
    public void TheOrderIsAboutWhatIsLeftOfTheDroneCarrier()
    {
        JoinInRound(3, GameMode.NEXO_AirIntercept);
        var lost = mate.Units.Keys.First(unit => AICfg.IsDroneCarrierEngine(mate.Get<int>(unit, ServerKey.AIId)) && mate.Get<int>(unit, ServerKey.UnitFlag) < 6);
        mate.Hit(lost, 1e4f);
        Pumping.Until(() => !mate.IsAlive(lost), mate);
        Run(() => PageMgr.IsPageActive("ScorePage"));
        Assert.Equal(("TaskInterceptEngines, Engines: 5", 0), (Order(), RoomClient.Dropped.Total));

        var engines = Battlefield.AllUnits.Where(unit => AICfg.IsDroneCarrierEngine(unit.AI) && unit.UnitFlag < 6).ToList();
        foreach (var engine in engines) mate.Hit(engine.HashCode, 1e4f);
        Run(() => engines.TrueForAll(engine => !engine.IsAlive));
        Run(() => Order() == "TaskInterceptCore, Core");
        log.AssertNoErrors();

        static string? Order() => LunoEnvManager.Inst.Env.Run("return require('battle.Guide').task.text .. ', ' .. require('battle.modes.AirIntercept').notes[2].text")[0] as string;
    }

    void JoinInRound(int round, GameMode mode)
    {
        Run(() => mate.IsConnected);
        mate.Meet("meeting", $$"""{ "mode": {{(int)mode}}, "humans": 2 }""");
        Run(() => mate.ActorNumber != 0);
        Depart(mode);
        Run(() => mate.Events.Exists(heard => heard.Code == Code.StartLoadBattlefield));
        mate.ReportLoaded();
        Pumping.Until(() => mate.Info.GetValueOrDefault(ServerKey.RoundIndex) == round, mate); // the game loads only now, and hears of no earlier round
    }

    void Run(Func<bool> isDone) => Pumping.Until(isDone, () =>
    {
        mate.Pump();
        Engine.Step();
    });
}
