/*
 * Follows one unit at a time through building, damage, destruction and rebuilding, and checks what
 * BattleContext, the messenger and the scripts learn of it. Most checks go through Build and then
 * read the unit's public state. The naming test instead sets the fields of an unbuilt UnitManager,
 * because the name depends on them and on the given text.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class UnitLifeTests : UnitFixture
{
    [Fact]
    public void AUnitIsHurtDiesIsForgottenAndLivesAgain()
    {
        var events = new List<string>();
        Messenger<UnitManager>.AddListener("UnitInit", unit => events.Add($"init {unit.HashCode}"));
        Messenger<int, int>.AddListener("ApplyDamage", (hit, by) => events.Add($"{by} hits {hit}"));
        Messenger<int, int>.AddListener("ApplyResult", (by, dead) => events.Add($"{by} destroys {dead}"));
        Messenger<int, int>.AddListener("ApplyResultFinished", (by, dead) => events.Add($"{by} has destroyed {dead}"));
        Messenger<UnitManager>.AddListener("UnitDestroy", unit => events.Add($"destroy {unit.HashCode}"));

        var unit = Build(PlaneData(12));
        Assert.Same(unit, BattleContext.GetUnit(12));
        // Starting from 50 hit points, two hits of 30 lead to 20 and then -10, as the value is not
        // clamped at zero. The third hit finds a dead unit: it changes nothing and adds no event
        // to the list.
        for (var hit = 0; hit < 3; hit++) unit.ApplyDamage(5, 30, DamageSource.Cannon, out _);
        Assert.Equal((-10f, false), (unit.Action!.HP, unit.IsAlive));

        unit.DestroyUnit();
        // The second call must do nothing, which the single "destroy 12" in the expected list
        // proves.
        unit.DestroyUnit();
        Assert.Null(BattleContext.GetUnit(12));
        Assert.Empty(BattleContext.GetAllUnits());
        // The nickname outlives the unit, so it can still be looked up when the unit itself is
        // gone.
        Assert.Equal("Pilot 12", BattleContext.GetNickName(12));
        Assert.Equal(12, LunoEnvManager.Inst.Env.Get<int>("Destroyed"));

        // Rebuilding revives the same action object instead of making another, so references held
        // from the first life stay valid.
        var action = unit.Action;
        unit.RebuildUnit(PlaneData(12));
        Assert.True(unit.IsAlive);
        Assert.Same(action, unit.Action);
        Assert.Same(unit, BattleContext.GetUnit(12));
        Assert.Equal(["init 12", "5 hits 12", "5 hits 12", "5 destroys 12", "5 has destroyed 12", "destroy 12", "init 12"], events);
    }

    [Fact]
    public void AListenerThatThrowsDoesNotMakeAKillCountTwice()
    {
        var kills = 0;
        Messenger<int, int>.AddListener("ApplyResult", (_, _) => kills++);
        Messenger<UnitManager>.AddListener("UnitDestroy", _ => throw new InvalidOperationException());
        var unit = Build(PlaneData(12));

        // No damage is dealt, so the kill comes from DestroyUnit itself. The exception escapes the
        // first call, yet the second must neither throw nor raise ApplyResult again, which keeps
        // the count at 1.
        Assert.Throws<InvalidOperationException>(() => unit.DestroyUnit());
        unit.DestroyUnit();
        Assert.Equal(1, kills);
    }

    [Fact]
    public void WhoDrivesAPlaneDecidesWhatItDoes()
    {
        Assert.IsType<MirrorPlaneAction>(Build(PlaneData(8)).Action);
        Assert.IsType<AIPlaneAction>(Build(PlaneData(9, driver: UnitManType.Npc)).Action);
    }

    [Fact]
    public void ScriptsNumbersAreUnderstood()
    {
        // The copy replaces four entries with long and double values, the number types a script
        // hands over. BuildUnit has to convert them to int, enum and float: 1L becomes Camp.Red or
        // UnitManType.Npc, depending on the key.
        var unit = Build(new Dictionary<byte, object?>(PlaneData(12))
        {
            [CloudMsgKey.HashCode] = 13L,
            [CloudMsgKey.Camp] = 1L,
            [CloudMsgKey.ManType] = 1L,
            [CloudMsgKey.HP] = 40.0,
        });
        Assert.Equal((13, Camp.Red, UnitManType.Npc, 40f), (unit.HashCode, unit.Camp, unit.UnitManType, unit.Action!.HP));
    }

    [Fact]
    public void AnUpdateWithoutHitPointsChangesNothing()
    {
        var unit = Build(PlaneData(12));
        // HP is required. Its absence must be noticed before anything is stored, or the 9 lives
        // and the god mode would remain from a failed update.
        Assert.Throws<KeyNotFoundException>(() => unit.UpdateUnitData(new() { [CloudMsgKey.LifeCount] = 9, [CloudMsgKey.GodMode] = 1 }));
        Assert.Equal((2, false), (unit.Action!.LifeCount, unit.IsInvincible));
    }

    [Theory]
    [InlineData(UnitType.Plane, 25001, 0, "Ann", "EnemyPlane")]
    [InlineData(UnitType.Plane, 25001, 3, "Ann", "Drone")]
    [InlineData(UnitType.Plane, 0, 0, "", "EnemyPlane")]
    [InlineData(UnitType.Plane, 0, 0, "Ann", "Ann")]
    [InlineData(UnitType.Plane, 0, 0, "<size=900>A\nB<", "‹size=900>A B‹")]
    [InlineData(UnitType.Building, 1121, 0, "Ann", "SpaceElevator")]
    [InlineData(UnitType.Tank, 0, 0, "", "Tank")]
    public void UnitsAreCalledByWhatTheyAre(UnitType type, int aiId, int parent, string given, string shown)
    {
        // A known AIId outranks the given name, and a parent turns the plane into a drone. Without
        // an AIId the given name is shown, or a name for the type if it is empty. In given text
        // "<" becomes "‹" and a line break a space, so it can't act as markup.
        var unit = new WorldObject().AddComponent<UnitManager>();
        unit.UnitType = type;
        unit.AIId = aiId;
        unit.ParentHashCode = parent;
        unit.Camp = Camp.Red;
        Assert.Equal(shown, unit.GetNickName(given));
    }

    [Theory]
    [InlineData(0f, 0f, 1000f)]
    [InlineData(0.3f, 0f, 700f)]
    [InlineData(0.3f, 0.1f, 800f)]
    [InlineData(0.1f, 0.5f, 1000f)]
    public void InterferenceBringsALockNearer(float interference, float against, float expected)
    {
        var data = PlaneData(12);
        data[CloudMsgKey.UnitProperty] = new PlaneProperty { InterferLockDistance = interference };
        // Only the part of the interference that exceeds the counter value shortens the distance:
        // 0.3 against 0.1 leaves 0.2, so 1000 becomes 800. With 0.1 against 0.5 nothing is left,
        // and the distance stays 1000 instead of growing.
        Assert.Equal(expected, Build(data).GetOtherLock2MeDis(1000, against), 0.01f);
    }
}
