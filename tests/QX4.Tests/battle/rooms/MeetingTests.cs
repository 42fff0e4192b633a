using System.Text.Json;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>Friends without accounts, who find each other on the server of one of them.</summary>
public sealed class MeetingTests
{
    readonly ManualServer server = new();

    [Theory]
    [InlineData(101), InlineData(103), InlineData(105), InlineData(106), InlineData(107), InlineData(108), InlineData(109)]
    public void AThirdFriendWhoComesWhileTheOthersLoadStartsWithThem(int mode)
    {
        var friends = Meet(mode, "a", "b", "c");
        foreach (var friend in friends) friend.ReportLoaded();
        Assert.All(friends, friend => Assert.Equal((friends[0].Room, false, true), (friend.Room, friend.OthersFight, friend.IsAlive(friend.Own))));
        Assert.Equal(friends[0].Units.Values.Count(unit => unit.Optional(Key.IsPlayer, false)), Players(friends[2]).Length);
    }

    [Theory]
    [InlineData(101), InlineData(103), InlineData(105), InlineData(106), InlineData(107), InlineData(108), InlineData(109), InlineData(113), InlineData(114)]
    public void ALatecomerTakesTheSeatOfAnAiPilotOnceHeCanFly(int mode)
    {
        var first = Fight(mode, "a")[0];
        server.Advance(25); // the film of a campaign
        var (alive, info) = (Pilots(first), new Dictionary<byte, int>(first.Info));

        var late = Meet(mode: 108, "late")[0];
        server.Advance(10);
        Assert.Equal((first.Room, true, alive), (late.Room, late.OthersFight, Pilots(first)));

        late.ReportLoaded();
        Assert.Equal((alive, alive, true), (Pilots(first), Pilots(late), late.IsAlive(late.Own)));
        Assert.Equal((info.GetValueOrDefault(Key.RedScore), info.GetValueOrDefault(Key.BlueScore)), (first.Info[Key.RedScore], first.Info[Key.BlueScore]));
        Assert.Equal(["RoomPlayerCame\nPilot 2"], first.Heard<string>(Code.BroadcastInfo));
        Assert.Empty(late.Heard<string>(Code.BroadcastInfo));
        Assert.DoesNotContain(Key.BornAniIdx, late.Units[late.Own].Keys); // he has no place in a formation

        server.Advance(1500);
        Assert.Equal((alive, first.Result.ToString()), (Players(first).Length, late.Result.ToString()));
        Assert.Equal(2, Players(first).Count(name => name.StartsWith("Pilot")));
        Assert.Empty(server.Log);

        int Pilots(Puppet friend) => friend.Units.Where(unit => unit.Value.Optional(Key.IsPlayer, false)).Count(unit => friend.IsAlive(unit.Key));
    }

    /// <summary>A slow machine has its plane for half a minute before the player sees it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NoShotHurtsALatecomerBeforeHeCanFly(bool flies)
    {
        var first = Fight(103, "a")[0];
        var late = Fight(103, "late")[0];
        var enemy = first.Driven.First(late.EnemiesOf(late.Own).Contains);
        server.Advance(50);
        first.Hit(late.Own, 5000, enemy);
        Assert.True(first.IsAlive(late.Own));

        if (flies) late.Fly();
        else server.Advance(15); // his game hangs
        first.Hit(late.Own, 5000, enemy);
        Assert.False(first.IsAlive(late.Own));
    }

    /// <summary>He is back before an AI pilot has taken over, so his own plane hangs in the air.</summary>
    [Fact]
    public void NoShotHurtsWhoLoadsTheBattleAgainAfterHisGameWasKilled()
    {
        var (a, b) = Fight(103, "a", "b") is [var first, var second] ? (first, second) : default;
        var enemy = a.Driven.First(a.EnemiesOf(b.Own).Contains);
        b.Dispose();
        server.Advance(20);
        var back = b.Restart("another id");
        back.Meet("friends", Match(103));
        server.Advance(40);
        a.Hit(b.Own, 5000, enemy);
        Assert.True(a.IsAlive(b.Own));

        back.ReportLoaded();
        back.Fly();
        a.Hit(b.Own, 5000, enemy);
        Assert.False(a.IsAlive(b.Own));
    }

    [Fact]
    public void InACampaignTheWingmenOfALatecomerReplaceThoseOfTheAiPilot()
    {
        var first = Fight(114, "a")[0];
        var late = Fight(114, "late")[0];
        var leaders = first.Units.Keys.Where(first.IsAlive).GroupBy(unit => first.Get<int>(unit, Key.ParentHashCode)).ToDictionary(wing => wing.Key, wing => wing.Count());
        Assert.Equal((2, 2), (leaders[first.Own], leaders[late.Own]));
    }

    [Fact]
    public void NoLostWingmanComesBackBecauseAPlayerWithoutPlanesLeaves()
    {
        var (a, b) = Fight(114, "a", "b") is [var first, var second] ? (first, second) : default;
        server.Advance(25);
        for (var life = 1; life <= 3; life++)
        {
            b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: life));
            server.Advance(7);
        }

        var wingmen = a.Units.Keys.Where(unit => a.IsAlive(unit) && a.Get<int>(unit, Key.ParentHashCode) == b.Own).ToArray();
        a.Raise(Code.ApplyDamage, a.Crash(wingmen[0], uniqueIndex: 1));
        var planes = a.Units.Keys.Where(a.IsAlive).ToArray();
        b.Ask(Operation.Leave, []);
        Assert.Equal(planes, a.Units.Keys.Where(a.IsAlive));
    }

    [Theory]
    [InlineData(103), InlineData(109), InlineData(113), InlineData(114)]
    public void WhoStillLoadsCanFightEvenIfTheOthersLeave(int mode)
    {
        var first = Fight(mode, "a")[0];
        var late = Meet(mode, "late")[0];
        first.Ask(Operation.Leave, []);
        server.Advance(10);
        late.ReportLoaded();
        server.Advance(10);
        Assert.Equal((true, null), (late.IsAlive(late.Own), late.Result));
    }

    /// <summary>Whoever is out of planes would watch AI pilots for minutes. A friend whose line is down is awaited for 30 s.</summary>
    [Fact]
    public void ALostCampaignDoesNotWaitForALatecomerWhoseGameWasKilledWhileItLoaded()
    {
        var first = Fight(114, "a")[0];
        server.Advance(25);
        Meet(114, "late")[0].Dispose();
        for (var life = 1; life <= 3; life++)
        {
            first.Raise(Code.ApplyDamage, first.Crash(first.Own, uniqueIndex: life));
            server.Advance(7);
        }

        server.Advance(16);
        Assert.NotNull(first.Result);
    }

    /// <summary>An AI pilot takes his seat, and makes room for the next friend.</summary>
    [Theory]
    [InlineData(101), InlineData(103), InlineData(106), InlineData(107), InlineData(108), InlineData(109), InlineData(113), InlineData(114)]
    public void WhoLeavesIsMissedByNobody(int mode)
    {
        var (first, leaver) = Fight(mode, "a", "b") is [var a, var b] ? (a, b) : default;
        server.Advance(25);
        var planes = Flying();
        leaver.Ask(Operation.Leave, []);
        server.Advance(1);
        Assert.Equal((planes, false), (Flying(), first.IsAlive(leaver.Own)));

        var late = Fight(mode, "late")[0];
        Assert.Equal((first.Room, planes, true), (late.Room, Flying(), first.IsAlive(late.Own)));
        Assert.Equal("Pilot 3", NameOf(late)); // the leaver takes the other name along

        leaver.Meet("friends", Match(105));
        Assert.NotEqual(first.Room, leaver.Room);
        server.Advance(1500);
        Assert.Equal(first.Result.ToString(), late.Result.ToString());
        Assert.Empty(server.Log);

        int Flying() => first.Units.Where(unit => unit.Value.Optional(Key.IsPlayer, false)).Count(unit => first.IsAlive(unit.Key));
    }

    [Fact]
    public void ACampaignThatIsDecidedTakesNobodyIn()
    {
        var first = Fight(114, "a")[0];
        server.Advance(30);
        var airliner = first.Units.Keys.First(unit => first.Get<byte>(unit, Key.UnitType) == (byte)UnitType.Airbus);
        first.Hit(airliner, 10_000, attacker: first.Driven.First(first.EnemiesOf(airliner).Contains));
        Assert.NotEqual(first.Room, Meet(114, "late")[0].Room);
    }

    /// <summary>Somebody whose game was killed has a plane left, and comes back to it.</summary>
    [Fact]
    public void NobodyComesLateToBeTheLastOneFlying()
    {
        var (a, b, c) = Fight(108, "a", "b", "c") is [var first, var second, var third] ? (first, second, third) : default;
        c.Dispose();
        server.Advance(35);
        var pilots = a.Driven.Where(unit => unit != a.Own && a.IsAlive(unit)).ToArray();
        foreach (var pilot in pilots[1..]) a.Hit(pilot, 5000);
        server.Advance(1);
        Assert.NotEqual(a.Room, Meet(108, "late")[0].Room); // the last AI pilot flies for somebody

        a.Hit(pilots[0], 5000);
        server.Advance(1);
        var back = c.Restart("another id");
        back.Meet("friends", Match(108));
        back.ReportLoaded();
        Assert.Equal((a.Room, true, null), (back.Room, a.IsAlive(c.Own), a.Result));
        Assert.Equal([a.Own, b.Own, c.Own], a.Units.Keys.Where(a.IsAlive));
    }

    [Fact]
    public void WhereNobodyCanGetInTheNextBattleGathers()
    {
        const int mode = 100;
        var others = Fight(mode, "a", "b");
        var late = Meet(mode, "late")[0];
        Assert.NotEqual(others[0].Room, late.Room);
        Assert.Equal((true, false), (late.OthersFight, late.Heard<Table>(Code.StartLoadBattlefield).Any()));

        others[0].Ask(Operation.Leave, []);
        others[0].Meet("friends", Match(mode));
        Assert.Equal(late.Room, others[0].Room);
    }

    /// <summary>All three have chosen a duel at once.</summary>
    [Fact]
    public void WhoFindsNoSeatWhileTheOthersLoadHearsThatTheyFight() => Assert.Equal([false, false, true], Meet(100, "a", "b", "c").Select(friend => friend.OthersFight));

    [Fact]
    public void WhoLeavesABattleBeginsANewOneAndTheOthersFollow()
    {
        var friends = Fight(103, "a", "b");
        var old = friends[0].Room;
        foreach (var friend in friends)
        {
            friend.Ask(Operation.Leave, []);
            friend.Meet("friends", Match(103));
        }

        Assert.NotEqual(old, friends[0].Room);
        Assert.Equal(friends[0].Room, friends[1].Room);
    }

    /// <summary>Without an account he has another user id then.</summary>
    [Theory]
    [InlineData(100), InlineData(107), InlineData(114)]
    public void WhoseGameWasKilledComesBackToHisPlane(int mode)
    {
        var (a, b) = Fight(mode, "a", "b") is [var first, var second] ? (first, second) : default;
        server.Advance(25);
        a.Hit(b.Own, 30);
        var back = b.Restart("another id");
        back.Meet("friends", Match(mode));
        back.ReportLoaded();
        Assert.Equal((b.Room, b.ActorNumber, a.Get<float>(b.Own, Key.HP)), (back.Room, back.ActorNumber, back.Get<float>(back.Own, Key.HP)));
        Assert.Equal("another id", back.Heard<Table>(Code.StartLoadBattlefield).Single().Required<Table[]>(Key.ActorProperties)[1].Required<string>(Key.UserId));

        var thief = new Puppet("thief", server) { RejoinKey = a.RejoinKey };
        thief.Meet("friends", Match(mode));
        Assert.NotEqual((a.Room, a.ActorNumber), (thief.Room, thief.ActorNumber)); // as long as the owner is there
    }

    /// <summary>His own plane would hang in the air, and be lost before he has seen the battle. He may be the master, or all that his side has.</summary>
    [Theory]
    [InlineData(100), InlineData(103), InlineData(105), InlineData(106), InlineData(107), InlineData(108), InlineData(109), InlineData(113), InlineData(114)]
    public void AiPilotsBeginForThoseWhoStillLoad(int mode)
    {
        var friends = Meet(mode, mode is 100 or 113 or 114 ? ["slow", "ready"] : ["slow", "slower", "ready"]);
        var ready = friends[^1];
        server.Advance(1.1);
        ready.ReportLoaded();
        server.Advance(31);
        var pilots = Pilots();
        Assert.Equal((pilots.Length, true), (pilots.Count(ready.IsAlive), ready.IsMaster));
        Assert.DoesNotContain(ready.Units.Values, unit => friends[..^1].Any(friend => friend.ActorNumber == unit.Required<int>(Key.ActorNr)));

        foreach (var slow in friends[..^1])
        {
            ready.Hit(Pilots().First(pilot => pilot != ready.Own && ready.IsAlive(pilot)), 5000);
            server.Advance(1);
            slow.ReportLoaded();
            Assert.Equal((true, 0), (ready.IsAlive(slow.Own), ready.Get<int>(slow.Own, Key.DieCount)));
            Assert.Contains($"RoomPlayerCame\n{NameOf(slow)}", ready.Heard<string>(Code.BroadcastInfo));
        }

        Assert.Equal(pilots.Length, Pilots().Length);
        Assert.Empty(server.Log);

        int[] Pilots() => [.. ready.Units.Where(unit => unit.Value.Optional(Key.IsPlayer, false) && unit.Value.Optional(Key.EarlyExit, 0) == 0).Select(unit => unit.Key)];
    }

    /// <summary>The battle begins without him, because nobody waits for a player who is not there.</summary>
    [Theory]
    [InlineData(100), InlineData(114)]
    public void NobodyTakesTheSeatOfAFriendWhoseLineFailsAsTheBattleBegins(int mode)
    {
        var (a, b) = Meet(mode, "a", "b") is [var first, var second] ? (first, second) : default;
        b.Dispose();
        a.ReportLoaded();
        Assert.NotEqual(a.Room, Meet(mode, "third")[0].Room);

        server.Advance(5);
        b.Reconnect();
        b.Rejoin(a.Room);
        b.ReportLoaded();
        Assert.Equal(((short?)0, true), (b.Error, a.IsAlive(b.Own)));
        Assert.Equal(["RoomPlayerCame\nPilot 2"], a.Heard<string>(Code.BroadcastInfo)); // nobody has heard that he was gone
    }

    [Fact]
    public void AFriendWhoIsAbsentAtTheVictoryGetsItsPoints()
    {
        var (a, b) = Fight(114, "a", "b") is [var first, var second] ? (first, second) : default;
        server.Advance(290);
        b.Dispose();
        server.Advance(45);
        var scores = a.Result!.Value.GetProperty("players").EnumerateArray().Select(entry => entry.GetProperty("score").GetSingle()).ToArray();
        Assert.Equal((2, scores[0]), (scores.Length, scores[1]));
        Assert.NotEqual(0, scores[0]);
    }

    /// <summary>With the planes that he had left. Until then nobody has to fight beside an empty seat, or alone.</summary>
    [Theory]
    [InlineData(100), InlineData(103), InlineData(107), InlineData(109), InlineData(114)]
    public void AnAiPilotFliesForAFriendWhoHasLostTheConnectionUntilHeIsBack(int mode)
    {
        var (a, b) = Fight(mode, "a", "b") is [var first, var second] ? (first, second) : default;
        server.Advance(25);
        var planes = a.Units.Values.Where(unit => unit.Optional(Key.IsPlayer, false)).Count();
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        var lives = a.Get<int>(b.Own, Key.LifeCount);
        b.Dispose();
        server.Advance(35);
        Assert.Equal((planes, false), (Seated(), a.IsAlive(b.Own)));

        var back = b.Restart("another id");
        back.Meet("friends", Match(mode));
        back.ReportLoaded();
        Assert.Equal((planes, b.Own, lives), (Seated(), back.Own, a.Get<int>(b.Own, Key.LifeCount)));
        Assert.Equal(["RoomPlayerLost\nPilot 2", "RoomPlayerBack\nPilot 2"], a.Heard<string>(Code.BroadcastInfo).Where(text => text.Contains("Pilot 2")));
        Assert.Empty(server.Log);

        int Seated() => a.Units.Values.Count(unit => unit.Optional(Key.IsPlayer, false) && unit.Optional(Key.EarlyExit, 0) == 0);
    }

    /// <summary>His game repeats the report until it is answered, also while he has no seat yet.</summary>
    [Fact]
    public void WhoCrashesAsHisLineFailsHasLostThatPlaneWhenHeIsBack()
    {
        var (a, b) = Fight(100, "a", "b") is [var first, var second] ? (first, second) : default;
        var crash = b.Crash(b.Own, uniqueIndex: 1);
        b.Reconnect();
        server.Advance(35);
        b.Rejoin(a.Room);
        b.Raise(Code.ApplyDamage, crash);
        b.ReportLoaded();
        b.Raise(Code.ApplyDamage, crash);
        Assert.Equal((false, 1, 1), (a.IsAlive(b.Own), a.Get<int>(b.Own, Key.DieCount), b.Heard<Table>(Code.EventResponse).Count()));
    }

    /// <summary>He only watches, so no AI pilot has to go.</summary>
    [Fact]
    public void WhoIsOutOfPlanesTakesNobodysPlaneWhenHeIsBack()
    {
        var (a, b) = Fight(108, "a", "b") is [var first, var second] ? (first, second) : default;
        b.Raise(Code.ApplyDamage, b.Crash(b.Own, uniqueIndex: 1));
        var planes = a.Units.Keys.Where(a.IsAlive).ToArray();
        b.Reconnect();
        server.Advance(35);
        b.Rejoin(a.Room);
        b.ReportLoaded();
        Assert.Equal(planes, a.Units.Keys.Where(a.IsAlive));
    }

    /// <summary>With all that he has achieved.</summary>
    [Theory]
    [InlineData(100), InlineData(103), InlineData(107), InlineData(108), InlineData(109), InlineData(114)]
    public void AFriendWhoIsStillAbsentAtTheEndIsInTheResult(int mode)
    {
        var (a, b) = Fight(mode, "a", "b") is [var first, var second] ? (first, second) : default;
        server.Advance(25);
        b.Hit(b.EnemiesOf(b.Own).Last(b.IsAlive), 5000);
        b.Dispose();
        server.Advance(750);
        b.Reconnect();
        b.Rejoin(a.Room);
        Assert.Equal(a.Result.ToString(), b.Result.ToString());
        Assert.Equal((1, 1), (Kills(a), Kills(b)));
        Assert.Empty(server.Log);

        static int Kills(Puppet own) => own.Result!.Value.GetProperty("players").EnumerateArray().Single(entry => entry.GetProperty("userId").GetString() == "b").GetProperty("kills").GetInt32();
    }

    /// <summary>There is no seat for all of them.</summary>
    [Fact]
    public void AFriendWhoNeverFlewMakesRoomBeforeOneWhoHasLostTheConnection()
    {
        var (a, b) = Fight(101, "a", "b") is [var first, var second] ? (first, second) : default;
        b.Reconnect();
        server.Advance(35);
        foreach (var visitor in Meet(101, "c", "d")) visitor.Dispose();
        Meet(101, "e");
        b.Rejoin(a.Room);
        Assert.Equal((short?)0, b.Error);
    }

    /// <summary>They leave planes behind. A game keeps those of 256 units, and nobody could see the planes of the next friends.</summary>
    [Theory]
    [InlineData(103), InlineData(114)]
    public void StrangersWhoComeAndGoDoNotFillABattleWithPlanes(int mode)
    {
        var first = Fight(mode, "a")[0];
        for (var i = 0; i < 100; i++)
        {
            var stranger = Meet(mode, $"stranger {i}")[0];
            stranger.ReportLoaded();
            stranger.Ask(Operation.Leave, []);
        }

        Assert.InRange(first.Units.Count, 10, 120);
    }

    /// <summary>All have lost the connection for a moment. One chooses anew, before another is back.</summary>
    [Fact]
    public void WhoHasBegunAnotherBattleMeanwhileCanJoinHisFriendsAgain()
    {
        var (a, b) = Fight(103, "a", "b") is [var first, var second] ? (first, second) : default;
        var old = a.Room;
        foreach (var friend in new[] { a, b }) friend.Reconnect();
        a.Meet("friends", Match(103));
        b.Rejoin(old);
        a.Ask(Operation.Leave, []);
        a.Meet("friends", Match(103));
        Assert.Equal((old, old), (a.Room, b.Room));
    }

    /// <summary>A third friend has chosen another battle meanwhile.</summary>
    [Fact]
    public void WhoseGameWasKilledComesBackToThoseHeFoughtWith()
    {
        var (a, b) = Fight(100, "a", "b") is [var first, var second] ? (first, second) : default;
        var third = Meet(109, "third")[0];
        var back = b.Restart("another id");
        back.Meet("friends", Match(103));
        Assert.Equal((false, a.Room), (a.Room == third.Room, back.Room));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(35)]
    public void TheOthersHearOnceOfOneWhoRestartsHisGameAgainAndAgain(int secondsAway)
    {
        var (a, b) = Fight(103, "a", "b") is [var first, var second] ? (first, second) : default;
        b.Dispose();
        server.Advance(secondsAway);
        for (var i = 0; i < 5; i++)
        {
            b = b.Restart($"id {i}");
            b.Meet("friends", Match(103));
        }

        b.ReportLoaded();
        Assert.Equal(["RoomPlayerLost\nPilot 2", "RoomPlayerBack\nPilot 2"], a.Heard<string>(Code.BroadcastInfo));
    }

    /// <summary>However often he starts the game again, and whatever he fights meanwhile. A friend who has not left that battle still gets into it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasGivenUpABattleAndRestartsHisGameBeginsANewOne(bool leavesTheRoom)
    {
        var (a, b) = Fight(103, "a", "b") is [var first, var second] ? (first, second) : default;
        b.Raise(Code.EarlyExit, new Table());
        if (leavesTheRoom) b.Ask(Operation.Leave, []);
        for (var i = 0; i < 3; i++)
        {
            b = b.Restart($"id {i}");
            b.Meet("friends", Match(103));
            Assert.NotEqual(a.Room, b.Room);
            server.Advance(1.1);
            b.ReportLoaded();
            b.Ask(Operation.Leave, []);
        }

        Assert.Equal(a.Room, Meet(103, "c")[0].Room);
    }

    /// <summary>Everybody has lost the connection, and only one is back in the hangar. Nobody should fight on alone there.</summary>
    [Fact]
    public void NobodyIsSentIntoABattleThatAllHaveLeft()
    {
        var friends = Fight(103, "a", "b");
        var old = friends[0].Room;
        foreach (var friend in friends) friend.Reconnect();
        foreach (var friend in friends) friend.Meet("friends", Match(103));
        Assert.NotEqual(old, friends[0].Room);
        Assert.Equal((false, friends[0].Room), (friends[0].OthersFight, friends[1].Room));
    }

    /// <summary>All have closed their games. They come back to the battle if they choose it again, and are not sent there if they want another one.</summary>
    [Theory]
    [InlineData(103, true)]
    [InlineData(107, false)]
    public void WhoRestartsHisGameAloneGetsTheBattleThatHeChooses(int next, bool comesBack)
    {
        var friends = Fight(103, "a", "b");
        foreach (var friend in friends) friend.Dispose();
        server.Advance(10);
        Puppet[] back = [.. friends.Select(friend => friend.Restart($"{friend.UserId} again"))];
        foreach (var friend in back) friend.Meet("friends", Match(next));
        Assert.Equal((comesBack, back[0].Room), (back[0].Room == friends[0].Room, back[1].Room));
    }

    /// <summary>
    /// He leaves because their games were killed, to begin anew with them. They come in the order of their letters. The server may notice a killed game only
    /// after he has left.
    /// </summary>
    [Theory]
    [InlineData(103, "ab", 0), InlineData(103, "ba", 0), InlineData(103, "ba", 5), InlineData(110, "ba", 0)]
    [InlineData(103, "abc", 5), InlineData(103, "bca", 5), InlineData(103, "cab", 0)]
    public void WhoLeavesABattleMeetsTheFriendsWhoseGamesWereKilledThere(int mode, string order, int secondsToNotice)
    {
        var friends = Fight(mode, [.. order.Order().Select(letter => $"{letter}")]);
        server.Advance(10);
        foreach (var friend in friends) friend.Fly();
        if (secondsToNotice == 0) KillOthers();
        server.Advance(3);
        friends[0].Ask(Operation.Leave, []);
        server.Advance(secondsToNotice);
        KillOthers();
        server.Advance(10);

        for (var i = 1; i < friends.Length; i++) friends[i] = friends[i].Restart($"another {i}");
        foreach (var letter in order) friends[letter - 'a'].Meet("friends", Match(mode));
        Assert.Single(friends.Select(friend => friend.Room).Distinct());

        void KillOthers()
        {
            foreach (var friend in friends[1..]) friend.Dispose();
        }
    }

    /// <summary>His game was killed while the result was shown, or after he had given up the battle.</summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, false)]
    public void OnlyWhoHasMissedTheEndReadsOfItInTheNextBattle(bool wasThere, bool hasGivenUp, bool reads)
    {
        var (a, b) = Fight(103, "a", "b") is [var first, var second] ? (first, second) : default;
        if (hasGivenUp) b.Raise(Code.EarlyExit, new Table());
        if (wasThere && !hasGivenUp) server.Advance(1500);
        if (wasThere) b.SendState([], b.ActorNumber * 10_000 + 1);
        b.Dispose();
        server.Advance(10);
        a.Ask(Operation.Leave, []);
        server.Advance(10);
        var back = b.Restart("another id");
        back.Meet("friends", Match(107));
        Assert.Equal(reads, back.Heard<string>(Code.BroadcastInfo).Contains("RoomBattleMissed"));
    }

    /// <summary>His game was killed, and he wants to fight another battle now.</summary>
    [Fact]
    public void WhoCouldHaveGoneOnAloneDoesNotReadThatHisBattleHasEnded()
    {
        var (a, b) = Fight(103, "a", "b") is [var first, var second] ? (first, second) : default;
        a.Ask(Operation.Leave, []);
        server.Advance(10);
        b.Fly();
        b.Dispose();
        server.Advance(10);
        var back = b.Restart("another id");
        back.Meet("friends", Match(107));
        Assert.DoesNotContain("RoomBattleMissed", back.Heard<string>(Code.BroadcastInfo));
    }

    [Theory]
    [InlineData(110, 0, true)]
    [InlineData(103, 0, false)]
    [InlineData(103, 90, false)]
    public void WhoLeavesAFreeFlightComesBackOnlyIfHeChoosesItAgain(int next, int secondsLater, bool comesBack)
    {
        var friends = Fight(110, "a", "b");
        var old = friends[0].Room;
        friends[0].Ask(Operation.Leave, []);
        server.Advance(secondsLater);
        friends[0].Meet("friends", Match(next));
        Assert.Equal((comesBack, comesBack), (old == friends[0].Room, friends[0].OthersFight)); // who flies freely keeps nobody waiting
    }

    /// <summary>Not even if he was there, and his game was killed.</summary>
    [Fact]
    public void WhoWantsADuelIsNotDrawnIntoAFreeFlight()
    {
        var (a, b) = Fight(110, "a", "b") is [var first, var second] ? (first, second) : default;
        var back = b.Restart("another id");
        back.Meet("friends", Match(100));
        var third = Meet(100, "c")[0];
        Assert.Equal((false, third.Room, false), (a.Room == back.Room, back.Room, back.OthersFight));
    }

    /// <summary>Whatever a player has chosen.</summary>
    [Theory]
    [InlineData(103, "usual")]
    [InlineData(114, "strengthened")]
    public void APlayerBringsWhatIsForTheBattleOfTheOthers(int mode, string brought)
    {
        Meet(mode, "first");
        var friend = new Puppet("friend", server);
        friend.Meet("friends", Match(105), """{ "7": "usual", "campaign": { "7": "strengthened" } }""");
        friend.ReportLoaded();
        server.Advance(31);
        Assert.Contains(brought, Players(friend));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoComesBackToAFreeFlightKeepsHisName(bool restarts)
    {
        var friends = Fight(110, "a", "b");
        for (var i = 0; i < friends.Length; i++)
        {
            friends[i].Ask(Operation.Leave, []);
            if (restarts) friends[i] = friends[i].Restart($"id {i}");
            friends[i].Meet("friends", Match(110), """{ "7": "Pilot" }""");
            friends[i].ReportLoaded();
        }

        Assert.Equal(["Pilot", "Pilot 2"], friends.Select(NameOf));
    }

    /// <summary>Two friends in the order in which they come, each with the name in the last battle, if there was one.</summary>
    [Theory]
    [InlineData("Pilot", null, null, "Pilot", "Pilot 2")]
    [InlineData("Pilot", "Pilot 2", "Pilot", "Pilot 2", "Pilot")]
    [InlineData("Pilot", null, "Pilot", "Pilot 2", "Pilot")]
    [InlineData("Pilot", "Pilot 2", "Pilot 2", "Pilot 2", "Pilot")]
    [InlineData("Agent 47", null, "Agent 47", "Agent 47 2", "Agent 47")]
    public void FriendsKeepTheirNamesWhoeverComesFirst(string name, string? firstWas, string? secondWas, string first, string second)
    {
        Puppet[] friends = [new("a", server), new("b", server)];
        foreach (var (friend, knownAs) in friends.Zip([firstWas, secondWas]))
            friend.Meet("friends", Match(103), JsonSerializer.Serialize(new Dictionary<string, string?> { ["7"] = name, ["knownAs"] = knownAs }));
        foreach (var friend in friends) friend.ReportLoaded();
        Assert.Equal([first, second], friends.Select(NameOf));
    }

    [Fact]
    public void AnAiPilotWhoFliesForAPlayerHasANameOfHisOwn()
    {
        var friends = Fight(105, "a", "b", "c");
        foreach (var leaver in friends[1..]) leaver.Ask(Operation.Leave, []);
        server.Advance(1);
        Assert.Equal(8, friends[0].Units.Values.Count(IsSeated));
        Assert.DoesNotContain(friends[0].Units.Values.Where(IsSeated), unit => unit.Required<Table>(Key.ActorProperties).Required<string>(Key.NickName).Any(char.IsDigit));

        static bool IsSeated(Table unit) => unit.Optional(Key.IsPlayer, false) && unit.Optional(Key.EarlyExit, 0) == 0;
    }

    [Fact]
    public void ThoseWhoGiveAnotherNameStayAmongThemselves()
    {
        var stranger = new Puppet("stranger", server);
        stranger.Meet(new string('x', RoomSize.MaxNameLength), Match(103));
        Assert.Equal((short?)0, stranger.Error);
        Assert.NotEqual(stranger.Room, Meet(103, "a")[0].Room);
    }

    static string Match(int mode) => $$"""{ "mode": {{mode}}, "humans": {{(mode == 110 ? 1 : 2)}}, "wait": 1 }""";

    static string NameOf(Puppet friend) => friend.Units[friend.Own].Required<Table>(Key.ActorProperties).Required<string>(Key.NickName);

    /// <summary>Their places in the final table.</summary>
    static string[] Players(Puppet player) =>
        player.Result is { } result ? [.. result.GetProperty("players").EnumerateArray().Select(entry => entry.GetProperty("nickName").GetString()!)]
        : [.. player.Units.Values.Where(unit => unit.Optional(Key.IsPlayer, false)).Select(unit => unit.Required<Table>(Key.ActorProperties).Required<string>(Key.NickName))];

    /// <summary>Each chooses a battle, one after the other.</summary>
    Puppet[] Meet(int mode, params string[] names)
    {
        Puppet[] friends = [.. names.Select(name => new Puppet(name, server))];
        foreach (var friend in friends) friend.Meet("friends", Match(mode), """{ "6": "", "7": "Pilot" }""");
        return friends;
    }

    Puppet[] Fight(int mode, params string[] names)
    {
        var friends = Meet(mode, names);
        server.Advance(1.1);
        foreach (var friend in friends) friend.ReportLoaded();
        return friends;
    }
}
