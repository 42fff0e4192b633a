using Nexo;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;

namespace QX4.Tests.Battle;

/// <summary>A battle for flags as one player sees it.</summary>
public sealed class FlagBattleTests : IDisposable
{
    readonly LogCapture log = new();

    static string Board => Player.TextsOf("ScorePage");

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        log.AssertNoErrors();
    }

    [Fact]
    public void AFlagRidesOnItsCarrierScoresAtHomeAndStaysBehindWhenHeIsLost()
    {
        StartInHangar();
        Enter(GameMode.NEXO_ACT_CFB);
        foreach (var unit in Battlefield.OtherUnits) unit.Bridge!.Keeper.GetComponent<AIControl>()!.Enabled = false; // only the player moves
        Until(() => Flags.Count == 2);
        var (own, theirs) = (FlagOf(Own.Camp), FlagOf(Own.Camp == Camp.Red ? Camp.Blue : Camp.Red));
        Assert.EndsWith("|At its base|At its base", Board);

        FlyThrough(theirs);
        Until(() => BattleContext.PlayerUnitManager!.CaptureFlag);
        Assert.True(theirs.Transform.IsChildOf(BattleContext.Player!.Transform));
        Until(() => Board.EndsWith("|At its base|You"));
        Assert.Equal(LanguageManager.GetValue("TaskBringFlagHome"), Player.Task);

        FlyThrough(own);
        Until(() => Board.Contains("|1|"));
        Assert.Equal((null, 1), (theirs.Transform.Parent, Own.CompleteCaptureFlagCount));

        var thief = Battlefield.OtherUnits.First(unit => unit.Camp != Own.Camp);
        Game.CloudContainer.CaptureFlag(new() { [CloudMsgKey.HashCode] = thief.HashCode, [CloudMsgKey.Position] = own.BattleFlag.position });
        Until(() => own.Transform.IsChildOf(thief.Bridge!.Keeper.Transform));
        ShootDown(thief, Own);
        Until(() => Board.EndsWith("|Dropped|At its base")); // the room has said where it hangs
        FlyThrough(own);
        Until(() => Own.ReturnFlagCount == 1 && own.BattleFlag.position == own.FlagBase.position);

        FlyThrough(theirs);
        Until(() => theirs.Transform.Parent.Exists());
        Crash(Own);
        Until(() => theirs.BattleFlag.flagStatus == BattleFlagStatus.Idle && Board.EndsWith("|At its base|Dropped"));
        Assert.True(theirs.Exists() && theirs.WorldObject.ActiveInScene);
    }

    static List<FlagHierarchyKeeper> Flags => WorldObject.FindComponents<FlagHierarchyKeeper>();

    static FlagHierarchyKeeper FlagOf(Camp camp) => Flags.Single(flag => flag.BattleFlag.camp == camp);

    static void FlyThrough(FlagHierarchyKeeper flag)
    {
        Until(() => IsFlying);
        BattleContext.Player!.Transform.Position = flag.BattleFlag.position;
    }
}
