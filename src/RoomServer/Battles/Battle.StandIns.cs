namespace RoomServer;

// How players and AI pilots make room for each other.
abstract partial class Battle
{
    /// <summary>What a plane has fired may be under way for so long after the plane is gone.</summary>
    const int LastShotMs = 20_000;

    /// <summary>When AI pilots have taken over so often, the battle takes nobody in any more. Each time a plane is left behind, which all clients keep.</summary>
    const int MaxHandovers = 12;

    int handovers; // from players to AI pilots

    /// <summary>True if an AI pilot flies for a player who is not there.</summary>
    bool HasStandIns => HasBots && !IsForNamedPlayers;

    /// <summary>Seats a player who comes after the gathering. If AI pilots fill the seats, he takes one of theirs, but not before he can fly.</summary>
    Seat SeatLatecomer(Member member)
    {
        if (IsOpen)
        {
            var added = AddSeat(member, member.Entrant!);
            if (phase == Phase.Fighting)
            {
                Launch(added);
                TellOf("RoomPlayerCame", added);
            }

            return added;
        }

        Camp? side;
        while ((side = SideForLatecomer()) == null) room.Leave(LeastAwaited().Member!, becomesInactive: false);
        var player = NewSeat(member, member.Entrant!, side.Value);
        if (phase == Phase.Loading) GiveSeat(player);
        return player;
    }

    /// <summary>Gives a player the seat of an AI pilot.</summary>
    void GiveSeat(Seat player) => Relieve(FindSpare(player), player);

    /// <summary>Lets AI pilots begin for the players who are not ready, so that nobody has lost a plane before he sees the battle.</summary>
    void RelieveLate()
    {
        if (!HasStandIns) return;
        foreach (var late in Seated.Where(player => !player.IsLoaded).ToArray()) Relieve(late, NewStandIn(late));
    }

    /// <summary>Lets AI pilots fly for those who have long lost the connection. Whoever comes back gets a seat again, with his score and the planes that he had left.</summary>
    void RelieveAbsent()
    {
        if (!HasStandIns || room.IsEmpty) return;
        for (var i = 0; i < seats.Count; i++)
        {
            if (seats[i] is not { HasLeft: false } absent || !IsLongAbsent(absent)) continue;
            var lives = absent.Lives;
            HandOver(absent);
            absent.Lives = lives;
        }
    }

    /// <summary>At the end, gives those back their seats for whom AI pilots fly, because they are in the result.</summary>
    void ReseatRelieved()
    {
        foreach (var absent in Relieved.ToArray())
        {
            absent.Lives = 0; // only somebody who still flies can be the last, or lead a melee
            GiveSeat(absent);
        }
    }

    void GiveUp(Seat player)
    {
        if (player.HasLeft || phase == Phase.Over) return;
        if (player.IsLoaded) leavers[player.Name] = new Leaver(player.Member!, server.RealMs);
        player.HasLeft = true;
        player.IsLoaded = false;
        player.IsPlaying = false;
        KeepMasterPlaying();
        if (seats.Contains(player)) Vacate(player);
        SendResult(player, Describe(Outcome.Draw));
    }

    /// <summary>Among friends, an AI pilot takes over from a player who has given up. If he was all that his side had, it has lost.</summary>
    void Vacate(Seat player)
    {
        TellOf("RoomPlayerLeft", player);
        var goesOn = phase == Phase.Loading || seats.Exists(other => !other.HasLeft && other.Camp == player.Camp);
        if (HasStandIns && goesOn) HandOver(player);
        else Withdraw(player);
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
}
