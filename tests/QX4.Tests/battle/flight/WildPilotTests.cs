using QX4.Tests.Battle;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests;

/// <summary>The whole plane with the battle's cameras, and a pilot who does everything at the wrong moment.</summary>
public class WildPilotTests : UnitFixture
{
    static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.Q, Key.E, Key.R, Key.F, Key.V, Key.LeftShift, Key.LeftControl];

    readonly ManualInput devices = new();
    readonly PlayerPlaneHierarchyKeeper keeper;

    public WildPilotTests()
    {
        Input.Source = devices;
        BattleContext.GameMode = GameMode.SURVIVAL;
        LunoEnvManager.Inst.Env.Run("""
            package.loaded['battle.BattleManager'] = true
            _BattleManager = { new = function() return setmetatable({}, { __index = function() return function() end end }) end }
            """);
        new WorldObject("Battle").AddComponent<BattleManager>();
        Engine.Instantiate(Loader.PrefabLoader("map_prefab_BattleView")!);
        keeper = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        keeper.Transform.Position = new Vector3(0, 2000, 0);
        BattleContext.SetPlayer(keeper.WorldObject, 101);
        var data = PlaneData(Me);
        data[CloudMsgKey.BornAniIdx] = new[] { 0, 0 };
        keeper.UnitManager!.BuildUnit(data);
    }

    [Fact]
    public void ASpeedKeyHeldThroughTheEntryCounts()
    {
        devices.Press(Key.LeftShift);
        Engine.StepFor(6);
        Assert.True(keeper.PlayerPlaneAction!.InSpeedUp);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(25)]
    public void AllComesToRestAfterKeysViewsPausesAndTheAutoPilot(int framesPerSecond)
    {
        using var log = new LogCapture();
        var random = new RandomSource(framesPerSecond);
        var fly = keeper.FlyController;
        keeper.PlayerPlaneAction!.ReduceEnergy(-100_000);
        Engine.StepFor(6);
        for (var round = 0; round < 60; round++)
        {
            keeper.Transform.Position = new Vector3(random.Range(-9000f, 9000f), random.Range(4000f, 5200f), 0);
            for (var frame = 0; frame < 10 * framesPerSecond; frame++)
            {
                foreach (var key in keys)
                    if (random.Chance(0.6f / framesPerSecond))
                        devices.Press(key);
                    else if (random.Chance(3f / framesPerSecond))
                        devices.Release(key);

                if (random.Chance(0.1f)) devices.MovePointerBy(new Vector2(random.Range(-300f, 300f), random.Range(-300f, 300f)));
                if (random.Chance(0.01f)) TimeEx.PauseTime();
                if (random.Chance(0.2f)) TimeEx.ResumeTime();
                Engine.Step(1.0 / framesPerSecond);
            }

            TimeEx.ResumeTime();
            foreach (var key in keys) devices.Release(key);
            for (var frame = 0; frame < 15 * framesPerSecond; frame++)
            {
                if (frame == 4 * framesPerSecond) keeper.Transform.Position = new Vector3(0, 1500, 0);
                Engine.Step(1.0 / framesPerSecond);
            }

            ManoeuvreTests.AssertRest(fly);
            Assert.False(fly.pilotSystem.isAutoPiloting);
        }

        log.AssertNoErrors();
    }
}
