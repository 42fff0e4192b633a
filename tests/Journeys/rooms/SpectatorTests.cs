using Nexo;
using Zarn;
using Zarn.QX4;
using static QX4.Tests.Battle.RoomGame;

namespace QX4.Tests.Battle;

/// <summary>What a player sees of a room battle without a plane, and in a storm.</summary>
public sealed class SpectatorTests : IDisposable
{
    readonly LogCapture log = new();
    readonly Player player = StartInHangar();

    static WatchFightMgr Spectator => WatchFightMgr.Inst;

    static Unit Enemy => Battlefield.AllUnits.First(unit => unit.IsAlive && unit.Camp != Own.Camp);

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
        log.AssertNoErrors();
    }

    [Fact]
    public void HeSeesHisKillerUntilHisLastPlaneIsGoneAndThenHisTeam()
    {
        Enter(GameMode.NEXO_VER_4V4);
        foreach (var unit in Battlefield.OtherUnits) unit.Bridge!.Keeper.GetComponent<AIControl>()!.Enabled = false; // nobody else dies
        var killer = Enemy;
        ShootDown(Own, killer);
        Until(() => !Own.IsAlive && Spectator.WhetherExecute(false));
        Assert.Equal(killer.HashCode, Spectator.MainTarget!.HashCode);
        Assert.False(HUDPageProxy.InLongTimeWatching);

        CameraManager.Inst.ChosenView = CameraType.ThirdCam;
        Until(() => EnterAnimMgr.IsAnimPlaying);
        Engine.StepFor(1);
        ShootDown(Own, killer);
        Until(() => IsFlying && Own.LifeCount == 1);
        Engine.Step();
        Assert.True(CameraManager.IsCameraActive(CameraType.ThirdCam), $"The next plane is flown with {CameraManager.Inst.CurrentCamera}.");
        Assert.False(HUDPageProxy.InWatching);
        Crash(Own);

        Until(() => HUDPageProxy.InLongTimeWatching);
        Engine.StepFor(4);
        var mate = AssertWatchesAMate();
        Player.Play(player.Tap(Key.Tab));
        var next = AssertWatchesAMate();
        Assert.NotEqual(mate, next);

        Assert.InRange(DragSideways(pixels: Screen.Height / 4), 70, 110);
        LunoEnvManager.Inst.Env.Run("TextManager:ShowSmallTip('A warning', 1)");
        Engine.StepFor(2);
        AssertWatchesAMate();

        ShootDown(Battlefield.GetUnit(next.HashCode)!, killer);
        Until(() => !Spectator.MainTarget.Exists());
        Engine.StepFor(4);
        mate = AssertWatchesAMate();

        foreach (var enemy in Battlefield.AllUnits.Where(unit => unit.Camp != Own.Camp)) ShootDown(enemy, Battlefield.GetUnit(mate.HashCode)!);
        Until(() => !Spectator.SubTarget.Exists());
        Player.Play(player.Tap(Key.Tab));
        Assert.NotEqual(mate, Spectator.MainTarget);
        Engine.StepFor(1);
        Assert.InRange(Vector3.Distance(CameraManager.Inst.CurrentCamera!.Transform.Position, Spectator.MainTarget!.Transform.Position), 15, 45);
    }

    [Fact]
    public void TheFifthBattleIsAStormThatLeavesWithIt()
    {
        Preferences.SetInt("RoomBattles", 5); // novices have no storms
        LunoEnvManager.Inst.Env.Run("function GetPvpTerrain() return CS.Zarn.TerrainName.HD end"); // only the coast has storms
        for (var battle = 1; battle <= 5; battle++)
        {
            Assert.Equal(1, Lighting.Exposure);
            Enter(GameMode.NEXO_VER_1V1);
        }

        var calm = WorldObject.FindComponent<Overcast>()!.Exposure;
        Until(() => Lighting.Exposure > calm);
        var bolt = CameraManager.Inst.CurrentCamera!.WorldToViewportPoint(WorldObject.FindComponent<LightningBolt>()!.Transform.Position);
        Assert.True(bolt.Z > 5000, $"The bolt is at {bolt}.");

        Messenger.Broadcast("GameOver");
        Assert.Equal(calm, Lighting.Exposure);
        Enter(GameMode.NEXO_VER_1V1);
        Assert.Equal(1, Lighting.Exposure);
        Assert.Empty(WorldObject.FindComponents<Rain>());
    }

    /// <summary>Returns the degrees by which the camera had turned before the button was released.</summary>
    static float DragSideways(float pixels)
    {
        var (hands, yaw) = ((ManualInput)Input.Source, Spectator.Transform.Euler.Y);
        var start = new Vector2(Screen.Width, Screen.Height) / 3;
        hands.MovePointerTo(start);
        hands.Press(MouseButton.Left);
        for (var step = 0; step <= 20; step++)
        {
            hands.MovePointerTo(start + new Vector2(pixels * step / 20, 0));
            Engine.Step();
        }

        var turned = Mathx.DeltaAngle(yaw, Spectator.Transform.Euler.Y);
        hands.Release(MouseButton.Left);
        return turned;
    }

    static UnitManager AssertWatchesAMate()
    {
        var (mate, camera) = (Spectator.MainTarget!, CameraManager.Inst.CurrentCamera!);
        Assert.Equal(Own.Camp, mate.Camp);
        Assert.True(camera.WorldToViewportPoint(mate.Transform.Position) is { X: > 0.4f and < 0.6f, Y: > 0.2f and < 0.6f, Z: > 15 and < 45 });
        Assert.InRange(Mathx.Angle(camera.Transform.Forward, Spectator.SubTargetTrans!.Position - camera.Transform.Position), 0, 2);
        Assert.Contains($"Watching {mate.NickName}", Player.TextsOf("HUDPage"));
        return mate;
    }
}
