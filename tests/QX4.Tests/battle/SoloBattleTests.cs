using Nexo;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>From the hangar into a solo battle and back, with the shipped scenes and scripts.</summary>
public sealed class SoloBattleTests : IDisposable
{
    readonly LogCapture log = new();

    public SoloBattleTests()
    {
        Engine.Reset();
        new WorldObject("Settings").AddComponent<LanguageManager>().LoadLanguage();
        Engine.Keep(WorldObject.Find("Settings")!);
        var room = new WorldObject().AddComponent<NexoPlugin>().WorldObject;
        room.AddComponent<NexoPluginServer>();
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        LunoEnvManager.Inst.Init();
        Scenes.Load("scene_Level2");
        Engine.Step();
    }

    public void Dispose() => log.Dispose();

    [Fact]
    public void LeavingAndFlyingAgainLeavesNothingBehind()
    {
        var left = new List<int>();
        for (var flight = 0; flight < 3; flight++)
        {
            Begin(GameMode.SURVIVAL);
            var start = BattleContext.PlayerPosition;
            Engine.StepFor(1);
            Assert.InRange(Vector3.Distance(start, BattleContext.PlayerPosition), 150, 250);

            LunoEnvManager.Inst.Env.Run("BattleManager:Leave()");
            Engine.StepFor(1);
            Assert.Equal("Level2", Scenes.Active.Name);
            Assert.False(BattlefieldMgr.Exist);
            Assert.Empty(BattleContext.GetAllUnits());
            left.Add(WorldObject.FindComponents<Transform>(includeInactive: true).Count);
        }

        Assert.Equal(left[1], left[2]);
        Assert.DoesNotContain(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    static void Begin(GameMode mode)
    {
        LunoEnvManager.Inst.Env.Run($"require('battle.Flight').begin({(int)mode})");
        for (var i = 0; i < 120 && !(BattlefieldMgr.Exist && GameRoomMgr.Inst.FinishLoadBattlefield); i++) Engine.Step();
        Assert.True(BattleContext.Player.Exists());
    }
}
