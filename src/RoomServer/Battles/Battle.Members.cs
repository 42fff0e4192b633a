namespace RoomServer;

// What the room asks and tells of its members: who may come, who comes, and who goes.
abstract partial class Battle
{
    /// <summary>Somebody may leave and come back all the time. The others hear of it only so often.</summary>
    const double QuietMs = 30_000;

    /// <summary>A battle that ends sooner takes nobody in.</summary>
    const int WorthJoiningSeconds = 30;

    /// <summary>By name, those who have given up the battle while they were in it. Nobody else there gets their names.</summary>
    readonly Dictionary<string, Leaver> leavers = [];

    readonly Dictionary<(string TextKey, string UserId), double> toldMs = [];

    /// <summary>True if the match names its players. Nobody else can take part.</summary>
    public bool IsForNamedPlayers => match.Players.Length > 0;

    public bool IsPlaying(Member member) => member.Seat is { IsPlaying: true };

    /// <param name="key">To the client's last place.</param>
    /// <returns>Null when the client may join as a new member.</returns>
    public RefusedException? WhyNot(Connection client, string key)
    {
        if (IsForNamedPlayers && Named(client.UserId) == null) return new(RoomError.PluginRefused, "The match does not name this user.");
        if (IsForNamedPlayers && server.Settings.Authenticate != null && !client.HasTicket) return new(RoomError.PluginRefused, "The match needs a ticket.");
        if (phase == Phase.Over || (phase != Phase.Gathering && !IsOpen && !TakesIn(client, key))) return new(RoomError.RoomClosed, "The battle has begun.");
        return Seated.Count() >= Rules.Seats || seats.Count >= Rules.Seats * 4 ? new(RoomError.RoomFull, "All seats are taken.") : null;
    }

    /// <summary>True if the battle goes on for the member, who may have lost the connection.</summary>
    public bool AwaitsReturn(Member member) => phase != Phase.Over && member.Seat is not { HasLeft: true };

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
    public void Enrol(Member member) => member.Entrant =
        Named(member.UserId)
        ?? (member.Properties.TryGetValue("Actor", out var actor)
            ? JsonReading.Checked("Actor", () => new Entrant(PartOf(JsonReading.Parse(actor)), Tables.StockLoadout))
            : Entrant.Stock(Tables.StockLoadout));

    public void OnJoined(Member member, bool isBack)
    {
        if (phase == Phase.Gathering)
        {
            if (room.Members.Count >= match.Humans) StartLoading();
            return;
        }

        var player = member.Seat ?? SeatLatecomer(member);
        player.Actor[Key.UserId] = member.UserId; // a player without an account has another one after a restart
        if (phase == Phase.Over || player.HasLeft)
        {
            TellEnd(player);
            return;
        }

        if (isBack)
        {
            Broadcast(Code.PlayerJoinBattlefiled, new Table { [Key.ActorNr] = member.ActorNumber });
            if (player.IsLossTold) Announce("RoomPlayerBack", player);
            player.IsLossTold = false;
            player.SafeUntilMs = NowMs + LongestPreparationMs; // ends with the first state, which comes at once if only the line was down
        }

        SendBattle(player);
        if (phase == Phase.Loading) TellLoadingStates();
    }

    public void OnLeft(Member member, bool keepsPlace)
    {
        if (member.Seat is not { } player) return;
        if (!keepsPlace) GiveUp(player);
        player.IsLoaded = player.IsPlaying = false;
        if (keepsPlace) OnLost(player);
        if (phase == Phase.Loading) TellLoadingStates();
        Settle();
    }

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

    /// <summary>True if a player may come after the gathering. Whoever has given up the battle doesn't get back into it.</summary>
    bool TakesIn(Connection client, string key) =>
        !IsForNamedPlayers
        && (phase == Phase.Loading || (TakesLatecomers && (Rules.Seconds == 0 || NowMs <= (Rules.Seconds - WorthJoiningSeconds) * 1000)))
        && HasSeatToSpare
        && handovers < MaxHandovers
        && !leavers.Values.Any(leaver => leaver.Is(client.UserId, key));

    /// <summary>Tells the others that a player's connection is gone. It may come back.</summary>
    void OnLost(Seat player)
    {
        if (!seats.Contains(player)) return;
        Broadcast(Code.PlayerLeaveBattlefiled, new Table { [Key.ActorNr] = player.ActorNumber });
        player.IsLossTold = !player.HasLeft && phase == Phase.Fighting && TellOf("RoomPlayerLost", player);
    }

    /// <returns>False if the others have heard the same of this player a moment ago.</returns>
    bool TellOf(string textKey, Seat player)
    {
        if (server.RealMs - toldMs.GetValueOrDefault((textKey, player.FirstUserId), double.NegativeInfinity) < QuietMs) return false;
        toldMs[(textKey, player.FirstUserId)] = server.RealMs;
        Announce(textKey, player);
        return true;
    }
}
