using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using static QX4.Tests.Battle.Interruption;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>
/// A friend's line is down, or his game is killed, just when the room decides something. When he is back he has what he would have had, or reads that the
/// battle has ended without him.
/// </summary>
public sealed class AbsenceTests
{
    const int Duel = 100;
    const int BaseDefence = 105;
    const int Flags = 106;
    const int Rounds = 107;
    const int LastOneFlying = 108;
    const int Melee = 109;
    const int FreeFlight = 110;
    const int Intercept = 113;
    const int Escort = 114;

    static readonly int[] teamFights = [Duel, 101, 103];
    static readonly int[] campaigns = [Intercept, Escort];
    static readonly int[] all = [.. teamFights, BaseDefence, Flags, Rounds, LastOneFlying, Melee, .. campaigns];

    static readonly Dictionary<string, Moment> moments = new()
    {
        ["the fight begins"] = new([.. all, FreeFlight], battle => battle.Gather(), Begin),
        ["the fight begins and the other one leaves"] = new([.. all.Except([Duel])], battle => battle.Gather(), battle =>
        {
            Begin(battle);
            battle.Server.Advance(1);
            battle.Mate.Ask(Operation.Leave, []);
        }, IsLeftAlone: true),
        ["the fight begins and a third one comes"] = new(all, battle => battle.Gather(), battle =>
        {
            Begin(battle);
            battle.Server.Advance(1);
            battle.Come("third").ReportLoaded();
        }),
        ["he has loaded a battle of others"] = new(all, battle => battle.ComeLate(), battle => battle.Do(own => own.ReportLoaded())),
        ["he loads a battle of others and they leave"] = new([.. all.Except([Duel])], battle => battle.ComeLate(), battle =>
        {
            battle.Server.Advance(1);
            battle.Mate.Ask(Operation.Leave, []);
            battle.Do(own => own.ReportLoaded());
        }, IsLeftAlone: true),
        ["he loads a battle of others and a third one comes"] = new(all, battle => battle.ComeLate(), battle =>
        {
            battle.Do(own => own.ReportLoaded());
            battle.Come("third").ReportLoaded();
        }),
        ["he loads a battle of others and they crash"] = new(all, battle => battle.ComeLate(), battle =>
        {
            battle.Crash(battle.Mate);
            battle.Do(own => own.ReportLoaded());
        }),
        ["he loads a battle of others and they lose their last planes"] = new(campaigns, battle =>
        {
            battle.ComeLate();
            LoseTwoPlanes(battle, battle.Mate);
        }, battle =>
        {
            battle.Crash(battle.Mate);
            battle.Do(own => own.ReportLoaded());
        }),

        ["the film ends"] = new(campaigns, battle => battle.Fight(17)),
        ["the other one has seen the film"] = new(campaigns, battle =>
        {
            battle.Fight(5);
            battle.Own.Raise(Code.NextRound, null);
        }, battle => battle.Mate.Raise(Code.NextRound, null)),

        ["he is hit"] = new(all, battle => battle.Fight(), battle => battle.Hit(battle.OwnPlane, 30)),
        ["he is shot down"] = new(all, battle => battle.Fight(), battle => battle.Hit(battle.OwnPlane)),
        ["he crashes"] = new([.. all, FreeFlight], battle => battle.Fight(), battle => battle.Do(battle.Crash)),
        ["his next plane starts"] = new([.. all, FreeFlight], battle =>
        {
            battle.Fight();
            battle.Crash(battle.Own);
            battle.Server.Advance(3);
        }),
        ["he loses his last plane"] = new([.. teamFights, .. campaigns], battle =>
        {
            battle.Fight();
            LoseTwoPlanes(battle, battle.Own);
        }, battle => battle.Hit(battle.OwnPlane)),

        ["a round is won"] = new([Rounds], battle => battle.Fight(), battle => battle.Hit(battle.Enemies)),
        ["a round is lost"] = new([Rounds], battle => battle.Fight(), battle => battle.Hit(battle.Side)),
        ["the time of a round is up"] = new([Rounds], battle => battle.Fight(88)),
        ["the next round begins"] = new([Rounds], battle =>
        {
            battle.Fight();
            battle.Hit(battle.OwnPlane);
            battle.Hit(battle.Enemies);
            battle.Server.Advance(3);
        }),

        ["he takes the flag"] = new([Flags], battle => battle.Fight(), battle => battle.Do(own => battle.Touch(own, Code.CaptureFlag, isOwnFlag: false))),
        ["he brings the flag home"] = new([Flags], TakeFlag, battle => battle.Do(own => battle.Touch(own, Code.CompletedCaptureFlag, isOwnFlag: false))),
        ["he is shot down with the flag"] = new([Flags], TakeFlag, battle => battle.Hit(battle.OwnPlane)),
        ["his flag is taken"] = new([Flags], battle => battle.Fight(), TakeOwnFlag),
        ["his flag is brought home"] = new([Flags], LoseFlag, battle => battle.Touch(battle.Mate, Code.CompletedCaptureFlag, isOwnFlag: false)),
        ["his flag is dropped"] = new([Flags], LoseFlag, battle => battle.Crash(battle.Mate)),
        ["his flag goes home"] = new([Flags], battle =>
        {
            LoseFlag(battle);
            battle.Crash(battle.Mate);
            battle.Server.Advance(28);
        }),
        ["both flags go home"] = new([Flags], battle =>
        {
            TakeFlag(battle);
            TakeOwnFlag(battle);
            battle.Server.Advance(43);
        }),

        ["a building falls"] = new([BaseDefence], battle => battle.Fight(), battle => battle.Hit(battle.Enemies.First(unit => battle.Mate.Get<byte>(unit, Key.UnitType) == (byte)UnitType.Building))),
        ["a wave of drones comes"] = new([Intercept], battle => battle.Fight(58)),
        ["the airliner circles"] = new([Escort], battle => battle.Fight(138)),
        ["the relief comes"] = new([Escort], battle => battle.Fight(300)),

        ["an AI pilot takes over from him"] = new(all, battle =>
        {
            battle.Fight();
            battle.BeAwayBefore();
        }),
        ["a third one comes"] = new([.. all, FreeFlight], battle => battle.Fight(), battle => battle.Come("third").ReportLoaded()),
        ["the other one leaves"] = new([.. all, FreeFlight], battle => battle.Fight(), battle => battle.Mate.Ask(Operation.Leave, []), IsLeftAlone: true),

        ["overtime begins"] = new([.. teamFights, BaseDefence, Flags], battle => battle.Fight(SecondsOf(battle.Mode) - 2)),
        ["overtime ends"] = new([.. teamFights, BaseDefence, Flags], battle => battle.Fight(SecondsOf(battle.Mode) + 58)),
        ["the time is up"] = new([LastOneFlying, Melee, .. campaigns], battle => battle.Fight(SecondsOf(battle.Mode) - 2)),
        ["the time is up and he has won"] = new([.. teamFights, LastOneFlying, Melee], battle =>
        {
            battle.Fight();
            battle.Own.Hit(battle.Own.EnemiesOf(battle.Own.Own).First(), 1e5f);
            battle.Server.Advance(SecondsOf(battle.Mode) - 27);
        }),
        ["the battle is lost"] = new([.. teamFights, LastOneFlying], battle => battle.Fight(), battle =>
        {
            for (var life = 1; life <= 3; life++)
            {
                battle.Hit(battle.Side);
                battle.Server.Advance(5.1);
            }
        }),
        ["what he defends falls"] = new(campaigns, battle => battle.Fight(), LoseWard),
        ["a lost campaign ends"] = new(campaigns, battle =>
        {
            battle.Fight();
            LoseWard(battle);
            battle.Server.Advance(3);
        }),
    };

    /// <param name="Before">What has happened when he is interrupted.</param>
    /// <param name="Meanwhile">What others do while he is away, or he himself. Null where it is only a matter of time.</param>
    /// <param name="IsLeftAlone">His friend gives up the battle while he is away. If his game was killed, he reads that it is over, and begins a new one.</param>
    sealed record Moment(int[] Modes, Action<Interruption> Before, Action<Interruption>? Meanwhile = null, bool IsLeftAlone = false);

    public static TheoryData<string> Moments => [.. moments.Keys];

    [Theory]
    [MemberData(nameof(Moments))]
    public void WhoIsAwayForAMomentHasWhatHeWouldHaveHad(string moment)
    {
        var (modes, before, meanwhile, isLeftAlone) = moments[moment];
        bool[] mastersToTry = meanwhile == null ? [false, true] : [false]; // somebody has to fly the AI planes that do it
        var kinds = Enum.GetValues<Kind>().Where(kind => meanwhile == null || kind < Kind.LostLinesOfBoth);
        var findings =
            from mode in modes
            from isMaster in mastersToTry
            let undisturbed = Play(Kind.None, mode, isMaster)
            from kind in kinds
            let expected = isLeftAlone && kind == Kind.KilledGame ? (Then: Missed, End: Missed) : undisturbed
            let actual = Play(kind, mode, isMaster)
            let hasReadOfTheEnd = actual.Then == Missed && expected.Then == expected.End // the result was there before he was
            where actual != expected && !hasReadOfTheEnd
            select $"{kind} in {mode}:\n{actual.Then}\n{actual.End}\n  instead of\n{expected.Then}\n{expected.End}\n";

        Assert.Equal("", string.Join('\n', findings));

        (string Then, string End) Play(Kind kind, int mode, bool isMaster)
        {
            var battle = new Interruption(mode, kind, isMaster);
            before(battle);
            battle.Interrupt(meanwhile);
            var then = battle.Describe();
            battle.Server.Advance(1500);
            return (then, battle.Describe());
        }
    }

    static int SecondsOf(int mode) => mode switch { BaseDefence or Flags => 360, Melee => 240, Intercept => 500, Escort => 325, _ => 300 };

    static void Begin(Interruption battle)
    {
        battle.Mate.ReportLoaded();
        battle.Do(own => own.ReportLoaded());
    }

    static void LoseTwoPlanes(Interruption battle, Puppet friend)
    {
        for (var life = 1; life <= 2; life++)
        {
            battle.Crash(friend);
            battle.Server.Advance(7);
        }
    }

    static void TakeFlag(Interruption battle)
    {
        battle.Fight();
        battle.Touch(battle.Own, Code.CaptureFlag, isOwnFlag: false);
    }

    static void TakeOwnFlag(Interruption battle) => battle.Touch(battle.Mate, Code.CaptureFlag, isOwnFlag: false);

    static void LoseFlag(Interruption battle)
    {
        battle.Fight();
        TakeOwnFlag(battle);
    }

    /// <summary>The airliner or the space elevator is destroyed.</summary>
    static void LoseWard(Interruption battle) =>
        battle.Hit(battle.Side.First(unit => battle.Mate.Get<byte>(unit, Key.UnitType) is (byte)UnitType.Airbus or (byte)UnitType.Building));
}
