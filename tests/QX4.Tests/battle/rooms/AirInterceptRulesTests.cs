using RoomProtocol;
using RoomServer;
using Servers;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>The interception's rules, and those that it shares with the other campaign, played by puppets.</summary>
public sealed class AirInterceptRulesTests
{
    const int Red = 1;
    const int Blue = 2;
    const byte Laser = 5;
    const byte RailGun = 6;
    const byte Building = 3;
    const byte Carrier = 5;
    const byte LaserBattery = 9;
    const byte RailGunBattery = 10;
    const float FilmSeconds = 20;

    readonly ManualServer server = new();
    readonly Puppet[] players;

    public AirInterceptRulesTests() => players = server.StartBattle(113, players: 2);

    int Elevator => Units(Building, Blue).Single();
    int Core => Units(Building, Red).Last();

    [Fact]
    public void EachPlayerHasTwoWingmenAndALostOneIsReplaced()
    {
        var (a, b) = (players[0], players[1]);
        Assert.Equal([0, 1], WingmenOf(a.Own).Select(unit => a.Get<int>(unit, Key.UnitFlag)));
        Assert.Equal([2, 3], WingmenOf(b.Own).Select(unit => a.Get<int>(unit, Key.UnitFlag)));

        server.Advance(FilmSeconds + 1);
        a.Hit(WingmenOf(b.Own).First(), 1000, attacker: Units(LaserBattery, Red).First());
        server.Advance(19);
        Assert.Equal([3], WingmenOf(b.Own).Where(a.IsAlive).Select(unit => a.Get<int>(unit, Key.UnitFlag)));
        server.Advance(1.2);
        Assert.Equal([3, 2], WingmenOf(b.Own).Where(a.IsAlive).Select(unit => a.Get<int>(unit, Key.UnitFlag)));
        Assert.Empty(server.Log);
    }

    [Fact]
    public void NoShotHurtsDuringTheFilmAndThenTheStagesFollowTheClock()
    {
        var early = players[0]; // has seen the film, and crashes while the other still watches
        early.Raise(Code.ApplyDamage, early.Crash(early.Own, uniqueIndex: 1));
        server.Advance(1);
        Assert.False(early.IsAlive(early.Own));
        server.Advance(FilmSeconds - 2);
        Assert.True(early.IsAlive(early.Own));
        Strike(Elevator, RailGun);
        Assert.Equal((0, 100), (players[1].Info[Key.RoundIndex], players[1].Info[Key.BlueScore]));

        List<int> stages = [];
        for (var second = 0; second < 200; second += 10)
        {
            server.Advance(10);
            stages.Add(players[1].Info[Key.RoundIndex]);
        }

        Assert.Equal([9, 9, 2], stages.CountBy(stage => stage).Select(count => count.Value));
    }

    [Fact]
    public void TheTurretsTheEnginesAndTheCoreMustFallInTurnWhileTheShieldIsDown()
    {
        var (a, b) = (players[0], players[1]);
        server.Advance(FilmSeconds + 91);
        foreach (var turret in Turrets()) b.Hit(turret, 1000);
        server.Advance(0.2);
        Assert.Equal((3, 1), (b.Info[Key.RoundIndex], b.Get<int>(Units(Carrier, Red).Single(), Key.GodMode)));

        var engines = Units(Building, Red).SkipLast(1).ToArray();
        b.Hit(engines[0], 5000);
        Assert.True(b.IsAlive(engines[0]));
        server.Advance(10.1);
        b.Hit(Core, 5000);
        Assert.True(b.IsAlive(Core));
        foreach (var engine in engines) b.Hit(engine, 5000);
        server.Advance(0.1);
        b.Hit(Core, 5000);
        Assert.Equal((false, null), (b.IsAlive(Units(Carrier, Red).Single()), b.Result));

        Strike(Elevator, RailGun);
        server.Advance(7);
        Assert.Equal((Blue, 0, 100), (Winner, a.Info[Key.RedScore], a.Info[Key.BlueScore]));
        Assert.True(Score(b) > Score(a) && Score(a) > 0);
    }

    [Fact]
    public void TheRailGunBringsTheElevatorDownInTwentyShots()
    {
        server.Advance(FilmSeconds + 1);
        Strike(players[1].Own, Laser);
        Assert.Equal(93, players[0].Get<float>(players[1].Own, Key.HP));
        for (var shot = 1; shot <= 20; shot++)
        {
            Assert.True(players[0].IsAlive(Elevator));
            Strike(Elevator, RailGun);
        }

        server.Advance(7);
        Assert.Equal(Red, Winner);
    }

    [Fact]
    public void ItIsLostWhenThePlayersHaveNoPlanesLeftOrTheTimeIsUp()
    {
        var alone = server.StartBattle(113, players: 1, "alone")[0];
        server.Advance(FilmSeconds + 1);
        for (var life = 0; life < 3; life++)
        {
            Assert.Null(alone.Result);
            alone.Raise(Code.ApplyDamage, alone.Crash(alone.Own, uniqueIndex: life + 1));
            server.Advance(7);
        }

        Assert.Equal(Red, alone.Result!.Value.GetProperty("winnerCamp").GetInt32());
        server.Advance(480);
        Assert.Equal(Red, Winner);
    }

    [Fact]
    public void PlayersAgreeOnTheCarrierAfterARejoinAndWithANewMaster()
    {
        var (a, b) = (players[0], players[1]);
        server.Advance(FilmSeconds + 91);
        var turrets = Turrets().ToArray();
        a.Hit(turrets[0], 5);
        b.Hit(turrets[1], 1000);
        server.Advance(101);
        b.Hit(Units(Building, Red).First(), 1000);

        a.Dispose();
        server.Advance(1);
        Assert.True(b.IsMaster);
        var back = a.Restart();
        back.Rejoin("room");
        back.ReportLoaded();
        AssertAgreement(isShieldUp: false);
        b.Hit(Units(Building, Red).Skip(1).First(), 5);
        server.Advance(41);
        AssertAgreement(isShieldUp: true);
        Assert.Empty(server.Log);

        void AssertAgreement(bool isShieldUp)
        {
            Assert.Equal(Describe(b), Describe(back));
            Assert.Equal((3, isShieldUp ? 1 : 0), (back.Info[Key.RoundIndex], back.Get<int>(Units(Carrier, Red).Single(), Key.GodMode)));
        }

        IEnumerable<(int, float, int)> Describe(Puppet player) =>
            Units(Building, Red).Concat(turrets).Concat(Units(Building, Blue)).Select(unit => (unit, player.Get<float>(unit, Key.HP), player.Get<int>(unit, Key.GodMode)));
    }

    int Winner => players[0].Result!.Value.GetProperty("winnerCamp").GetInt32();

    IEnumerable<int> Units(byte type, int camp) =>
        players[0].Units.Where(unit => unit.Value.Required<byte>(Key.UnitType) == type && unit.Value.Required<byte>(Key.Camp) == camp).Select(unit => unit.Key).ToArray();

    IEnumerable<int> WingmenOf(int leader) => players[0].Units.Where(unit => unit.Value.Required<int>(Key.ParentHashCode) == leader).Select(unit => unit.Key).ToArray();

    IEnumerable<int> Turrets() => new byte[] { 1, 2, LaserBattery }.SelectMany(type => Units(type, Red)).ToArray();

    float Score(Puppet player) => players[0].Get<float>(player.Own, Key.Score);

    /// <summary>A hit by the carrier's laser or rail gun, whose clients report no damage.</summary>
    void Strike(int victim, byte source) => players[0].Raise(Code.ApplyDamage, new Table
    {
        [Key.HashCode] = victim,
        [Key.AttackerHashCode] = Units(source == Laser ? LaserBattery : RailGunBattery, Red).First(),
        [Key.DamageSource] = source,
    });
}
