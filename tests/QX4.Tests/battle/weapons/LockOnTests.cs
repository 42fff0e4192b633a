using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class LockOnTests
{
    readonly FiringRange range = new();

    [Theory]
    [InlineData(0, 1000, Camp.Red, 0, true)]
    [InlineData(0, 1000, Camp.Blue, 0, false)]
    [InlineData(0, 1900, Camp.Red, 0, false)]
    [InlineData(0, -500, Camp.Red, 0, false)]
    [InlineData(1200, 400, Camp.Red, 0, false)] // beside the picture
    [InlineData(0, 1500, Camp.Red, 0.4f, false)] // jamming shortens the range
    public void OnlyEnemiesInRangeAndInViewAreLocked(float aside, float ahead, Camp camp, float jamming, bool isLocked)
    {
        var player = range.AddPlayer();
        var other = range.AddPlane(new Vector3(aside, 0, ahead), camp: camp);
        other.UnitProperty!.InterferLockDistance = jamming;
        range.StepFor(1.2f);
        Assert.Equal(isLocked ? (other.Transform, other.UnitManager) : (null, null), (player.LockedTarget, BattleContext.GlobalTarget));
    }

    [Theory]
    [InlineData(0.2f, 0.5f, 1.3f)]
    [InlineData(0.8f, 0, 1)]
    public void JammingOnlyLengthensALock(float antiInterference, float jamming, float seconds)
    {
        var player = range.AddPlayer();
        player.UnitProperty!.AntiInterference = antiInterference;
        range.AddPlane(Ahead(800)).UnitProperty!.InterferLockSpeed = jamming;
        Assert.Equal(seconds, range.StepUntil(() => player.LockedTarget.Exists()), 0.06f);
    }

    [Fact]
    public void TerrainPreventsALock()
    {
        var player = range.AddPlayer();
        range.AddPlane(Ahead(1500));
        var hill = new WorldObject("Hill") { Layer = LayerMgr.Layer_Terrain };
        hill.Transform.Position = FiringRange.Start + Ahead(1000);
        hill.AddComponent<BoxCollider>().Size = new Vector3(100);
        range.StepFor(1.5f);
        Assert.Empty(player.LockAirTargets);
    }

    [Fact]
    public void TheNextTargetButtonGoesRoundAllEnemies()
    {
        var player = range.AddPlayer();
        player.MissilePropertyToAir!.LookCntOnce = 2;
        var third = range.AddPlane(Ahead(900)).UnitManager;
        var first = range.AddPlane(Ahead(500)).UnitManager;
        var second = range.AddPlane(Ahead(700)).UnitManager;
        range.StepFor(1.2f);
        Assert.Equal([first, second], player.LockAirTargets);

        player.ChangeAirMissileGlobalTarget();
        range.Step();
        Assert.Equal([third, first], player.LockAirTargets);
        Assert.Equal([LockState.Locked, LockState.Unlocked, LockState.Locking], new[] { first, second, third }.Select(unit => unit.targetManager!.GetLockState()));

        player.ChangeAirMissileGlobalTarget();
        Assert.Equal([second, third], player.LockAirTargets);
    }

    /// <summary>A salvo takes its target out of the locked list for a frame; it must not stay marked as locked for good.</summary>
    [Fact]
    public void ATargetThatEscapesRightAfterALaunchIsUnlocked()
    {
        var (player, enemy) = (range.AddPlayer(), range.AddPlane(Ahead(800)));
        range.StepFor(1.2f);
        player.MissileFireWithAirMissile();
        enemy.Transform.Position += Ahead(5000);
        range.Step();
        Assert.Equal(LockState.Unlocked, enemy.UnitManager.targetManager!.GetLockState());
    }

    [Fact]
    public void EachMissileLocksItsOwnKindOfTarget()
    {
        var player = range.AddPlayer();
        var plane = range.AddPlane(Ahead(1200));
        var tank = range.AddPlane(new Vector3(0, -200, 1000), speed: 0);
        tank.UnitManager.targetManager!.ChangeTargetType(TargetType.Ground, unlock: true);
        range.StepFor(1.3f);
        Assert.Equal((plane.Transform, tank.Transform), (player.LockedTarget, player.GroundMissileLockedTarget));

        player.MissileFireWithGrMissile();
        range.StepUntil(() => range.Hits.Count > 0);
        Assert.Equal((100, 40), (plane.HP, tank.HP));
    }

    [Fact]
    public void TheDogFightKeepsItsLockWhileZoomedInAndEndsWithItsTarget()
    {
        var player = range.AddPlayer();
        var enemy = range.AddPlane(new Vector3(400, 0, 800));
        var other = range.AddPlane(Ahead(-500));
        Messenger.Broadcast("DfmBtn");
        Assert.False(DFMStateMachine.IsRunning);

        range.StepFor(1.2f);
        Messenger.Broadcast("DfmBtn");
        CameraManager.Inst.CurrentCamera!.FieldOfView = 20;
        Assert.True(player.CanAirMissileLockTarget(enemy.UnitManager, out _));

        other.UnitManager.DestroyUnit();
        Assert.True(DFMStateMachine.IsRunning);
        enemy.UnitManager.DestroyUnit();
        Assert.False(DFMStateMachine.IsRunning);
    }

    [Theory]
    [InlineData(700, false)]
    [InlineData(1100, true)]
    public void ADogFightOnlyBeginsWithRoomToTurnAwayFromABuilding(float metres, bool begins)
    {
        var player = range.AddPlayer();
        range.AddPlane(Ahead(500));
        range.StepFor(1.2f);
        var tower = new WorldObject("Tower") { Layer = LayerMgr.Layer_Building }.AddComponent<BoxCollider>();
        (tower.Transform.Position, tower.Size) = (player.Transform.Position + Ahead(metres), new Vector3(100));
        Assert.Equal(begins, player.CanDFM);
        Messenger.Broadcast("DfmBtn");
        Assert.Equal(begins, DFMStateMachine.IsRunning);
    }

    /// <summary>In a second the player will have overtaken it.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(90, false)] // crosses his way
    public void ADogFightIsOfferedRightBehindASlowerTarget(float heading, bool isOffered)
    {
        var player = range.AddPlayer();
        var enemy = range.AddPlane(Ahead(800), speed: 0);
        range.StepFor(1.2f);
        enemy.Transform.SetPose(player.Transform.Position + Ahead(100), Mathx.Euler(0, heading, 0));
        Assert.Equal((enemy.Transform, isOffered), (player.LockedTarget, player.CanDFM));
    }

    [Fact]
    public void NoDogFightIsOfferedDuringAManoeuvre()
    {
        var player = range.AddPlayer();
        range.AddPlane(Ahead(800));
        range.StepFor(1.2f);
        Assert.True(player.CanDFM);
        Messenger<int>.Broadcast("StartAerobatic", (int)AerobaticType.RollLeft);
        Assert.False(player.CanDFM);
    }

    [Fact]
    public void ADogFightEndsInTimeToTurnAwayFromABuilding()
    {
        var player = range.AddPlayer();
        range.AddPlane(Ahead(1000));
        range.StepFor(1.2f);
        Messenger.Broadcast("DfmBtn");
        range.StepFor(1);
        Assert.True(DFMStateMachine.IsRunning);

        var tower = new WorldObject("Tower") { Layer = LayerMgr.Layer_Building }.AddComponent<BoxCollider>();
        (tower.Transform.Position, tower.Size) = (player.Transform.Position + Ahead(800), new Vector3(100));
        range.StepUntil(() => !DFMStateMachine.IsRunning);
        Assert.InRange(Vector3.Distance(player.Transform.Position, tower.Transform.Position), 500, 700);
    }

    static Vector3 Ahead(float metres) => Vector3.UnitZ * metres;
}
