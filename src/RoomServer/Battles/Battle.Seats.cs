namespace RoomServer;

// Who takes part: joining, loading, rejoining and leaving.
abstract partial class Battle
{
    const int FirstHashCode = 1001;

    /// <summary>Somebody may leave and come back all the time. The others hear of it only so often.</summary>
    const double QuietMs = 30_000;

    /// <summary>Whoever has lost the connection has so long to come back. Then the others go on without him.</summary>
    const double AwaitedMs = 30_000;

    /// <summary>A battle that ends sooner takes nobody in.</summary>
    const int WorthJoiningSeconds = 30;

    /// <summary>
    /// A latecomer's game gets its plane before the loading page is gone, which can take a slow machine as long as the landscape. Whoever is back soon after his
    /// game was killed has his plane while it loads the battle again.
    /// </summary>
    const int LongestPreparationMs = 60_000;

    /// <summary>What a plane has fired may be under way for so long after the plane is gone.</summary>
    const int LastShotMs = 20_000;

    /// <summary>When AI pilots have taken over so often, the battle takes nobody in any more. Each time a plane is left behind, which all clients keep.</summary>
    const int MaxHandovers = 12;

    /// <summary>The members that wait for a seat.</summary>
    readonly OrderedDictionary<Member, Entrant> entrants = [];

    /// <summary>By name, those who have given up the battle while they were in it. Nobody else there gets their names.</summary>
    readonly Dictionary<string, Leaver> leavers = [];

    readonly Dictionary<(string TextKey, string UserId), double> toldMs = [];
    int hashCodes;
    int virtualActors;
    int bots;
    int handovers; // from players to AI pilots

    /// <summary>True if the match names its players. Nobody else can take part.</summary>
    public bool IsForNamedPlayers => match.Players.Length > 0;

    /// <summary>The players that have not given up, connected or not.</summary>
    protected IEnumerable<Seat> Present => seats.Where(seat => seat.Member != null && !seat.HasLeft);

    /// <summary>Those who are <see cref="Present"/>, and the latecomers who are connected.</summary>
    protected IEnumerable<Seat> Players => Present.Concat(Latecomers.Where(seat => seat.Member!.IsActive));

    /// <summary>Those who are <see cref="Present"/>, and the latecomers who load the battle or have just lost the connection.</summary>
    protected IEnumerable<Seat> Awaited => Present.Concat(Latecomers.Where(seat => !IsLongAbsent(seat.Member!)));

    /// <summary>True if no player has a plane left, so that only AI pilots would fight on. Whoever loads the battle, or has just lost the connection, is awaited.</summary>
    protected bool ArePlayersOut => Present.Any(seat => seat.IsOut) && Present.Concat(Latecomers).All(seat => seat.IsOut || IsLongAbsent(seat.Member!));

    /// <summary>The players for whom AI pilots still fly: they load a battle that is being fought, or have long lost the connection to it.</summary>
    protected IEnumerable<Seat> Latecomers => room.Members.Select(member => member.Seat).OfType<Seat>().Where(seat => !seat.HasLeft && !seats.Contains(seat));

    /// <summary>The latecomers who have flown already. They are in the result, whether or not they get their seats again.</summary>
    protected IEnumerable<Seat> Absent => Latecomers.Where(seat => seat.HasFlown);

    /// <summary>True if an AI pilot flies for a player who is not there.</summary>
    bool HasStandIns => HasBots && !IsForNamedPlayers;

    public bool HasUnitOf(int actorNumber) => units.Exists(unit => unit.ActorNumber == actorNumber);

    public bool IsPlaying(Member member) => member.Seat is { IsPlaying: true };

    /// <param name="key">To the client's last place.</param>
    /// <returns>Null when the client may join as a new member.</returns>
    public RefusedException? WhyNot(Connection client, string key)
    {
        if (IsForNamedPlayers && Named(client.UserId) == null) return new(RoomError.PluginRefused, "The match does not name this user.");
        if (IsForNamedPlayers && server.Settings.Authenticate != null && !client.HasTicket) return new(RoomError.PluginRefused, "The match needs a ticket.");
        if (phase == Phase.Over || (phase != Phase.Gathering && !IsOpen && !TakesIn(client, key))) return new(RoomError.RoomClosed, "The battle has begun.");
        return entrants.Count + Players.Count() >= Rules.Seats || seats.Count >= Rules.Seats * 4 ? new(RoomError.RoomFull, "All seats are taken.") : null;
    }

    /// <summary>True if the battle goes on for the member, who may have lost the connection.</summary>
    public bool AwaitsReturn(Member member) => phase != Phase.Over && (entrants.ContainsKey(member) || member.Seat is { HasLeft: false });

    /// <summary>True if the battle may be what a player looks for. A free flight is only for those who choose it.</summary>
    public bool Suits(Lazy<int?> wantedMode) => !IsOpen || wantedMode.Value == match.Mode;

    /// <summary>True if a player who was in the battle has given it up after that real time.</summary>
    public bool WasGivenUpSince(double ms) => leavers.Values.Any(leaver => leaver.LeftMs > ms);

    /// <summary>Called when a client has taken a place in a battle of the same lobby. Somebody who has given up this one is known by his new key from now on.</summary>
    /// <param name="key">To the client's last place.</param>
    public void OnPlaced(Member player, string key)
    {
        foreach (var leaver in leavers.Values)
            if (leaver.Is(player.UserId, key)) leaver.MoveOn(player);
    }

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

        var seat = member.Seat ?? SeatLatecomer(member);
        seat.Actor[Key.UserId] = member.UserId; // a player without an account has another one after a restart
        if (phase == Phase.Over || seat.HasLeft)
        {
            if (signedResult != null && !seat.HasLeft && !IsPostedByOther(seat)) Send(seat, Code.GameOverAndPostResult, signedResult);
            else SendResult(seat, result ?? Describe(Outcome.Draw));
            if (seat is { HasLeft: false, GroupMessage: { } meeting }) member.Send(meeting);
            return;
        }

        if (isBack)
        {
            Broadcast(Code.PlayerJoinBattlefiled, new Table { [Key.ActorNr] = member.ActorNumber });
            if (seat.IsLossTold) Announce("RoomPlayerBack", seat);
            seat.IsLossTold = false;
            seat.SafeUntilMs = NowMs + LongestPreparationMs; // ends with the first state, which comes at once if only the line was down
        }

        SendBattle(seat);
        if (phase == Phase.Loading) TellLoadingStates();
    }

    public void OnLeft(Member member, bool keepsPlace)
    {
        if (!keepsPlace) entrants.Remove(member);
        if (member.Seat is not { } seat) return;
        if (!keepsPlace) GiveUp(seat);
        seat.IsLoaded = seat.IsPlaying = false;
        if (keepsPlace) OnLost(seat);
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
            if (seats[i] is not { Member: { IsActive: false } member } seat || server.RealMs - member.GoneSinceMs < absentMs) continue;
            if (room.Members.Contains(member)) room.Leave(member, becomesInactive: false);
            seats.RemoveAt(i);
            Forget(seat);
        }
    }

    Entrant? Named(string userId) => Array.Find(match.Players, player => player.UserId == userId);

    bool IsLongAbsent(Member member) => !member.IsActive && server.RealMs - member.GoneSinceMs >= AwaitedMs;

    bool IsStormDue => Tables.StormEvery > 0 && server.BattlesStarted % Tables.StormEvery == 0;

    void StartLoading()
    {
        foreach (var (member, entrant) in entrants) AddSeat(member, entrant);
        entrants.Clear();
        while (HasBots && seats.Count < Rules.Seats) AddSeat(null, NextBot());

        server.BattlesStarted++;
        weather = match.Weather ?? (IsStormDue && !seats.Exists(seat => seat.IsNovice) ? StormWeather : 0);
        Enter(Phase.Loading);
        foreach (var seat in Present) SendBattle(seat);
    }

    Entrant NextBot() => match.Bots.Length > 0 ? match.Bots[bots++ % match.Bots.Length] : Entrant.Stock(Tables.StockLoadout);

    Seat AddSeat(Member? member, Entrant entrant)
    {
        var seat = NewSeat(member, entrant, ChooseCamp(entrant.Camp));
        seat.Place = Enumerable.Range(0, seats.Count + 1).First(place => !seats.Exists(other => !other.HasLeft && other.Camp == seat.Camp && other.Place == place));
        seats.Add(seat);
        return seat;
    }

    Seat NewSeat(Member? member, Entrant entrant, Camp camp)
    {
        var name = entrant.NickName ?? NextBotName();
        if (!IsForNamedPlayers) name = Distinct(name, entrant.KnownAs, member);
        var seat = new Seat(NextHashCode(), member?.ActorNumber ?? NextVirtualActor(), camp, Rules.Lives, entrant, member, name);
        if (member == null) seat.Set(Key.AIId, entrant.AiId ?? Tables.FirstAiId + match.Level - 1);
        else member.Seat = seat;
        return seat;
    }

    /// <summary>A name that no other pilot has, if there is one.</summary>
    string NextBotName()
    {
        var names = Enumerable.Range(server.BattlesStarted + hashCodes, Tables.BotNames.Length).Select(index => Tables.BotNames[index % Tables.BotNames.Length]);
        return names.FirstOrDefault(name => !seats.Exists(seat => seat.Name == name)) ?? names.First();
    }

    /// <summary>
    /// Players without an account all have the same name. The second one is called "Pilot 2", and brings that name to the next battle. Whoever comes back to
    /// a free flight keeps his name.
    /// </summary>
    /// <param name="knownAs">The player's name in the last battle. Nobody gets it who has come before him and is new.</param>
    string Distinct(string name, string? knownAs, Member? member)
    {
        bool IsTaken(string wanted) =>
            (leavers.TryGetValue(wanted, out var leaver) && leaver.UserId != member?.UserId)
            || seats.Concat(Latecomers).Any(other => !other.HasLeft && other.Name == wanted && other.UserId != member?.UserId);

        if (knownAs != null && !IsTaken(knownAs)) return knownAs;
        var (distinct, number) = (name, 1);
        while (IsTaken(distinct) || entrants.Values.Any(other => other.KnownAs == distinct)) distinct = $"{name} {++number}";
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

        Camp? side;
        while ((side = SideForLatecomer()) == null) room.Leave(LeastAwaited().Member!, becomesInactive: false);
        var seat = NewSeat(member, entrant!, side.Value);
        if (phase == Phase.Loading) Relieve(FindSpare(seat), seat);
        return seat;
    }

    /// <summary>Of those who have lost the connection and their seat, the one who has been away for longest. Somebody who never flew comes first.</summary>
    Seat LeastAwaited() => Latecomers.Where(seat => !seat.Member!.IsActive).OrderBy(seat => seat.HasFlown).ThenBy(seat => seat.Member!.GoneSinceMs).First();

    /// <summary>
    /// True if a player may come after the gathering. Whoever has given up the battle doesn't get back into it. An AI pilot's seat is kept for each player who
    /// loads the battle, also if he has just lost the connection.
    /// </summary>
    bool TakesIn(Connection client, string key) =>
        !IsForNamedPlayers
        && (phase == Phase.Loading || (TakesLatecomers && (Rules.Seconds == 0 || NowMs <= (Rules.Seconds - WorthJoiningSeconds) * 1000)))
        && seats.Count(seat => seat.Member == null) > Latecomers.Count(seat => !IsLongAbsent(seat.Member!))
        && handovers < MaxHandovers
        && !leavers.Values.Any(leaver => leaver.Is(client.UserId, key));

    /// <summary>Of the sides with an AI pilot to spare, the one with fewer players.</summary>
    Camp? SideForLatecomer() => seats
        .Where(seat => seat.Member == null)
        .GroupBy(seat => seat.Camp)
        .Where(side => side.Count() > Latecomers.Count(other => other.Camp == side.Key))
        .OrderBy(side => Players.Count(player => player.Camp == side.Key && player.Member!.IsActive))
        .FirstOrDefault()?.Key;

    /// <summary>The AI pilot who is missed least when a player comes to his side. There is one for each latecomer.</summary>
    Seat FindSpare(Seat player) => seats
        .Where(seat => seat.Member == null && seat.Camp == player.Camp)
        .OrderBy(seat => seat.IsOut != player.IsOut)
        .ThenBy(IsNeeded)
        .ThenBy(seat => seat.IsAlive)
        .ThenBy(seat => seat.Score)
        .First();

    /// <summary>Gives a seat to somebody else: that of an AI pilot to a player, or the other way round. Whoever goes is no loss for his side.</summary>
    void Relieve(Seat old, Seat next)
    {
        units.RemoveAll(unit => unit is { IsWithdrawn: true, HasChanges: false } && !seats.Contains(unit) && NowMs - unit.DiedAtMs > LastShotMs);
        next.Place = old.Place;
        seats[seats.IndexOf(old)] = next;
        if (phase != Phase.Fighting) return;
        var isFlying = !next.IsOut && (old.IsAlive || !HasRounds);
        Withdraw(old);
        Launch(next, isFlying);
        OnRelieved(next);
    }

    void Launch(Seat seat, bool isFlying = true)
    {
        seat.Launch(StartOf(seat), NowMs);
        seat.IsWithdrawn = false;
        if (seat.HasLeft) Withdraw(seat);
        if (!isFlying) seat.HP = 0;
        AddUnit(seat);
    }

    void SendBattle(Seat to)
    {
        var actors = seats.Select(seat => seat.Actor);
        if (!seats.Contains(to)) actors = actors.Except([FindSpare(to).Actor]).Append(to.Actor);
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

        if (!seats.Contains(seat))
        {
            var isNew = !seat.HasFlown;
            Relieve(FindSpare(seat), seat);
            seat.SafeUntilMs = NowMs + LongestPreparationMs;
            if (isNew) TellOf("RoomPlayerCame", seat);
        }

        LetPlay(seat);
    }

    /// <summary>True if the connected players have loaded the battle, or at least one has and the time for it is up.</summary>
    bool HasLoaded() =>
        Present.Any(seat => seat.IsLoaded) && (PhaseMs >= Tables.LoadSeconds * 1000 || !seats.Exists(IsAwaited));

    /// <summary>Launches the planes. AI pilots begin for the players who are not ready, and nobody has lost a plane before he sees the battle.</summary>
    void StartFighting()
    {
        foreach (var late in HasStandIns ? Present.Where(seat => !seat.IsLoaded).ToArray() : []) Relieve(late, NewStandIn(late));
        Enter(Phase.Fighting);
        if (Rules.HasEntryAnimation) seats.ForEach(seat => seat.Set(Key.BornAniIdx, new[] { seat.Place, seat.Place })); // whoever comes later flies in alone
        seats.ForEach(seat => Launch(seat));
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
        if (room.Master!.Seat is not { IsLoaded: true } && seats.Find(seat => seat.IsPlaying) is { } heir) room.SetMaster(heir.Member!);
    }

    /// <summary>Tells the others that a player's connection is gone. It may come back.</summary>
    void OnLost(Seat seat)
    {
        if (!seats.Contains(seat)) return;
        Broadcast(Code.PlayerLeaveBattlefiled, new Table { [Key.ActorNr] = seat.ActorNumber });
        seat.IsLossTold = !seat.HasLeft && phase == Phase.Fighting && TellOf("RoomPlayerLost", seat);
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
        if (seat.IsLoaded) leavers[seat.Name] = new Leaver(seat.Member!, server.RealMs);
        seat.HasLeft = true;
        seat.IsLoaded = false;
        seat.IsPlaying = false;
        KeepMasterPlaying();
        if (seats.Contains(seat)) Vacate(seat);
        SendResult(seat, Describe(Outcome.Draw));
    }

    /// <summary>Among friends, an AI pilot takes over from a player who has given up. If he was all that his side had, it has lost.</summary>
    void Vacate(Seat seat)
    {
        TellOf("RoomPlayerLeft", seat);
        var goesOn = phase == Phase.Loading || seats.Exists(other => !other.HasLeft && other.Camp == seat.Camp);
        if (!HasStandIns || !goesOn)
        {
            Withdraw(seat);
            return;
        }

        HandOver(seat);
    }

    /// <summary>Gives a player's seat to an AI pilot, with the planes that are left.</summary>
    void HandOver(Seat player)
    {
        handovers++;
        Relieve(player, NewStandIn(player));
    }

    Seat NewStandIn(Seat player)
    {
        var pilot = NewSeat(null, NextBot(), player.Camp);
        pilot.Lives = player.Lives;
        return pilot;
    }

    /// <summary>Lets AI pilots fly for those who have long lost the connection. Whoever comes back gets a seat again, with his score and the planes that he had left.</summary>
    void RelieveAbsent()
    {
        if (!HasStandIns || room.IsEmpty) return;
        for (var i = 0; i < seats.Count; i++)
        {
            if (seats[i] is not { HasLeft: false, Member: { } member } absent || !IsLongAbsent(member)) continue;
            var lives = absent.Lives;
            HandOver(absent);
            absent.Lives = lives;
        }
    }

    /// <summary>Whoever has lost the connection is in the result all the same, in place of an AI pilot.</summary>
    void SeatAbsent()
    {
        foreach (var absent in Absent.ToArray())
        {
            absent.Lives = 0; // only somebody who still flies can be the last, or lead a melee
            Relieve(FindSpare(absent), absent);
        }
    }

    /// <summary>Takes a unit out of the battle, without a loss for its side.</summary>
    protected void Withdraw(BattleUnit unit)
    {
        if (unit.IsAlive) unit.DiedAtMs = NowMs;
        unit.HP = 0;
        unit.Lives = 0;
        unit.ReviveAtMs = null;
        unit.IsWithdrawn = true;
    }
}
