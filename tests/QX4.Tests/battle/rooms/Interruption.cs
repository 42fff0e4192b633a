using Nexo;
using RoomProtocol;
using RoomServer;
using Servers;
using Zarn;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>A battle of two friends, one of whom is away for a few seconds in the middle of it.</summary>
sealed class Interruption(int mode, Interruption.Kind kind, bool isOwnMaster)
{
    /// <summary>What <see cref="Describe"/> returns when he reads that the battle has ended without him.</summary>
    public const string Missed = "a text that it is over";

    const double Seconds = 5;
    const double SecondsToLoad = 3;

    public enum Kind
    {
        None,
        LostLine,
        LostLineNoticedLate, // the server believes that he is there until he connects anew
        KilledGame,
        LostLinesOfBoth,
        KilledGamesOfBoth,
    }

    readonly List<Action<Puppet>> reports = [];
    bool isAway;
    int crashes;

    public ManualServer Server { get; } = new();

    public int Mode => mode;

    /// <summary>The friend who is interrupted.</summary>
    public Puppet Own { get; private set; } = null!;

    /// <summary>His friend.</summary>
    public Puppet Mate { get; private set; } = null!;

    public int OwnPlane => PlaneOf(Own);

    /// <summary>The living planes and buildings of the other side, as his friend sees them.</summary>
    public int[] Enemies => [.. Mate.EnemiesOf(OwnPlane).Where(Mate.IsAlive)];

    /// <summary>His own side, or only he himself where there are none.</summary>
    public int[] Side => [.. Mate.Units.Keys.Except(Mate.EnemiesOf(OwnPlane)).Where(Mate.IsAlive)];

    bool AreBothAway => kind is Kind.LostLinesOfBoth or Kind.KilledGamesOfBoth;

    bool IsKilled => kind is Kind.KilledGame or Kind.KilledGamesOfBoth;

    /// <summary>Both have chosen the battle, and load it.</summary>
    public void Gather()
    {
        if (isOwnMaster) Own = Come("own");
        Mate = Come("mate");
        if (!isOwnMaster) Own = Come("own");
    }

    /// <summary>Both have fought for some time.</summary>
    public void Fight(double seconds = 25)
    {
        Gather();
        Mate.ReportLoaded();
        Own.ReportLoaded();
        Server.Advance(seconds);
    }

    /// <summary>He is away already, and an AI pilot is about to take over from him.</summary>
    public void BeAwayBefore()
    {
        if (kind != Kind.None) Own.Dispose();
        Server.Advance(28);
    }

    /// <summary>He loads the battle that his friend has fought alone until now.</summary>
    public void ComeLate()
    {
        Mate = Come("mate");
        Server.Advance(31);
        Mate.ReportLoaded();
        Server.Advance(25);
        Own = Come("own");
    }

    public Puppet Come(string name)
    {
        var friend = new Puppet(name, Server);
        Choose(friend, name);
        return friend;
    }

    /// <summary>He is away while something happens, and then comes back.</summary>
    public void Interrupt(Action<Interruption>? happening)
    {
        isAway = kind != Kind.None;
        if (isAway && kind != Kind.LostLineNoticedLate) Own.Dispose();
        if (AreBothAway) Mate.Dispose();
        happening?.Invoke(this);
        Server.Advance(Seconds);
        if (isAway) Own = Return(Own, "own");
        if (AreBothAway) Mate = Return(Mate, "mate");
        Server.Advance(SecondsToLoad);
        Puppet[] returned = !isAway ? [] : AreBothAway ? [Own, Mate] : [Own];
        foreach (var friend in returned)
            if (!friend.Heard<Table>(Code.GameOver).Any()) friend.ReportLoaded();

        isAway = false;
        reports.ForEach(report => report(Own));
        Server.Advance(Seconds);
    }

    /// <summary>What he does himself. If he is away, his game reports it as soon as it can.</summary>
    public void Do(Action<Puppet> act)
    {
        if (isAway) reports.Add(act);
        else act(Own);
    }

    public void Crash(Puppet friend) => friend.Raise(Code.ApplyDamage, friend.Crash(friend.Own, ++crashes));

    /// <summary>Somebody whom his friend's game flies hits a unit, by default deadly.</summary>
    public void Hit(int victim, float damage = 1e5f)
    {
        var (friend, shooter) = new[] { Mate, Own }.SelectMany(friend => friend.Driven.Select(unit => (friend, unit))).First(pair => Mate.EnemiesOf(victim).Contains(pair.unit));
        friend.Hit(victim, damage, shooter);
    }

    public void Hit(IEnumerable<int> victims)
    {
        foreach (var victim in victims.ToArray()) Hit(victim);
    }

    /// <summary>Flies through a flag.</summary>
    public void Touch(Puppet friend, byte code, bool isOwnFlag)
    {
        var camp = Mate.Get<byte>(PlaneOf(friend), Key.Camp);
        var flag = FlagsOf(Mate).Single(flag => ((byte)flag.camp == camp) == isOwnFlag);
        friend.Raise(code, new Table { [Key.HashCode] = PlaneOf(friend), [Key.Position] = flag.position });
    }

    /// <summary>What he has and sees: his plane, the seats, the score and the flags. After the end, his entry in the result.</summary>
    public string Describe()
    {
        if (Own.Heard<Table>(Code.GameOver).Any()) return DescribeResult();
        if (Own.Heard<string>(Code.BroadcastInfo).Contains("RoomBattleMissed")) return Missed;
        if (!Own.Units.Values.Any(unit => unit.Required<int>(Key.ActorNr) == Own.ActorNumber)) return "no plane";

        byte[] values = [Key.Camp, Key.HP, Key.LifeCount, Key.DieCount, Key.Score, Key.AssistCount, Key.CaptureFlagCount, Key.ReturnFlagCount, Key.CompleteCaptureFlagCount];
        var seated = Own.Units.Where(unit => unit.Value.Optional(Key.IsPlayer, false) && unit.Value.Optional(Key.EarlyExit, 0) == 0).ToArray();
        return $"""
            own {string.Join(' ', values.Select(key => Own.Units[Own.Own].GetValueOrDefault(key) ?? 0))}
            {seated.Length} seats, {seated.Count(unit => Own.IsAlive(unit.Key))} flying
            {string.Join(' ', Own.Info.OrderBy(entry => entry.Key))}
            {string.Join(' ', FlagsOf(Own).Select(flag => $"{flag.flagStatus} {flag.position} {flag.hashCode == Own.Own}"))}
            """;
    }

    static BattleFlag[] FlagsOf(Puppet friend) =>
        [.. (friend.Heard<object[]>(Code.UpdateBattleFlag).LastOrDefault() ?? []).Select(flag => (BattleFlag)CustomTypes.DeserializeBattleFlag(((CustomValue)flag).Payload))];

    string DescribeResult()
    {
        var result = Own.Result!.Value;
        var players = result.GetProperty("players").EnumerateArray().ToArray();
        var own = players.SingleOrDefault(entry => entry.GetProperty("nickName").GetString() == "own");
        if (own.ValueKind == default) return "a result without him";
        var score = own.GetProperty("score").GetSingle();
        string[] values = ["camp", "kills", "deaths", "assists", "flags", "score", "earlyExit"];
        return $"""
            after {result.GetProperty("seconds")} s {result.GetProperty("redScore")}:{result.GetProperty("blueScore")} for {result.GetProperty("winnerCamp")}
            own {string.Join(' ', values.Select(value => own.GetProperty(value)))}, better {players.Count(entry => entry.GetProperty("score").GetSingle() > score)}
            """;
    }

    int PlaneOf(Puppet friend) => Mate.Units.First(unit => unit.Value.Required<int>(Key.ActorNr) == friend.ActorNumber).Key;

    void Choose(Puppet friend, string name) => friend.Meet("friends", $$"""{ "mode": {{mode}}, "humans": 2, "wait": 30 }""", $$"""{ "7": "{{name}}" }""");

    Puppet Return(Puppet friend, string name)
    {
        if (IsKilled)
        {
            var back = friend.Restart($"{name} again");
            Choose(back, name);
            return back;
        }

        friend.Units.Clear();
        friend.Events.Clear();
        friend.Reconnect();
        friend.Rejoin(friend.Room);
        return friend;
    }
}
