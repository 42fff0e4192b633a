/*
 * Covers the rules by which a battle decides who is an enemy, which unit has a number and what
 * each game mode allows. The first tests set the static BattleContext, add units to it and ask it
 * about them. The last two only put mode numbers into GameModeHelper and compare the answers with
 * tables. A change to a mode's rules therefore has to be made in these tables as well.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class BattleContextTests : UnitFixture
{
    /// <summary>
    /// In SCUFFLE even members of one camp are enemies, and in SURVIVAL the Null camp is its own
    /// enemy. Friend must be the exact opposite of enemy in each case.
    /// </summary>
    [Theory]
    [InlineData(GameMode.SURVIVAL, Camp.Red, Camp.Red, false)]
    [InlineData(GameMode.SURVIVAL, Camp.Red, Camp.Blue, true)]
    [InlineData(GameMode.SURVIVAL, Camp.Null, Camp.Null, true)]
    [InlineData(GameMode.SCUFFLE, Camp.Red, Camp.Red, true)]
    public void CampsAreEnemies(GameMode mode, Camp a, Camp b, bool expected)
    {
        BattleContext.GameMode = mode;
        Assert.Equal((expected, !expected), (BattleContext.IsEnemyCampCur(a, b), BattleContext.IsFriendCamp(a, b)));
    }

    [Fact]
    public void ANumberBelongsToTheLastUnitThatTookIt()
    {
        var first = Build(PlaneData(12));
        var second = Build(PlaneData(12));
        Assert.Same(second, BattleContext.GetUnit(12));
        // The first unit has already lost number 12 to the second, so destroying it must not take
        // the second one's entry away.
        first.DestroyUnit();
        Assert.Same(second, BattleContext.GetUnit(12));
        Assert.Equal([second], BattleContext.GetAllUnits());
    }

    [Theory]
    [InlineData(GameMode.NEXO_AirIntercept, true)]
    [InlineData(GameMode.SURVIVAL, false)]
    public void TheElevatorMattersInItsOwnMode(GameMode mode, bool isPrime)
    {
        BattleContext.GameMode = mode;
        var (elevator, battery) = (new WorldObject().AddComponent<UnitManager>(), new WorldObject().AddComponent<UnitManager>());
        elevator.AIId = 1121;
        elevator.GodMode = 1;
        battery.UnitType = UnitType.CannonBattery;
        BattleContext.AddUnitToList(elevator);
        // The elevator is recorded in both modes, but is the prime unit only in NEXO_AirIntercept.
        // There the battery can't hit it; in SURVIVAL it can, yet it doesn't choose it as a target
        // in either mode.
        Assert.Equal((elevator, isPrime), (BattleContext.SpaceElevator, BattleContext.PrimeUnit.Exists()));
        Assert.Equal((!isPrime, false), (BattleContext.CanHit(battery, elevator), BattleContext.WillAttack(battery, elevator)));

        BattleContext.ClearWhenLeaveBattlefield();
        Assert.Equal((false, false), (BattleContext.SpaceElevator.Exists(), BattleContext.PrimeUnit.Exists()));
    }

    /// <summary>
    /// The limit of 2000 is exclusive: at 1999.9 the friend's 6 counts, at 2000 it doesn't. The
    /// built unit helps Blue only, so Red gets 0 at both distances.
    /// </summary>
    [Theory]
    [InlineData(1999.9f, 6)]
    [InlineData(2000, 0)]
    public void FriendsHelpWhenTheyAreNear(float distance, float expected)
    {
        var data = PlaneData(12);
        data[CloudMsgKey.UnitProperty] = new PlaneProperty { FriendMissileTraceAngle = 6 };
        Build(data).Transform.Position = new Vector3(distance, 0, 0);
        Assert.Equal(expected, BattleContext.GetTeammateFriendMissileTraceAngleMaxAdd(Camp.Blue));
        Assert.Equal(0, BattleContext.GetTeammateFriendMissileTraceAngleMaxAdd(Camp.Red));
    }

    /// <summary>
    /// Each row is a mode number, then its players, camp size, largest group and highest score.
    /// Mode 107, for example, has 8 players in camps of 4, groups of up to 4, and ends at 4.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, 0, 3)]
    [InlineData(9, 1, 1, 0, 3)]
    [InlineData(102, 6, 3, 3, 9)]
    [InlineData(107, 8, 4, 4, 4)]
    [InlineData(109, 8, 1, 1, 3)]
    [InlineData(110, 6, 1, 6, 3)]
    [InlineData(112, 8, 4, 8, 3)]
    [InlineData(113, 2, 0, 0, 3)]
    [InlineData(150, 0, 0, 0, 3)]
    [InlineData(199, 4, 2, 4, 3)]
    [InlineData(300, 8, 4, 0, 12)]
    [InlineData(302, 2, 1, 0, 3)]
    public void ModesHaveTheirNumbers(int number, int players, int camp, int group, int score)
    {
        var mode = GameModeHelper.GetGameMode(number);
        Assert.Equal((players, camp, group, score), (
            GameModeHelper.GetPlayerCount(mode),
            GameModeHelper.GetSingleCampPlayerCnt(mode),
            GameModeHelper.GetGroupMaxPlayerCount(mode),
            GameModeHelper.GetMaxScore(mode)));
    }

    [Theory]
    [InlineData(nameof(GameModeHelper.IsOnlineMode), "100-199, 300-302")]
    [InlineData(nameof(GameModeHelper.ModeCanTeam), "101-107, 110-112, 199")]
    [InlineData(nameof(GameModeHelper.MissileGrEnableMode), "7, 105, 110, 114, 1003, 1007, 1008")]
    [InlineData(nameof(GameModeHelper.IsNullCampMode), "4, 108-109")]
    [InlineData(nameof(GameModeHelper.IsTimeLimitMode), "2, 4-6, 100-109, 111-114, 199, 300-302")]
    [InlineData(nameof(GameModeHelper.IsMultiLife), "5, 7, 100-104, 111-114, 199, 300-302")]
    [InlineData(nameof(GameModeHelper.IsStartBattleEnterAni), "101, 103, 105-107, 112, 199, 300-302")]
    [InlineData(nameof(GameModeHelper.IsCareerMode), "1-4, 1007-1008")]
    public void ModesHaveTheirRules(string rule, string modes)
    {
        // The rule is found by its name and must be a public static method that takes a GameMode
        // and returns a bool, or this line throws.
        var asks = typeof(GameModeHelper).GetMethod(rule)!.CreateDelegate<Func<GameMode, bool>>();
        // "100-199" gives 100 numbers, and a single "7" is both ends of its own range and gives
        // one. The parts must be in rising order, since the sequences are compared item by item.
        var expected = modes.Split(", ").Select(part => part.Split('-')).SelectMany(ends => Enumerable.Range(int.Parse(ends[0]), int.Parse(ends[^1]) - int.Parse(ends[0]) + 1));
        // Asks about every number from -10 to 1089, named in the enum or not, so a rule that is
        // true for one number too many fails as well.
        Assert.Equal(expected, Enumerable.Range(-10, 1100).Where(mode => asks((GameMode)mode)));
    }
}
