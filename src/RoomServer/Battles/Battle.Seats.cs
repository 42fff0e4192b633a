namespace RoomServer;

// Who takes part: joining, loading, rejoining and leaving.
abstract partial class Battle
{
    const int FirstHashCode = 1001;

    /// <summary>Somebody may leave and come back all the time. The others hear of it only so often.</summary>
    const double QuietMs = 30_000;

    /// <summary>The members that wait for a seat.</summary>
    readonly OrderedDictionary<Member, Entrant> entrants = [];
    readonly Dictionary<(string TextKey, string UserId), double> toldMs = [];
    int hashCodes;
    int virtualActors;

    /// <summary>The players that have not given up, connected or not.</summary>
    protected IEnumerable<Seat> Present => seats.Where(seat => seat.Member != null && !seat.HasLeft);

    public bool HasUnitOf(int actorNumber) => units.Exists(unit => unit.ActorNumber == actorNumber);

    public bool IsPlaying(Member member) => SeatOf(member) is { IsPlaying: true };

    /// <returns>Null when the client may join as a new member.</returns>
    public RefusedException? WhyNot(Connection client)
    {
        if (match.Players.Length > 0 && Named(client.UserId) == null) return new(RoomError.PluginRefused, "The match does not name this user.");
        if (match.Players.Length > 0 && server.Settings.Authenticate != null && !client.HasTicket) return new(RoomError.PluginRefused, "The match needs a ticket.");
        if (phase == Phase.Over || (phase != Phase.Gathering && !IsOpen)) return new(RoomError.RoomClosed, "The battle has begun.");
        return entrants.Count + Present.Count() >= Rules.Seats || seats.Count >= Rules.Seats * 4 ? new(RoomError.RoomFull, "All seats are taken.") : null;
    }

    /// <summary>Reads what a new member brings: its entry in the match, or else its player property "Actor".</summary>
    public void Enrol(Member member) => entrants[member] =
        Named(member.UserId)
        ?? (member.Properties.TryGetValue("Actor", out var actor)
            ? JsonReading.Checked("Actor", () => new Entrant(JsonReading.Parse(actor), Tables.StockLoadout))
            : Entrant.Stock(Tables.StockLoadout));

    public void OnJoined(Member member, bool isBack)
    {
        if (phase == Phase.Gathering)
        {
            if (entrants.Count >= match.Humans) StartLoading();
            return;
        }

        var seat = SeatOf(member) ?? SeatLatecomer(member);
        if (phase == Phase.Over || seat.HasLeft)
        {
            if (signedResult != null && !seat.HasLeft && !IsPostedByOther(seat)) Send(seat, Code.GameOverAndPostResult, signedResult);
            else SendResult(seat, result ?? Describe(Outcome.Draw));
            return;
        }

        if (isBack)
        {
            Broadcast(Code.PlayerJoinBattlefiled, new Table { [Key.ActorNr] = member.ActorNumber });
            if (seat.IsLossTold) Announce("RoomPlayerBack", seat);
        }

        SendBattle(seat);
        if (phase == Phase.Loading) TellLoadingStates();
    }

    public void OnLeft(Member member, bool keepsPlace)
    {
        if (!keepsPlace) entrants.Remove(member);
        if (SeatOf(member) is not { } seat) return;
        seat.IsLoaded = seat.IsPlaying = false;
        if (keepsPlace) OnLost(seat);
        else GiveUp(seat);
        if (phase == Phase.Loading) TellLoadingStates();
        Settle();
    }

    /// <summary>True if another player of the same group is here, who has the signed result and passes it on.</summary>
    bool IsPostedByOther(Seat seat) =>
        Present.Any(other => other != seat && other.Member!.IsActive && Equals(other.Actor.GetValueOrDefault(Key.GroupIdHashCode), seat.Actor.GetValueOrDefault(Key.GroupIdHashCode)));

    protected int NextHashCode() => FirstHashCode + hashCodes++;

    /// <summary>The actor number of a unit that the master client drives.</summary>
    protected int NextVirtualActor() => BattleUnit.LastRealActor + ++virtualActors;

    /// <summary>Removes players from the battle who have been absent for a time, whether they left or lost their connection.</summary>
    protected void ClearSeats(double absentMs)
    {
        for (var i = seats.Count - 1; i >= 0; i--)
        {
            if (seats[i] is not { Member: { IsActive: false } member } seat || server.RealMs - member.LastHeardMs < absentMs) continue;
            if (room.Members.Contains(member)) room.Leave(member, becomesInactive: false);
            seats.RemoveAt(i);
            Forget(seat);
        }
    }

    Entrant? Named(string userId) => Array.Find(match.Players, player => player.UserId == userId);

    Seat? SeatOf(Member member)
    {
        foreach (var seat in seats)
            if (seat.Member == member) return seat;

        return null;
    }

    bool IsStormDue => Tables.StormEvery > 0 && server.BattlesStarted % Tables.StormEvery == 0;

    void StartLoading()
    {
        foreach (var (member, entrant) in entrants) AddSeat(member, entrant);
        entrants.Clear();
        for (var bot = 0; HasBots && seats.Count < Rules.Seats; bot++)
            AddSeat(null, match.Bots.Length > 0 ? match.Bots[bot % match.Bots.Length] : Entrant.Stock(Tables.StockLoadout));

        server.BattlesStarted++;
        weather = match.Weather ?? (IsStormDue && !seats.Exists(seat => seat.IsNovice) ? StormWeather : 0);
        Enter(Phase.Loading);
        foreach (var seat in Present) SendBattle(seat);
    }

    Seat AddSeat(Member? member, Entrant entrant)
    {
        var camp = ChooseCamp(entrant.Camp);
        var name = Tables.BotNames[(server.BattlesStarted + seats.Count) % Tables.BotNames.Length];
        var place = Enumerable.Range(0, seats.Count + 1).First(place => !seats.Exists(other => !other.HasLeft && other.Camp == camp && other.Place == place));
        var seat = new Seat(NextHashCode(), member?.ActorNumber ?? NextVirtualActor(), camp, place, Rules.Lives, entrant, member, name);
        if (member == null) seat.Set(Key.AIId, entrant.AiId ?? Tables.FirstAiId + match.Level - 1);
        if (Rules.HasEntryAnimation) seat.Set(Key.BornAniIdx, new[] { seat.Place, seat.Place });
        seats.Add(seat);
        return seat;
    }

    Seat SeatLatecomer(Member member)
    {
        entrants.Remove(member, out var entrant);
        var seat = AddSeat(member, entrant!);
        if (phase == Phase.Fighting) Launch(seat);
        return seat;
    }

    void Launch(Seat seat)
    {
        seat.Launch(StartOf(seat), NowMs);
        if (seat.HasLeft) Withdraw(seat);
        AddUnit(seat);
    }

    void SendBattle(Seat to)
    {
        Send(to, Code.StartLoadBattlefield, new Table
        {
            [Key.ActorProperties] = seats.Select(seat => seat.Actor).ToArray(),
            [Key.GroupProperties] = new Table
            {
                [Key.GameMode] = match.Mode,
                [Key.Terrain] = (byte)match.Terrain,
                [Key.WeatherId] = weather,
                [Key.RoomLevel] = match.RoomLevel,
                [Key.GameTime] = Rules.Seconds,
                [Key.OvertimeTime] = Rules.OvertimeSeconds,
                [Key.MatchArea] = match.Level * 2,
            },
        });
        Send(to, Code.UpdateLoadingState, LoadingStates());
    }

    /// <summary>By user id, false for the players whom the battle waits for.</summary>
    Dictionary<string, bool> LoadingStates() => seats.DistinctBy(seat => seat.UserId).ToDictionary(seat => seat.UserId, seat => !IsAwaited(seat));

    static bool IsAwaited(Seat seat) => !seat.IsLoaded && !seat.HasLeft && seat.Member is { IsActive: true };

    void TellLoadingStates()
    {
        foreach (var player in Present) Send(player, Code.UpdateLoadingState, LoadingStates());
    }

    void OnLoaded(Seat seat)
    {
        if (seat.HasLeft || phase == Phase.Over) return;
        seat.IsLoaded = true;
        TellLoadingStates();
        if (phase == Phase.Fighting) LetPlay(seat);
        else if (HasLoaded()) StartFighting();
    }

    /// <summary>True if the connected players have loaded the battle, or at least one has and the time for it is up.</summary>
    bool HasLoaded() =>
        Present.Any(seat => seat.IsLoaded) && (PhaseMs >= Tables.LoadSeconds * 1000 || !seats.Exists(IsAwaited));

    void StartFighting()
    {
        Enter(Phase.Fighting);
        seats.ForEach(Launch);
        OnStart();
        foreach (var seat in Present.Where(seat => seat.IsLoaded)) LetPlay(seat);
    }

    void LetPlay(Seat seat)
    {
        seat.IsPlaying = true;
        KeepMasterPlaying();
        Send(seat, Code.UnitJoinBattlefield, units.Select(unit => unit.Describe()).ToArray());
        Send(seat, Code.SyncTime, Clock());
        Send(seat, Code.UpdateBattlefieldInfo, info);
        Brief(seat);
        SendAllPilots(seat);
    }

    /// <summary>Replaces a master who has not loaded the battle. Only a client that has the units can fly the AI planes.</summary>
    void KeepMasterPlaying()
    {
        if (SeatOf(room.Master!) is not { IsLoaded: true } && seats.Find(seat => seat.IsPlaying) is { } heir) room.SetMaster(heir.Member!);
    }

    /// <summary>Tells the others that a player's connection is gone. It may come back.</summary>
    void OnLost(Seat seat)
    {
        Broadcast(Code.PlayerLeaveBattlefiled, new Table { [Key.ActorNr] = seat.ActorNumber });
        seat.IsLossTold = !seat.HasLeft && phase != Phase.Over && TellOfLeaving("RoomPlayerLost", seat);
    }

    /// <returns>False if the others have heard the same of this player a moment ago.</returns>
    bool TellOfLeaving(string textKey, Seat seat)
    {
        if (server.RealMs - toldMs.GetValueOrDefault((textKey, seat.UserId), double.NegativeInfinity) < QuietMs) return false;
        toldMs[(textKey, seat.UserId)] = server.RealMs;
        Announce(textKey, seat);
        return true;
    }

    void GiveUp(Seat seat)
    {
        if (seat.HasLeft || phase == Phase.Over) return;
        seat.HasLeft = true;
        seat.IsLoaded = false;
        seat.IsPlaying = false;
        Withdraw(seat);
        TellOfLeaving("RoomPlayerLeft", seat);
        KeepMasterPlaying();
        SendResult(seat, Describe(Outcome.Draw));
    }

    void Withdraw(Seat seat)
    {
        if (seat.IsAlive) seat.DiedAtMs = NowMs;
        seat.HP = 0;
        seat.Lives = 0;
        seat.ReviveAtMs = null;
        seat.Set(Key.EarlyExit, 1);
    }
}
