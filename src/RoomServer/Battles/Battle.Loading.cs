namespace RoomServer;

// From the gathering to the fight: what the clients load, who is awaited, and who gets the units.
abstract partial class Battle
{
    /// <summary>
    /// A latecomer's game gets its plane before the loading page is gone, which can take a slow machine as long as the landscape. Whoever is back soon after his
    /// game was killed has his plane while it loads the battle again.
    /// </summary>
    const int LongestPreparationMs = 60_000;

    bool IsStormDue => Tables.StormEvery > 0 && server.BattlesStarted % Tables.StormEvery == 0;

    void StartLoading()
    {
        foreach (var member in room.Members) AddSeat(member, member.Entrant!);
        while (HasBots && seats.Count < Rules.Seats) AddSeat(null, NextBot());

        server.BattlesStarted++;
        weather = match.Weather ?? (IsStormDue && !seats.Exists(seat => seat.IsNovice) ? StormWeather : 0);
        Enter(Phase.Loading);
        foreach (var player in Seated) SendBattle(player);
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
    Dictionary<string, bool> LoadingStates() => seats.DistinctBy(seat => seat.UserId).ToDictionary(seat => seat.UserId, seat => !IsLoading(seat));

    static bool IsLoading(Seat seat) => !seat.IsLoaded && !seat.HasLeft && seat.Member is { IsActive: true };

    void TellLoadingStates()
    {
        foreach (var player in Seated) Send(player, Code.UpdateLoadingState, LoadingStates());
    }

    void OnLoaded(Seat player)
    {
        if (player.HasLeft || phase == Phase.Over) return;
        player.IsLoaded = true;
        TellLoadingStates();
        if (phase != Phase.Fighting)
        {
            if (HasLoaded()) StartFighting();
            return;
        }

        if (!seats.Contains(player))
        {
            var isNew = !player.HasFlown;
            GiveSeat(player);
            player.SafeUntilMs = NowMs + LongestPreparationMs;
            if (isNew) TellOf("RoomPlayerCame", player);
        }

        LetPlay(player);
    }

    /// <summary>True if the connected players have loaded the battle, or at least one has and the time for it is up.</summary>
    bool HasLoaded() => Seated.Any(player => player.IsLoaded) && (PhaseMs >= Tables.LoadSeconds * 1000 || !seats.Exists(IsLoading));

    void StartFighting()
    {
        RelieveLate();
        Enter(Phase.Fighting);
        if (Rules.HasEntryAnimation) seats.ForEach(seat => seat.Set(Key.BornAniIdx, new[] { seat.Place, seat.Place })); // whoever comes later flies in alone
        seats.ForEach(seat => Launch(seat));
        OnStart();
        foreach (var player in Seated.Where(player => player.IsLoaded)) LetPlay(player);
    }

    void LetPlay(Seat player)
    {
        player.IsPlaying = true;
        KeepMasterPlaying();
        Send(player, Code.UnitJoinBattlefield, units.Select(unit => unit.Describe()).ToArray());
        Send(player, Code.SyncTime, Clock());
        Send(player, Code.UpdateBattlefieldInfo, info);
        Brief(player);
        SendAllPilots(player);
    }

    /// <summary>Replaces a master who has not loaded the battle. Only a client that has the units can fly the AI planes.</summary>
    void KeepMasterPlaying()
    {
        if (room.Master!.Seat is not { IsLoaded: true } && seats.Find(seat => seat.IsPlaying) is { } heir) room.SetMaster(heir.Member!);
    }
}
