using Nexo;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;

namespace QX4.Tests.Battle;

/// <summary>The escort, played in a room on the server inside the game.</summary>
public sealed class EscortTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player = StartInHangar();

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
    }

    [Fact]
    public void WhoSkipsTheFilmFightsAtOnceAndTheBattleIsLostWithTheAirliner()
    {
        Depart(GameMode.NEXO_ESCORTAIRBUS);
        Until(() => PageMgr.IsPageActive("HUDPage"));
        Assert.Equal(1, FadeControl.Inst.Darkness); // the battle is not seen before its film
        Until(() => PageMgr.IsPageActive("FilmPage"));
        Engine.StepFor(1);
        Player.Play(player.Tap(Key.Enter));
        Until(() => Player.Task != "");
        Assert.Equal(LanguageManager.GetValue("EscortTask1"), Player.Task); // there is no other player to wait for
        Until(() => PageMgr.IsPageActive("ScorePage") && BattleContext.EscortAirbusStage == 1);
        Engine.StepFor(0.5);
        Assert.InRange(Battlefield.GameTime, 20_000, 23_000);
        Engine.Step(3600); // the machine sleeps
        Assert.InRange(Battlefield.GameTime, 20_000, 24_000); // or the vehicles would drive on to their goals
        Assert.InRange(Vector3.Distance(BattleContext.PrimeUnit!.Transform.Position, CfgDataCollection.GetEscortAirbusCfgData().GetAirbusPoint(0).Position), 0, 300);

        var airliner = Battlefield.AllUnits.Find(unit => unit is AirbusAgent)!;
        ShootDown(airliner, Battlefield.AllUnits.Find(unit => unit.Camp == Camp.Red)!);
        Until(() => PageMgr.IsPageActive("RoomResultPage"));
        Assert.StartsWith("AIRLINER LOST|Airliner 0\u00a0%", Player.TextsOf("RoomResultPage"));

        Engine.StepFor(1);
        for (var press = 0; press < 3; press++) Player.Play(player.Tap(Key.Enter)); // "Fly again", in haste
        Until(() => !PageMgr.IsPageActive("RoomResultPage") && IsFlying && BattleContext.EscortAirbusStage == 1); // the film was for the first time
        Engine.StepFor(1);
        Assert.Null(Scenes.Find(SceneHelper.LoadingScene)); // its camera would cover the battle
        Assert.True(ScreenHelper.Exist); // the on-screen stick needs it
        log.AssertNoErrors();
    }
}
