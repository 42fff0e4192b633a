using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>The Boss mode, with the legacy brain and the boss's film.</summary>
public sealed class BossTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player;

    public BossTests()
    {
        AiArena.Boot("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.BOSS)");
        var hands = new ManualInput();
        (Input.Source, player) = (hands, new Player(hands));
        Rng.Seed(1);
    }

    static List<UnitManager> Enemies => BattleContext.GetAllUnits().FindAll(unit => unit.Camp == Camp.Red);

    static bool HasResult => PageMgr.IsPageActive("ResultPage");

    public void Dispose()
    {
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void TheTestPilotBeatsTheFirstBossAndGoesOnToTheSecond()
    {
        Play(player.Fight(() => HasResult, 480));
        Engine.StepFor(0.5);
        Assert.Matches(@"VICTORY.*NEW RECORD.*Damage to the boss\|100 %", Result);
        Assert.Equal([1L, 1L], LunoEnvManager.Inst.Env.Run("return require('battle.Records').best(require('battle.modes.Boss'), 101)")); // also with two or three stars
        Assert.Matches($@"Used: rounds [1-9]\d* · missiles [1-9].*Power crystals \+{Preferences.GetInt("PowerCrystals")} ", Result);

        Play(player.Click("ResultPage", "FlyAgain"));
        Play(Until(() => !HasResult && Enemies.Count == 2));
        Assert.Equal((2, 1, 4), (BattleContext.MissionIndex, BattleContext.CurrentWave, BattleContext.MaxWave));
        Assert.True(HudPilotStatusMgr.Inst.HasPilot);
    }

    [Fact]
    public void APilotWhoDoesNothingIsShotDownAndSetsNoRecord()
    {
        Play(Until(() => HasResult, 480));
        Engine.StepFor(0.5);
        Assert.Contains("NO PLANES LEFT", Result);
        Assert.False(Preferences.HasKey("Record_Boss1_101_Figure"));
    }

    [Fact]
    public void TheFightIsLostWhenItsTimeIsUp()
    {
        Play(Until(() => Enemies.Count > 0));
        FightTimeMgr.Inst.Timing(1);
        Play(Until(() => HasResult));
        Engine.StepFor(0.5);
        Assert.Contains("TIME IS UP", Result);
    }

    [Fact]
    public void TheFilmStopsTheClockAndCanBeSkipped()
    {
        var boss = ReachFilm();
        var (time, place) = (FightTimeMgr.Inst.GameTime, boss.Transform.Position);
        Engine.StepFor(1);
        Assert.Equal((time, place), (FightTimeMgr.Inst.GameTime, boss.Transform.Position));
        Assert.Matches("Enter.*ANVIL.*pupils", TextsOf("FilmPage"));
        Assert.InRange(CameraManager.Inst.CurrentCamera!.WorldToViewportPoint(boss.Keeper!.Model!.Position).X, 0.4f, 0.6f);

        Play(player.Tap(Key.Enter));
        AssertFightGoesOn(boss, seconds: 1.5);
        Assert.Contains("Hold still", TextsOf("HUDPage"));
    }

    [Fact]
    public void APlayerWhoDiesInTheFilmComesBackToTheBoss()
    {
        var boss = ReachFilm(seconds: 0); // the HUD is still fading out
        Hit(BattleContext.PlayerUnitManager!);
        AssertFightGoesOn(boss, seconds: 9);
    }

    [Theory]
    [InlineData(180, 3)]
    [InlineData(181, 2)] // too slow for the star
    public void ABossWhoDiesInHisFilmLeavesTheCameraBehind(int seconds, int stars)
    {
        var boss = ReachFilm();
        LunoEnvManager.Inst.Env.Run($"require('battle.fight.Fight').Seconds = function() return {seconds} end");
        Hit(boss);
        Play(Until(() => HasResult));
        Assert.Equal([true], LunoEnvManager.Inst.Env.Run($"return BattleManager.result.stars == {stars}"));
        Assert.True(CameraManager.Inst.movieCamera.Exists() && CameraManager.IsCameraActive(CameraType.MainCam));
        Assert.False(PageMgr.IsPageActive("FilmPage") || PageMgr.IsPageActive("BossHudPage"));
    }

    [Fact]
    public void StartingAgainInTheFilmGivesAFreshFight()
    {
        ReachFilm();
        Play(player.Tap(Key.Escape));
        Play(player.Click("PausePage", "StartAgain"));
        Play(player.Click("ConfirmPage", "Right")); // three waves are lost
        Play(Until(() => Enemies.Count == 2, 20));
        Assert.True(PageMgr.IsPageActive("HUDPage") && !PageMgr.IsPageActive("FilmPage") && !PageMgr.IsPageActive("BossHudPage"));
        AssertFightGoesOn(ReachFilm(), seconds: 6);
    }

    static UnitManager ReachFilm(double seconds = 0.5)
    {
        foreach (var _ in Until(() => PageMgr.IsPageActive("FilmPage"), 40))
        {
            if (BattleContext.CurrentWave < 4) Enemies.ForEach(Hit);
            Engine.Step();
        }

        Engine.StepFor(seconds);
        return Assert.Single(Enemies);
    }

    static void AssertFightGoesOn(UnitManager boss, double seconds)
    {
        var place = boss.Transform.Position;
        Engine.StepFor(seconds);
        Assert.True(CameraManager.IsCameraActive(CameraType.MainCam) && !BattleManager.Inst.IsInMovie && !FadeControl.Inst.IsBlocking);
        Assert.True(PageMgr.IsPageActive("HUDPage") && PageMgr.IsPageActive("GuidePage") && PageMgr.IsPageActive("BossHudPage") && !PageMgr.IsPageActive("FilmPage"));
        Assert.Equal(Vector3.Zero, boss.Keeper!.Model!.LocalPosition);
        Assert.NotEqual(place, boss.Transform.Position);
    }

    static void Hit(UnitManager unit) =>
        Game.CloudContainer.ApplyDamageByLua(unit.HashCode, (byte)DamageSource.Missile, 1, 10_000, HashCodeMgr.PlayerHashCode, 0, 0);
}
