using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Zarn.QX4;
using static Zarn.BattleFlagStatus;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>What the room server makes of planes that touch flags.</summary>
public sealed class FlagRulesTests
{
    const int Mode = (int)GameMode.NEXO_ACT_CFB;

    readonly ManualServer server = new();
    readonly Puppet blue; // the master
    readonly Puppet red;

    public FlagRulesTests()
    {
        var players = server.StartBattle(Mode, players: 2);
        (blue, red) = (players[0], players[1]);
    }

    [Fact]
    public void AFlagScoresOnlyWhileTheOwnFlagIsAtHome()
    {
        Touch(blue, Code.CaptureFlag);
        Touch(red, Code.CaptureFlag);
        Assert.Equal([(Moving, blue.Own), (Moving, red.Own)], Flags(red).Select(flag => (flag.flagStatus, flag.hashCode)));

        Touch(blue, Code.CompletedCaptureFlag);
        Assert.Equal(0, red.Info[Key.BlueScore]);

        blue.Hit(red.Own, 500);
        server.Advance(0.1);
        Touch(blue, Code.ReturnFlag);
        Touch(blue, Code.CompletedCaptureFlag);
        Assert.Equal([AtTheBase, AtTheBase], Flags(red).Select(flag => flag.flagStatus));
        Assert.Equal((1, 1, 1, 1), (red.Info[Key.BlueScore], Count(Key.CaptureFlagCount), Count(Key.ReturnFlagCount), Count(Key.CompleteCaptureFlagCount)));
    }

    [Fact]
    public void ALostCarrierDropsTheFlagInReachAndItGoesHomeByItself()
    {
        var home = Flags(blue)[0].position;
        Touch(blue, Code.CaptureFlag);
        red.Raise(Code.ApplyDamage, new Table
        {
            [Key.HashCode] = blue.Own,
            [Key.AttackerHashCode] = red.Own,
            [Key.DamageSource] = (byte)1,
            [Key.Damage] = 500f,
            [Key.Position] = new Vector3(90_000, 5, 0),
        });
        server.Advance(0.1);
        var dropped = Flags(red)[0];
        Assert.Equal((Idle, 0, home.Y), (dropped.flagStatus, dropped.hashCode, dropped.position.Y));
        Assert.InRange(Vector3.Distance(dropped.position, Flags(red)[1].position), 3000, 6000);

        server.Advance(29);
        Assert.Equal(Idle, Flags(red)[0].flagStatus);
        server.Advance(1.1);
        Assert.Equal((AtTheBase, home), (Flags(red)[0].flagStatus, Flags(red)[0].position));
    }

    /// <summary>The flag would be dropped where he took it.</summary>
    [Fact]
    public void APlayerWhoComesLaterDoesNotReplaceAnAiPilotWithAFlag()
    {
        var pilot = blue.EnemiesOf(red.Own).First(unit => unit != blue.Own);
        Touch(blue, Code.CaptureFlag, pilot);
        Assert.Equal(pilot, Flags(red)[0].hashCode);
        foreach (var name in new[] { "third", "fourth", "fifth" })
        {
            var late = new Puppet(name, server);
            late.JoinBattle("room", "");
            late.ReportLoaded();
        }

        Assert.Equal((Moving, pilot), (Flags(red)[0].flagStatus, Flags(red)[0].hashCode));
    }

    [Fact]
    public void FlagsThatBothSidesKeepFromEachOtherGoHome()
    {
        Touch(blue, Code.CaptureFlag);
        server.Advance(30);
        Touch(red, Code.CaptureFlag);
        server.Advance(44);
        Assert.Equal([Moving, Moving], Flags(red).Select(flag => flag.flagStatus));

        server.Advance(1.1);
        Assert.Equal([AtTheBase, AtTheBase], Flags(red).Select(flag => flag.flagStatus));
        Assert.Equal((0, 0), (red.Info[Key.RedScore], red.Info[Key.BlueScore]));
    }

    [Fact]
    public void APilotWhoLeavesDoesNotTakeTheFlagAlong()
    {
        var place = new Vector3(-3200, 1200, -2600);
        Touch(red, Code.CaptureFlag);
        red.Raise(Code.EarlyExit, new Table { [Key.Position] = place });
        server.Advance(0.1);
        Assert.Equal((Idle, place), (Flags(blue)[1].flagStatus, Flags(blue)[1].position));
    }

    /// <summary>Of a player and of an AI pilot, which the master flies. Nobody else has a say in it, and nothing comes of a state that makes no sense.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFlagStaysBehindWhereItsCarrierWasSeenLast(bool isAi)
    {
        var place = new Vector3(-3200, 1200, -2600);
        var carrier = isAi ? blue.Driven.First(unit => blue.EnemiesOf(blue.Own).Contains(unit)) : red.Own;
        var pilot = isAi ? blue : red;
        Touch(pilot, Code.CaptureFlag, carrier, Flags(blue)[1].position);
        Assert.Equal((Moving, carrier), (Flags(blue)[1].flagStatus, Flags(blue)[1].hashCode));

        var view = isAi ? blue.Get<int>(carrier, Key.ActorNr) : red.ActorNumber * 10_000 + 1;
        pilot.SendState(StateAt(place), view);
        pilot.SendState(StateAt(new Vector3(float.NaN, 0, 0)), view);
        pilot.SendState(StateAt(place)[..12], view);
        (isAi ? red : blue).SendState(StateAt(default), isAi ? view : blue.ActorNumber * 10_000 + 1);
        if (isAi) blue.Raise(Code.ApplyDamage, blue.Crash(carrier, uniqueIndex: 1));
        else red.Dispose();
        server.Advance(isAi ? 0.1 : 31);
        Assert.Equal((Idle, place), (Flags(blue)[1].flagStatus, Flags(blue)[1].position));

        static byte[] StateAt(Vector3 position)
        {
            var stream = new RoomStream();
            stream.BeginWriting();
            stream.Write((byte)0);
            stream.Write(position);
            return stream.Written.ToArray();
        }
    }

    [Theory]
    [InlineData(Code.CompletedCaptureFlag), InlineData(Code.ReturnFlag)]
    public void WhatCannotBeChangesNothingAndTheSenderIsToldHowItIs(byte code)
    {
        var before = blue.Heard<object[]>(Code.UpdateBattleFlag).Count();
        Touch(blue, code);
        Assert.Equal((before + 1, AtTheBase, AtTheBase), (blue.Heard<object[]>(Code.UpdateBattleFlag).Count(), Flags(blue)[0].flagStatus, Flags(blue)[1].flagStatus));

        Touch(blue, Code.CaptureFlag, red.Own);
        Assert.Equal(1, server.Switchboard.Dropped.Total);
    }

    /// <summary>The game of a plane that touches a flag may not have heard yet that it is somewhere else by now.</summary>
    [Fact]
    public void AFlagIsTakenOnlyFromWhereItIs()
    {
        var (mate, dropped) = (blue.Driven.First(unit => unit != blue.Own && blue.EnemiesOf(red.Own).Contains(unit)), new Vector3(-3200, 900, -2600));
        Touch(blue, Code.CaptureFlag);
        red.Raise(Code.ApplyDamage, new Table { [Key.HashCode] = blue.Own, [Key.AttackerHashCode] = red.Own, [Key.DamageSource] = (byte)1, [Key.Damage] = 500f, [Key.Position] = dropped });
        server.Advance(0.1);
        Touch(red, Code.ReturnFlag);
        Touch(blue, Code.CaptureFlag, mate, dropped);
        Assert.Equal((AtTheBase, 0), (Flags(red)[0].flagStatus, Flags(red)[0].hashCode));

        Touch(blue, Code.CaptureFlag, mate);
        Assert.Equal((Moving, mate), (Flags(red)[0].flagStatus, Flags(red)[0].hashCode));
    }

    /// <summary>His line fails as he takes it, and he is shot down before his game can report it. The next plane would have it at once.</summary>
    [Fact]
    public void AFlagThatALostPlaneHasTouchedStaysWhereItIs()
    {
        var touch = new Table { [Key.HashCode] = red.Own, [Key.Position] = Flags(red)[1].position, [Key.DieCount] = 0 };
        blue.Hit(red.Own, 500);
        server.Advance(8);
        Assert.True(blue.IsAlive(red.Own));
        red.Raise(Code.CaptureFlag, touch);
        Assert.Equal(AtTheBase, Flags(blue)[1].flagStatus);

        touch[Key.DieCount] = 1;
        red.Raise(Code.CaptureFlag, touch);
        Assert.Equal((Moving, red.Own), (Flags(blue)[1].flagStatus, Flags(blue)[1].hashCode));
    }

    [Fact]
    public void ARejoinGetsTheFlagsAndTheThirdCaptureWins()
    {
        Touch(red, Code.CaptureFlag);
        var back = blue.Restart();
        back.Rejoin("room");
        back.ReportLoaded();
        Assert.Equal((Moving, red.Own), (Flags(back)[1].flagStatus, Flags(back)[1].hashCode));
        Assert.Equal(2, back.Heard<object[]>(Code.UpdateBattleFlagBase).Single().Length);

        for (var capture = 0; capture < 3; capture++)
        {
            Assert.Null(red.Result);
            Touch(red, Code.CompletedCaptureFlag);
            Touch(red, Code.CaptureFlag);
        }

        var result = back.Result!.Value;
        Assert.Equal(((int)Zarn.Camp.Red, 3), (result.GetProperty("winnerCamp").GetInt32(), result.GetProperty("players")[0].GetProperty("flags").GetInt32()));
    }

    /// <param name="place">Null for where the flag is.</param>
    void Touch(Puppet sender, byte code, int? plane = null, Vector3? place = null) => sender.Raise(code, new Table
    {
        [Key.HashCode] = plane ?? sender.Own,
        [Key.Position] = place ?? Flags(sender)[(sender == red) == (code == Code.CaptureFlag) ? 1 : 0].position,
    });

    /// <summary>Red's first.</summary>
    static BattleFlag[] Flags(Puppet player) =>
        [.. player.Heard<object[]>(Code.UpdateBattleFlag).Last().Select(flag => (BattleFlag)CustomTypes.DeserializeBattleFlag(((CustomValue)flag).Payload))];

    int Count(byte key) => red.Get<int>(blue.Own, key);
}
