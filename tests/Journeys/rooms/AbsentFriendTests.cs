using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;
using Puppet = Servers.Puppet;

namespace QX4.Tests.Battle;

/// <summary>What a friend sees, and what he is paid, whose line is down or whose game is killed just when the room decides something.</summary>
public sealed class AbsentFriendTests : IDisposable
{
    readonly LogCapture log = new();
    readonly RoomHost server = new(TestRooms.Settings);
    readonly RealTimePace pace = new();
    readonly LossyRelay relay;
    readonly Puppet mate;

    public AbsentFriendTests()
    {
        relay = new LossyRelay(server.Port) { DelayMs = 20 };
        mate = new Puppet("mate", server.Port);
        StartInHangar();
        Settings.Set("server.room", "127.0.0.1");
        Settings.Set("server.roomPort", $"{relay.Port}");
        NexoHelper.MeetingRoom = "meeting";
        Run(() => mate.IsConnected);
    }

    static FlagHierarchyKeeper[] Flags => [.. WorldObject.FindComponents<FlagHierarchyKeeper>()];

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        mate.Dispose();
        relay.Dispose();
        server.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void WhoseLineIsDownAtTheEndSeesTheResultAndIsPaid()
    {
        Fight(GameMode.NEXO_VER_1V1);
        relay.Loss = 1;
        mate.Ask(Operation.Leave, []);
        Run(() => PageMgr.IsPageActive("PopPageWifiBroken"));
        relay.Loss = 0;
        Run(() => PageMgr.IsPageActive("RoomResultPage"));
        Assert.StartsWith(LanguageManager.GetValue("WonByLeaving"), Player.TextsOf("RoomResultPage"), StringComparison.OrdinalIgnoreCase);
        Assert.InRange(Preferences.GetInt("PowerCrystals"), 1, 20);
        Assert.False(PageMgr.IsPageActive("PopPageWifiBroken"));
    }

    /// <summary>The game notices a dead line after some seconds, and shows what the plane has touched until then.</summary>
    [Fact]
    public void AFlagThatIsBroughtHomeAsTheLineFailsIsAPoint()
    {
        Fight(GameMode.NEXO_ACT_CFB);
        Run(() => Flags.Length == 2);
        Touch(isOwn: false);
        Run(() => BattleContext.PlayerUnitManager!.CaptureFlag);
        Touch(isOwn: true);
        Run(() => Own.CompleteCaptureFlagCount == 1);

        void Touch(bool isOwn)
        {
            relay.Loss = 1;
            BattleContext.Player!.Transform.Position = Flags.Single(flag => (flag.BattleFlag.camp == Own.Camp) == isOwn).BattleFlag.position;
            Run(() => PageMgr.IsPageActive("PopPageWifiBroken"));
            relay.Loss = 0;
            Run(() => RoomClient.IsInRoom && !PageMgr.IsPageActive("PopPageWifiBroken"));
        }
    }

    /// <summary>He has chosen the next one, and would wonder where his plane is.</summary>
    [Fact]
    public void WhoseGameWasKilledReadsThatTheBattleHasEndedWithoutHim()
    {
        using var killed = new Puppet("killed", server.Port);
        Pumping.Until(() => killed.IsConnected, killed);
        foreach (var friend in new[] { mate, killed }) friend.Meet("meeting", $$"""{ "mode": {{(int)GameMode.NEXO_VER_1V1}}, "humans": 2 }""");
        Pumping.Until(() => mate.Units.Count == 2 && killed.Units.Count == 2, mate, killed);
        killed.Dispose();
        Pumping.Until(() => mate.Heard<object>(Code.PlayerLeaveBattlefiled).Any(), mate); // or the duel could end before his goodbye arrives, and he would have been there
        mate.Ask(Operation.Leave, []);
        Run(() => mate.Error == 0);

        Preferences.SetString("LastRoomKey", $"{killed.RejoinKey} 127.0.0.1:{relay.Port} {killed.Room}");
        Depart(GameMode.NEXO_VER_1V1);
        Run(() => Player.TextsOf("CurtainPage").Contains(LanguageManager.GetValue("RoomBattleMissed"))); // this page covers all tips
        Assert.NotEqual(killed.Room, RoomClient.Room!.Name);
    }

    void Fight(GameMode mode)
    {
        Depart(mode);
        Run(() => RoomClient.IsInRoom);
        mate.Meet("meeting", $$"""{ "mode": {{(int)mode}}, "humans": 2 }""");
        Run(() => IsFlying);
    }

    void Run(Func<bool> isDone) => Pumping.Until(isDone, () =>
    {
        mate.Pump();
        Engine.Step(pace.WaitForFrame());
    });
}
