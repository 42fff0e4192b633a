using System.Text.Json;

namespace RoomServer;

/// <summary>
/// What all room battles share: gathering, loading, the clock, hits, deaths and the result. A subclass is one kind of battle;
/// it overrides the members in this file and gets a row in <see cref="kinds"/>.
/// </summary>
abstract partial class Battle(BattleSetup setup)
{
    const int StormWeather = 1;

    // Planes that ram each other are reported by two clients, each of which sees the other's plane a third of a second late.
    const int VerdictDelayMs = 500;

    // The time is sent by both clocks: the client's own count runs on while the battle is paused, and lags when it runs fast.
    const int SyncRealMs = 1000;
    const int SyncBattleMs = 3000;

    static readonly Dictionary<string, Func<BattleSetup, Battle>> kinds = new()
    {
        [nameof(TeamFight)] = setup => new TeamFight(setup),
        [nameof(Rounds)] = setup => new Rounds(setup),
        [nameof(LastOneFlying)] = setup => new LastOneFlying(setup),
        [nameof(Melee)] = setup => new Melee(setup),
        [nameof(BaseDefence)] = setup => new BaseDefence(setup),
        [nameof(FreeFlight)] = setup => new FreeFlight(setup),
        [nameof(CaptureTheFlag)] = setup => new CaptureTheFlag(setup),
        [nameof(AirIntercept)] = setup => new AirIntercept(setup),
        [nameof(EscortAirbus)] = setup => new EscortAirbus(setup),
    };

    readonly ServerContext server = setup.Server;
    readonly Room room = setup.Room;
    readonly MatchData match = setup.Match;
    readonly Dictionary<byte, int> info = new() { [Key.RedScore] = 0, [Key.BlueScore] = 0, [Key.IsInOvertime] = 0 };
    Phase phase;
    double phaseStartMs = setup.Server.BattleMs;
    bool hasNewInfo;
    int weather;
    (double Real, int Battle) nextSyncMs;
    int? nextVerdictMs; // null when no death is that fresh

    enum Phase { Gathering, Loading, Fighting, Over }

    public bool IsFighting => phase == Phase.Fighting;

    /// <summary>True while its players load or fight it, unless they come and go as they like.</summary>
    public bool KeepsPlayers => phase is Phase.Loading or Phase.Fighting && !IsOpen;

    public bool IsOver => phase == Phase.Over;

    public int Mode => match.Mode;

    protected ModeRules Rules => match.Rules;

    protected TerrainLayout Terrain => Tables.Terrains[match.Terrain];

    protected CampaignTables CampaignTables => server.Settings.Campaigns;

    /// <summary>The level of a campaign, from 1. Scores depend on it.</summary>
    protected int RoomLevel => match.RoomLevel == 0 ? (match.Level + 1) / 2 : match.RoomLevel;

    /// <summary>Milliseconds since the fight began.</summary>
    protected int NowMs => phase >= Phase.Fighting ? (int)PhaseMs : 0;

    /// <summary>True shortly after a death. Another unit may have died at the same moment and not be reported yet, so nothing is decided now.</summary>
    protected bool IsVerdictPending => nextVerdictMs != null;

    protected bool IsInOvertime => info[Key.IsInOvertime] == 1;

    /// <summary>True if the battle's time is over, including overtime if it has begun.</summary>
    protected bool IsTimeUp => Rules.Seconds > 0 && NowMs >= (Rules.Seconds + (IsInOvertime ? Rules.OvertimeSeconds : 0)) * 1000;

    /// <summary>True if AI pilots fill the empty seats.</summary>
    protected virtual bool HasBots => true;

    /// <summary>True if players fight each other. The verdict then waits for late reports, so that the faster connection doesn't win.</summary>
    protected virtual bool HasRivals => true;

    /// <summary>True if players may come and go at any time.</summary>
    protected virtual bool IsOpen => false;

    /// <summary>The part of the player property "Actor" that is for this kind of battle. Friends choose their planes before they know what will be fought.</summary>
    protected virtual JsonElement PartOf(JsonElement actor) => actor;

    /// <summary>True if players may take the seats of AI pilots while the battle is being fought.</summary>
    protected virtual bool TakesLatecomers => true;

    /// <summary>True if a lost plane is replaced only when the next round begins.</summary>
    protected virtual bool HasRounds => false;

    BattleTables Tables => server.Settings.Tables;

    double PhaseMs => server.BattleMs - phaseStartMs;

    public static bool IsKind(string kind) => kinds.ContainsKey(kind);

    /// <param name="properties">Of a room that a client would create.</param>
    public static int? ReadMode(Properties properties) =>
        JsonReading.Checked("RoomData", () => JsonReading.Parse(properties.GetValueOrDefault("RoomData")).Find("mode")?.Int());

    /// <exception cref="RefusedException">The room's properties describe no battle that the server knows.</exception>
    public static Battle Create(ServerContext server, Room room, Properties properties)
    {
        var match = JsonReading.Checked("RoomData", () => new MatchData(JsonReading.Parse(properties.GetValueOrDefault("RoomData")), server.Settings.Tables));
        return kinds[match.Rules.Kind](new BattleSetup(server, room, match));
    }

    /// <summary>Called with each state that a client streams of a unit that it drives.</summary>
    public virtual void OnState(Member from, int actorNumber, ReadOnlySpan<byte> values)
    {
        if (actorNumber == from.ActorNumber) from.Seat?.SafeUntilMs = 0;
    }

    public void Tick()
    {
        if (phase == Phase.Gathering && room.Members.Count > 0 && (room.Members.Count >= match.Humans || PhaseMs >= match.WaitMs)) StartLoading();
        if (phase == Phase.Loading && HasLoaded()) StartFighting();
        if (phase != Phase.Fighting) return;

        for (var i = 0; i < units.Count; i++) // a revival may add units
            if (units[i].ReviveAtMs <= NowMs) Revive(units[i]);

        var isVerdictDue = NowMs >= nextVerdictMs;
        if (isVerdictDue) nextVerdictMs = null;
        OnTick();
        var isSyncDue = server.RealMs >= nextSyncMs.Real || NowMs >= nextSyncMs.Battle;
        if (isSyncDue)
        {
            nextSyncMs = (server.RealMs + SyncRealMs, NowMs + SyncBattleMs);
            Broadcast(Code.SyncTime, Clock());
            RelieveAbsent();
        }

        // An idle tick allocates nothing: inside the game, the server shares the garbage collector with the frames.
        if (isSyncDue || isVerdictDue || IsTimeUp || hasNewInfo || units.Exists(unit => unit.HasChanges)) Settle();
        else UpdatePilots();
    }

    /// <summary>The side of the next seat.</summary>
    /// <param name="wanted">The side that the player asks for. <see cref="Camp.Null"/> takes either.</param>
    protected abstract Camp ChooseCamp(Camp wanted);

    /// <summary>Where a seat's next plane starts.</summary>
    protected abstract CustomValue StartOf(Seat seat);

    /// <summary>Decides whether the battle is over. Called after every event and change, and once a second, unless <see cref="IsVerdictPending"/>.</summary>
    /// <returns>Null while the battle goes on.</returns>
    protected abstract Outcome? Decide();

    /// <summary>Who wins if the battle ends now.</summary>
    protected abstract Outcome Leader();

    /// <summary>Called when the planes have been launched and the clock starts. A kind of battle adds its other units here.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnTick() { }

    /// <summary>Called when a unit has been destroyed, after the kill and the assists were credited.</summary>
    protected virtual void OnDestroyed(BattleUnit victim, BattleUnit? killer) => ReviveLater(victim);

    /// <summary>True if an AI pilot does something for his side that would be lost with him.</summary>
    protected virtual bool IsNeeded(Seat pilot) => false;

    /// <summary>Called when a player has taken the place of an AI pilot, or the other way round.</summary>
    protected virtual void OnRelieved(Seat next) { }

    /// <summary>Called when a unit has damaged an enemy.</summary>
    protected virtual void OnHit(BattleUnit attacker, float damage) { }

    /// <summary>The score for destroying a unit.</summary>
    protected virtual float ScoreFor(BattleUnit victim) => (victim as NpcUnit)?.Kind.Score ?? Tables.KillScore;

    /// <summary>Handles an event that only this kind of battle knows.</summary>
    /// <returns>False if the event is unknown here too.</returns>
    protected virtual bool OnOtherEvent(Seat sender, byte code, Table content) => false;

    /// <summary>Sends what only this kind of battle has to a player who has just been sent the units: at the start, or after a rejoin.</summary>
    protected virtual void Brief(Seat seat) { }

    /// <summary>All seats, the best first. With equal points, whoever has left comes after the others.</summary>
    protected virtual IEnumerable<Seat> Ranking() =>
        seats.OrderByDescending(seat => seat.Score).ThenBy(seat => seat.HasLeft).ThenBy(seat => seat.Deaths).ThenByDescending(StayedUntil).ThenByDescending(seat => seat.DamageDealt);

    /// <summary>Where it counts who stayed up longer: the time at which a seat was shot down.</summary>
    protected virtual int StayedUntil(Seat seat) => 0;

    protected virtual void Revive(BattleUnit unit)
    {
        if (unit is Seat seat) seat.Launch(StartOf(seat), NowMs);
        else ((NpcUnit)unit).Launch(NowMs);
    }

    /// <summary>A number of the battlefield information; 0 when it was never set.</summary>
    protected int Info(byte key) => info.GetValueOrDefault(key);

    /// <summary>Moves the battle's clock on to a later time.</summary>
    protected void SkipTo(int ms)
    {
        phaseStartMs -= ms - NowMs;
        Broadcast(Code.SyncTime, Clock());
    }

    protected void SetInfo(byte key, int value) => (info[key], hasNewInfo) = (value, true);

    /// <param name="textKey">A key of the language tables: the clients translate it.</param>
    /// <param name="about">The player whose name the text contains.</param>
    protected void Announce(string textKey, Seat? about = null) =>
        Broadcast(Code.BroadcastInfo, about == null ? textKey : $"{textKey}\n{about.Name}");

    /// <summary>Sends an event to all clients that have been sent the units.</summary>
    protected void Broadcast(byte code, object? content) => Broadcast(server.Writer.Write(MessageKind.Event, code, 0, content), except: null);

    void Broadcast(ReadOnlySpan<byte> message, Seat? except)
    {
        foreach (var seat in seats)
            if (seat.IsPlaying && seat != except) seat.Member!.Send(message);
    }

    protected void Send(Seat to, byte code, object? content) => to.Member?.Send(server.Writer.Write(MessageKind.Event, code, 0, content));

    void Enter(Phase next) => (phase, phaseStartMs) = (next, server.BattleMs);

    Table Clock() => new() { [Key.GameTime] = NowMs, [Key.ServerTimestamp] = (DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() + 500) / 1000 };

    /// <summary>Tells the clients what has changed, and ends the battle when it is decided.</summary>
    void Settle()
    {
        if (phase != Phase.Fighting) return;
        var outcome = !Seated.Any() && !Waiting.Any() ? Decide() ?? Leader() : IsVerdictPending ? null : Decide() ?? CheckTime();
        SendUnits();
        UpdatePilots();
        if (hasNewInfo) Broadcast(Code.UpdateBattlefieldInfo, info);
        hasNewInfo = false;
        if (outcome != null) End(outcome);
    }

    Outcome? CheckTime()
    {
        if (Rules.Seconds == 0 || NowMs < Rules.Seconds * 1000) return null;
        var leader = Leader();
        if (leader != Outcome.Draw || NowMs >= (Rules.Seconds + Rules.OvertimeSeconds) * 1000) return leader;
        if (IsInOvertime) return null;

        SetInfo(Key.IsInOvertime, 1);
        Announce("RoomOvertime");
        return null;
    }
}
