using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class CannonTests
{
    readonly FiringRange range = new();

    static int Shots => FightConsumeMgr.GetConsumeWeapon().Values.Sum();

    [Fact]
    public void AHeldCannonOverheatsCoolsDownAndFiresAgain()
    {
        var player = range.AddPlayer();
        Messenger<bool>.Broadcast("CannonPress", true);
        Assert.Equal(3, range.StepUntil(() => player.IsCannonCooling), 0.05f);
        Assert.Equal((46, 1f, 1), (Shots, player.GetCannonProgress(), player.LastCannonFireId));

        Assert.Equal(3, range.StepUntil(() => player.IsCannonFiring), 0.05f);
        Assert.Equal((46, 2), (Shots, player.LastCannonFireId));

        var nextLife = new Dictionary<byte, object?> { [CloudMsgKey.HP] = 100f, [CloudMsgKey.UnitProperty] = player.PlaneProperty, [CloudMsgKey.CannonProperty] = player.CannonProperty };
        player.UnitManager.DestroyUnit();
        player.UnitManager.RebuildUnit(nextLife);
        Assert.False(player.IsCannonFiring);
    }

    [Fact]
    public void AReleasedCannonRecoversAsFastAsItHeated()
    {
        var player = range.AddPlayer();
        player.CannonPress(true);
        range.StepFor(1.5f);
        player.CannonPress(false);
        Assert.Equal(0.5f, player.GetCannonProgress(), 0.02f);
        Assert.Equal(1.5f, range.StepUntil(() => player.GetCannonProgress() == 0), 0.05f);
    }

    [Theory]
    [InlineData(21, GameMode.SURVIVAL, 15)] // free
    [InlineData(23, GameMode.SURVIVAL, 4)]
    [InlineData(23, GameMode.TUTORIAL, 15)]
    public void AnEmptyMagazineEndsTheBurst(int cannonId, GameMode mode, int shots)
    {
        LunoEnvManager.Inst.Env.Run("function CfgDataCollection.WeaponPriceCfgData:IsFreeWeapon(id) return id == 21 end"); // in the shipped game none runs out
        BattleContext.GameMode = mode;
        var player = range.AddPlayer(cannonId: cannonId);
        player.CannonProperty!.Count = 4;
        player.CannonPress(true);
        range.StepFor(0.98f);
        Assert.Equal(shots, Shots);
    }

    [Fact]
    public void BulletsPassFriendsAndShootAnEnemyDown()
    {
        var player = range.AddPlayer();
        var friend = range.AddPlane(Vector3.UnitZ * 100, camp: Camp.Blue);
        var enemy = range.AddPlane(Vector3.UnitZ * 200);
        player.CannonPress(true);
        Assert.InRange(range.StepUntil(() => !enemy.Exists()), 1.7f, 2.2f);
        Assert.Equal((100, 100, DamageSource.Cannon), (player.HP, friend.HP, enemy.LastDamageSource));
    }

    [Fact]
    public void AnInvinciblePlaneStopsBulletsUnharmed()
    {
        var player = range.AddPlayer();
        var shield = range.AddPlane(Vector3.UnitZ * 100);
        var behind = range.AddPlane(Vector3.UnitZ * 300);
        shield.UnitManager.GodMode = 1;
        player.CannonPress(true);
        range.StepFor(1);
        Assert.Equal((100, 100), (shield.HP, behind.HP));
    }

    [Fact]
    public void AReplayedBurstHurtsNobody()
    {
        var player = range.AddPlayer();
        range.AddPlane(Vector3.UnitZ * -200).UnitManager.CannonFire(new()
        {
            [CloudMsgKey.FireId] = 1,
            [CloudMsgKey.CannonLeftTime] = 3f,
            [CloudMsgKey.IsCannonPressed] = true,
        });
        range.StepFor(1);
        Assert.Equal((true, 100), (GenericPoolManager<BulletMove>.Inst.ActiveCount > 0, player.HP));
    }

    [Fact]
    public void TracersForShowAreCappedAndEndAtTheirTarget()
    {
        var pool = GenericPoolManager<FakeBullet>.Inst;
        pool.Init(Loader.FakeBulletLoader()!);
        for (var i = 0; i < 25; i++) FakeBullet.Spawn(21, Vector3.Zero, Vector3.UnitY * 450);
        Assert.Equal(20, pool.ActiveCount);
        Assert.Equal(0.5f, range.StepUntil(() => pool.ActiveCount == 0), 0.04f);
    }
}
