namespace RoomServer;

// Who takes part: joining, loading, rejoining and leaving.
abstract partial class Battle
{
    const int FirstHashCode = 1001;

    /// <summary>Somebody may leave and come back all the time. The others hear of it only so often.</summary>
    const double QuietMs = 30_000;

    /// <summary>A battle that ends sooner takes nobody in.</summary>
    const int WorthJoiningSeconds = 30;

    /// <summary>The members that wait for a seat.</summary>
    readonly OrderedDictionary<Member, Entrant> entrants = [];

    /// <summary>The players who still load a battle that is being fought. Until then AI pilots keep their seats.</summary>
    readonly List<Seat> latecomers = [];

    readonly Dictionary<(string TextKey, string UserId), double> toldMs = [];
    int hashCodes;
    int virtualActors;

    /// <summary>True if the match names its players. Nobody else can take part.</summary>
    public bool IsForNamedPlayers => match.Players.Length > 0;

    /// <summary>The players that have not given up, connected or not.</summary>
    protected IEnumerable<Seat> Present => seats.Where(seat => seat.Member != null && !seat.HasLeft);

    /// <summary>Those who are <see cref="Present"/>, and those who are still to come.</summary>
    protected IEnumerable<Seat> Players => Present.Concat(latecomers.Where(seat => !seat.HasLeft));

    public bool HasUnitOf(int actorNumber) => units.Exists(unit => unit.ActorNumber == actorNumber);

    public bool IsPlaying(Member member) => SeatOf(member) is { IsPlaying: true };

    /// <returns>Null when the client may join as a new member.</returns>
    public RefusedException? WhyNot(Connection client)
    {
        if (IsForNamedPlayers && Named(client.UserId) == null) return new(RoomError.PluginRefused, "The match does not name this user.");
        if (IsForNamedPlayers && server.Settings.Authenticate != null && !client.HasTicket) return new(RoomError.PluginRefused, "The match needs a ticket.");
        if (phase == Phase.Over || (phase != Phase.Gathering && !IsOpen && !TakesIn(client.UserId))) return new(RoomError.RoomClosed, "The battle has begun.");
        return entrants.Count + Players.Count() >= Rules.Seats || seats.Count >= Rules.Seats * 4 ? new(RoomError.RoomFull, "All seats are taken.") : null;
    }

    /// <summary>True if the battle goes on for the member, who may have lost the connection.</summary>
    public bool AwaitsReturn(Member member) => phase != Phase.Over && (entrants.ContainsKey(member) || SeatOf(member) is { HasLeft: false });

    /// <summary>True if the battle may be what a player looks for. Whoever has left it comes back only if he chooses it again.</summary>
    public bool Suits(Connection client, Lazy<int?> wantedMode) => !WasLeftBy(client.UserId) || wantedMode.Value == match.Mode;

    /// <summary>Reads what a new member brings: its entry in the match, or else its player property "Actor".</summary>
    public void Enrol(Member member) => entrants[member] =
        Named(member.UserId)
        ?? (member.Properties.TryGetValue("Actor", out var actor)
            ? JsonReading.Checked("Actor", () => new Entrant(PartOf(JsonReading.Parse(actor)), Tables.StockLoadout))
            : Entrant.Stock(Tables.StockLoadout));

    public void OnJoined(Member member, bool isBack)
    {
        if (phase == Phase.Gathering)
        {
            if (entrants.Count >= match.Humans) StartLoading();
            return;
        }

        var seat = SeatOf(member) ?? SeatLatecomer(member);
        seat.Actor[Key.UserId] = member.UserId; // a player without an account has another one after a restart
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
        if (keepsPlace)
        {
            OnLost(seat);
        }
        else
        {
            GiveUp(seat);
            latecomers.Remove(seat);
        }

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

        return latecomers.Find(seat => seat.Member == member);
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
        var seat = NewSeat(member, entrant, ChooseCamp(entrant.Camp));
        seat.Place = Enumerable.Range(0, seats.Count + 1).First(place => !seats.Exists(other => !other.HasLeft && other.Camp == seat.Camp && other.Place == place));
        seats.Add(seat);
        return seat;
    }

    Seat NewSeat(Member? member, Entrant entrant, Camp camp)
    {
        var name = entrant.NickName ?? Tables.BotNames[(server.BattlesStarted + seats.Count) % Tables.BotNames.Length];
        var seat = new Seat(NextHashCode(), member?.ActorNumber ?? NextVirtualActor(), camp, Rules.Lives, entrant, member, IsForNamedPlayers ? name : Distinct(name, member));
        if (member == null) seat.Set(Key.AIId, entrant.AiId ?? Tables.FirstAiId + match.Level - 1);
        return seat;
    }

    /// <summary>Players without an account all have the same name. The second one is called "Pilot 2". Whoever comes back to a free flight keeps his name.</summary>
    string Distinct(string name, Member? member)
    {
        var (distinct, number) = (name, 1);
        while (seats.Concat(latecomers).Any(other => other.Name == distinct && other.UserId != member?.UserId)) distinct = $"{name} {++number}";
        return distinct;
    }

    /// <summary>Seats a player who comes after the gathering. If AI pilots fill the seats, he takes one of theirs, but not before he can fly.</summary>
    Seat SeatLatecomer(Member member)
    {
        entrants.Remove(member, out var entrant);
        if (IsOpen)
        {
            var added = AddSeat(member, entrant!);
            if (phase == Phase.Fighting)
            {
                Launch(added);
                TellOf("RoomPlayerCame", added);
            }

            return added;
        }

        var seat = NewSeat(member, entrant!, SideForLatecomer()!.Value);
        if (phase == Phase.Loading) Relieve(FindSpare(seat.Camp), seat);
        else latecomers.Add(seat);
        return seat;
    }

    /// <summary>True if a player may come after the gathering. Whoever has given up the battle doesn't get back into it.</summary>
    bool TakesIn(string userId) =>
        !IsForNamedPlayers
        && (phase == Phase.Loading || (TakesLatecomers && (Rules.Seconds == 0 || NowMs <= (Rules.Seconds - WorthJoiningSeconds) * 1000)))
        && SideForLatecomer() != null
        && !WasLeftBy(userId);

    bool WasLeftBy(string userId) => seats.Exists(seat => seat.HasLeft && seat.UserId == userId);

    /// <summary>Of the sides with an AI pilot to spare, the one with fewer players.</summary>
    Camp? SideForLatecomer() => seats
        .Where(seat => seat is { Member: null, IsOut: false })
        .GroupBy(seat => seat.Camp)
        .Where(side => side.Count() > latecomers.Count(other => !other.HasLeft && other.Camp == side.Key))
        .OrderBy(side => Players.Count(player => player.Camp == side.Key && player.Member!.IsActive))
        .FirstOrDefault()?.Key;

    /// <summary>The AI pilot of a side who is missed least. There is one for each latecomer.</summary>
    Seat FindSpare(Camp camp) => seats
        .Where(seat => seat.Member == null && seat.Camp == camp)
        .OrderBy(seat => seat.IsOut)
        .ThenBy(IsNeeded)
        .ThenBy(seat => seat.IsAlive)
        .ThenBy(seat => seat.Score)
        .First();

    /// <summary>Gives the seat of an AI pilot to a player. The pilot leaves the battle, which is no loss for his side.</summary>
    void Relieve(Seat pilot, Seat player)
    {
        player.Place = pilot.Place;
        seats[seats.IndexOf(pilot)] = player;
        if (phase != Phase.Fighting) return;
        Withdraw(pilot);
        Launch(player);
        OnRelieved(player);
        TellOf("RoomPlayerCame", player);
    }

    void Launch(Seat seat)
    {
        if (Rules.HasEntryAnimation) seat.Set(Key.BornAniIdx, new[] { seat.Place, seat.Place });
        seat.Launch(StartOf(seat), NowMs);
        if (seat.HasLeft) Withdraw(seat);
        AddUnit(seat);
    }

    void SendBattle(Seat to)
    {
        var actors = seats.Select(seat => seat.Actor);
        if (latecomers.Contains(to)) actors = actors.Except([FindSpare(to.Camp).Actor]).Append(to.Actor);
        Send(to, Code.StartLoadBattlefield, new Table
        {
            [Key.ActorProperties] = actors.ToArray(),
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
        if (phase != Phase.Fighting)
        {
            if (HasLoaded()) StartFighting();
            return;
        }

        if (latecomers.Remove(seat)) Relieve(FindSpare(seat.Camp), seat);
        LetPlay(seat);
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
        if (latecomers.Contains(seat)) return;
        Broadcast(Code.PlayerLeaveBattlefiled, new Table { [Key.ActorNr] = seat.ActorNumber });
        seat.IsLossTold = !seat.HasLeft && phase != Phase.Over && TellOf("RoomPlayerLost", seat);
    }

    /// <returns>False if the others have heard the same of this player a moment ago.</returns>
    bool TellOf(string textKey, Seat seat)
    {
        if (server.RealMs - toldMs.GetValueOrDefault((textKey, seat.FirstUserId), double.NegativeInfinity) < QuietMs) return false;
        toldMs[(textKey, seat.FirstUserId)] = server.RealMs;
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
        if (!latecomers.Contains(seat)) TellOf("RoomPlayerLeft", seat);
        KeepMasterPlaying();
        SendResult(seat, Describe(Outcome.Draw));
    }

    /// <summary>Takes a unit out of the battle, without a loss for its side.</summary>
    protected void Withdraw(BattleUnit unit)
    {
        if (unit.IsAlive) unit.DiedAtMs = NowMs;
        unit.HP = 0;
        unit.Lives = 0;
        unit.ReviveAtMs = null;
        unit.Set(Key.EarlyExit, 1);
    }
}
