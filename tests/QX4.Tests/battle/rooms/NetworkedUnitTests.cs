using Nexo;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>How agents merge the room's unit data, and how mirrors buffer and replay states.</summary>
public sealed class NetworkedUnitTests : UnitFixture
{
    const int Other = 8;

    readonly BattlefieldMgr battlefield;
    readonly RoomStream stream = new();

    public NetworkedUnitTests()
    {
        LunoEnvManager.Inst.Env.Run("BattlefieldTaskCache.UpdateUnitData = function() end");
        new WorldObject().AddComponent<NexoSettings>();
        battlefield = new WorldObject().AddComponent<BattlefieldMgr>();
        (GameRoomMgr.Inst.GameStarted, GameRoomMgr.Inst.GameMode) = (true, GameMode.NEXO_VER_4V4);
    }

    [Theory]
    [InlineData(5, 7, 6, 1), InlineData(9, 9, 9, 2), InlineData(9, -1, -3, 1), InlineData(9, -1, 0, 2)]
    public void AnUpdateThatIsOlderThanTheLastIsDropped(int first, int second, int third, int lastAccepted)
    {
        var unit = Join(Other);
        int[] sequences = [first, second, third];
        for (var i = 0; i < sequences.Length; i++) Update(Other, (CloudMsgKey.Sequence, sequences[i]), (CloudMsgKey.AssistCount, i));
        Assert.Equal((lastAccepted, 50, 3), (unit.AssistCount, unit.HP, unit.LifeCount));
    }

    [Fact]
    public void ABadEntryIsDroppedAloneAndAUnitThatJoinsAgainIsListedOnce()
    {
        battlefield.UnitJoinedBattlefield([new() { [CloudMsgKey.HashCode] = 1 }, new(Entry(2)) { [CloudMsgKey.HP] = "full" }, Entry(Me), Entry(Other), Entry(Other)]);
        Assert.Equal([Me, Other], battlefield.AllUnits.Select(unit => unit.HashCode));
        Assert.Equal((Me, Other, 2), (battlefield.Player!.HashCode, battlefield.OtherUnits.Single().HashCode, RoomClient.Dropped.Total));
    }

    [Fact]
    public void TheRoomsDataDecidesBirthDeathAndRevival()
    {
        var heard = new List<string>();
        foreach (var message in (string[])["UnitBorn", "UnitDie", "UnitRevive"]) Messenger<int, int>.AddListener(message, (_, lives) => heard.Add($"{message} {lives}"));
        var unit = Join(Other);
        Assert.Null(unit.Bridge);
        GameRoomMgr.Inst.FinishLoadBattlefield = true;
        Engine.Step();

        Update(Other, (CloudMsgKey.HP, 80f), (CloudMsgKey.DieCount, 1), (CloudMsgKey.LifeCount, 2));
        Update(Other, (CloudMsgKey.HP, 0L), (CloudMsgKey.DieCount, 2L), (CloudMsgKey.LifeCount, 1), (CloudMsgKey.ReviveTime, 5000L)); // whole numbers of any size
        Update(Other, (CloudMsgKey.Score, 1f));
        Assert.Equal(["UnitBorn 3", "UnitDie 2", "UnitRevive 2", "UnitDie 1"], heard);
        Assert.Equal(("MirrorPlayer_8(Ace)[Blue]", false), (unit.Bridge!.WorldObject!.Name, unit.Bridge.WorldObject.ActiveSelf));
    }

    /// <summary>The room sends its units again after a rejoin, and no longer knows those that have gone.</summary>
    [Fact]
    public void AUnitThatLeftWhileTheConnectionWasLostIsGoneUntilItComesBack()
    {
        GameRoomMgr.Inst.FinishLoadBattlefield = true;
        foreach (var hashCode in new[] { Me, Other, 9 }) Join(hashCode);
        Engine.Step();
        Assert.Equal([Me, Other, 9], Seen());

        battlefield.UnitJoinedBattlefield([Entry(Me), Entry(9)]);
        Assert.Equal([Me, 9], Seen());
        battlefield.UnitJoinedBattlefield([new(Entry(Other)) { [CloudMsgKey.EarlyExit] = 0 }]);
        Assert.Equal([Me, 9, Other], Seen());

        static int[] Seen() => [.. BattleContext.GetAllUnits().Where(unit => unit.WorldObject.ActiveInScene).Select(unit => unit.HashCode)];
    }

    [Theory]
    [InlineData(2, 5002)]
    [InlineData(36_000, 5000)]
    [InlineData(-36_000, 5000)]
    public void TheBattlesClockIsRightOnMachinesWhoseOwnClocksDiffer(int seconds, int expected)
    {
        var sentAt = (long)new WorldObject().AddComponent<TimeManager>().ServerTimestamp - seconds;
        new WorldObject().AddComponent<NexoPlugin>().SyncTime(new() { [CloudMsgKey.GameTime] = 5000, [CloudMsgKey.ServerTimestamp] = sentAt });
        Assert.Equal(expected, battlefield.GameTimeFromServer);
    }

    [Fact]
    public void TheDeadRankLastUnlessOnlyTheScoreCounts()
    {
        foreach (var (hashCode, score, hp, dieTime) in new[] { (Me, 30f, 0f, 1000), (2, 0f, 50f, 0), (3, 10f, 0f, 9000) })
            Update(Join(hashCode).HashCode, (CloudMsgKey.Score, score), (CloudMsgKey.HP, hp), (CloudMsgKey.DieTime, dieTime), (CloudMsgKey.LifeCount, (int)hp / 50));

        battlefield.SortAllPlayers(byResult: false);
        Assert.Equal([2, 3, Me], battlefield.AllPlayers.Select(player => player.HashCode));
        battlefield.SortAllPlayers(byResult: true);
        Assert.Equal([Me, 3, 2], battlefield.AllPlayers.Select(player => player.HashCode));
        var mode = BattleContext.GameMode;
        BattleContext.GameMode = GameMode.NEXO_ACT_SC; // only who still flies can win
        battlefield.SortAllPlayers(byResult: true);
        Assert.Equal([2, Me, 3], battlefield.AllPlayers.Select(player => player.HashCode));
        BattleContext.GameMode = mode;

        Assert.True(battlefield.IsInWatching);
        Update(2, (CloudMsgKey.HP, 0f), (CloudMsgKey.LifeCount, 0));
        Assert.False(battlefield.IsInWatching);
    }

    [Fact]
    public void EqualScoresRankAsInTheResult()
    {
        foreach (var (hashCode, deaths, damage) in new[] { (Me, 1, 90f), (2, 0, 10f), (3, 0, 50f) })
            Update(Join(hashCode).HashCode, (CloudMsgKey.Score, 10f), (CloudMsgKey.DieCount, deaths), (CloudMsgKey.TotalDamage, damage));

        battlefield.SortAllPlayers(byResult: true);
        Assert.Equal([3, 2, Me], battlefield.AllPlayers.Select(player => player.HashCode));

        BattleContext.GameMode = GameMode.NEXO_ACT_SC;
        Update(2, (CloudMsgKey.DieCount, 1), (CloudMsgKey.DieTime, 9000));
        Update(Me, (CloudMsgKey.DieTime, 1000));
        battlefield.SortAllPlayers(byResult: true);
        Assert.Equal([3, 2, Me], battlefield.AllPlayers.Select(player => player.HashCode)); // 2 did less damage but stayed up longer
    }

    [Theory]
    [InlineData(0.2, 0, 5000, 2000)] // a jump away and back
    [InlineData(0.2, 0, 900, 0)]
    [InlineData(0.2, 0, 900, 10_001)]
    [InlineData(0.2, 1, 900, 2000)] // of another life
    [InlineData(0.4, 0, 900, 2000)] // overtaken by a newer one
    public void AMirrorFliesPastAStateThatCannotBeRight(double age, byte deaths, float x, float y)
    {
        GameRoomMgr.Inst.FinishLoadBattlefield = true;
        var mirror = (PlayerAgent)Join(Other);
        Engine.Step(10);
        var now = RoomClient.RoomTime;
        void Fly(params double[] ages) => Array.ForEach(ages, seconds => Receive(mirror, now - seconds, 0, new Vector3(200 - (float)seconds * 200, 2000, 1)));

        Fly(0.7, 0.6, 0.5, 0.3);
        Receive(mirror, now - age, deaths, new Vector3(x, y, 1));
        Fly(0.1, 0);
        for (var frame = 0; frame < 90; frame++)
        {
            Engine.Step();
            Assert.Equal(2000, mirror.Bridge!.Position.Y, 0.1);
            Assert.InRange(mirror.Bridge.Position.X, 1, 200);
        }

        Assert.InRange(mirror.Bridge!.Position.X, 190, 200);
        Assert.True(mirror.IsExtrapolation && !mirror.IsInactive);
        Engine.StepFor(2);
        Assert.True(mirror.IsInactive);
    }

    /// <summary>A friend's game tells of its entry only after it has faded the picture to black.</summary>
    [Fact]
    public void NobodyLaunchesAMissileAtAFriendWhosePlaneComesIn()
    {
        GameRoomMgr.Inst.FinishLoadBattlefield = true;
        var friend = (PlayerAgent)Join(Other);
        var hunter = new WorldObject().Transform;
        hunter.Position = new Vector3(1, 2000, -1500);
        Engine.Step();
        bool MayLaunch() => AIUtils.MayLaunchMissile(hunter, friend.Bridge!.UnitManager);

        Assert.False(MayLaunch());
        foreach (var (state, mayLaunch) in new[] { (SerializeFlyState.EnterAnim, false), (SerializeFlyState.None, true) })
        {
            Receive(friend, RoomClient.RoomTime, 0, new Vector3(1, 2000, 1), state);
            Engine.StepFor(1.5);
            Assert.Equal(mayLaunch, MayLaunch());
        }
    }

    static Table Entry(int hashCode) => new(PlaneData(hashCode))
    {
        [CloudMsgKey.ActorNr] = hashCode,
        [CloudMsgKey.Camp] = (byte)Camp.Blue,
        [CloudMsgKey.UnitType] = (byte)UnitType.Plane,
        [CloudMsgKey.IsPlayer] = true,
        [CloudMsgKey.ActorProperties] = new Table { [CloudMsgKey.NickName] = "Ace" },
        [CloudMsgKey.Coord] = new Coord(new Vector3(1, 2000, 1), default),
        [CloudMsgKey.LifeCount] = 3,
        [CloudMsgKey.TotalLifeCount] = 3,
    };

    Unit Join(int hashCode)
    {
        battlefield.UnitJoinedBattlefield([Entry(hashCode)]);
        return battlefield.GetUnit(hashCode)!;
    }

    void Update(int hashCode, params (byte Key, object? Value)[] changes) =>
        battlefield.UpdateUnitDatas([new(changes.ToDictionary()) { [CloudMsgKey.HashCode] = hashCode }]);

    void Receive(PlayerAgent mirror, double timestamp, byte deaths, Vector3 position, SerializeFlyState state = SerializeFlyState.None)
    {
        stream.BeginWriting();
        stream.Write(deaths);
        stream.Write(position);
        stream.Write(Vector3.Zero);
        stream.Write((int)state);
        stream.Write(200f);
        stream.BeginReading(stream.Written.ToArray());
        mirror.OnNexoSerializeView(stream, new RoomMessageInfo(Other, timestamp, Ping: 0));
    }
}
