namespace RoomServer;

// Who has a seat, and who waits for one: players who still load a battle that is being fought, or have long lost the connection to it. An AI pilot flies for them.
abstract partial class Battle
{
    /// <summary>Whoever has lost the connection has so long to come back. Then the others go on without him.</summary>
    const double AwaitedMs = 30_000;

    readonly List<Seat> seats = [];
    int bots;

    protected IReadOnlyList<Seat> Seats => seats;

    protected IEnumerable<Seat> AiPilots => seats.Where(seat => seat.Member == null);

    /// <summary>All who have not given up the battle: <see cref="Seated"/> or <see cref="Waiting"/>, connected or not.</summary>
    protected IEnumerable<Seat> Players => room.Members.Select(member => member.Seat).OfType<Seat>().Where(player => !player.HasLeft);

    /// <summary>The players who have a seat.</summary>
    protected IEnumerable<Seat> Seated => seats.Where(seat => seat is { Member: not null, HasLeft: false });

    /// <summary>The players for whom AI pilots fly.</summary>
    protected IEnumerable<Seat> Waiting => Players.Where(player => !seats.Contains(player));

    /// <summary>Those of the <see cref="Waiting"/> who have flown already. They are in the result, whether or not they get their seats again.</summary>
    protected IEnumerable<Seat> Relieved => Waiting.Where(player => player.HasFlown);

    /// <summary>True if one more player can have a seat. One is kept for each who waits, also if he has just lost the connection.</summary>
    bool HasSeatToSpare => AiPilots.Count() > Waiting.Count(player => !IsLongAbsent(player));

    protected bool IsLongAbsent(Seat player) => player.Member is { IsActive: false } member && server.RealMs - member.GoneSinceMs >= AwaitedMs;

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

    Entrant NextBot() => match.Bots.Length > 0 ? match.Bots[bots++ % match.Bots.Length] : Entrant.Stock(Tables.StockLoadout);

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
            || AiPilots.Concat(Players).Any(other => other.Name == wanted && other.UserId != member?.UserId);

        if (knownAs != null && !IsTaken(knownAs)) return knownAs;
        var (distinct, number) = (name, 1);
        while (IsTaken(distinct) || room.Members.Any(other => other.Seat == null && other.Entrant!.KnownAs == distinct)) distinct = $"{name} {++number}";
        return distinct;
    }

    /// <summary>Of the sides with an AI pilot to spare, the one with fewer players. Null if all AI pilots fly for players who wait.</summary>
    Camp? SideForLatecomer() => AiPilots
        .GroupBy(pilot => pilot.Camp)
        .Where(side => side.Count() > Waiting.Count(player => player.Camp == side.Key))
        .OrderBy(side => Players.Count(player => player.Camp == side.Key && player.Member!.IsActive))
        .FirstOrDefault()?.Key;

    /// <summary>Of those who wait without a connection, the one who has been away for longest. Somebody who never flew comes first.</summary>
    Seat LeastAwaited() => Waiting.Where(player => !player.Member!.IsActive).OrderBy(player => player.HasFlown).ThenBy(player => player.Member!.GoneSinceMs).First();

    /// <summary>The AI pilot who is missed least when a player comes to his side. There is one for each player who waits.</summary>
    Seat FindSpare(Seat player) => AiPilots
        .Where(pilot => pilot.Camp == player.Camp)
        .OrderBy(pilot => pilot.IsOut != player.IsOut)
        .ThenBy(IsNeeded)
        .ThenBy(pilot => pilot.IsAlive)
        .ThenBy(pilot => pilot.Score)
        .First();
}
