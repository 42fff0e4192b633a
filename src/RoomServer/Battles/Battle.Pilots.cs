namespace RoomServer;

// The pilots' part in hits: protection, injuries and the skills that count kills.
abstract partial class Battle
{
    const byte CannonHit = 1;
    const byte MissileHit = 2;

    /// <summary>Has a seed, so that a battle on the game's own server can be replayed.</summary>
    readonly Random dice = new(setup.Server.BattlesStarted);

    /// <summary>The share of a hit that remains after the victim's protection against that weapon.</summary>
    static float ShareTaken(BattleUnit victim, byte source) => Math.Clamp(1 - (victim, source) switch
    {
        (Seat seat, MissileHit) => seat.PlaneValue("DDSHJM", effectKey: 1007),
        (Seat seat, CannonHit) => seat.PlaneValue("JPSHJM", effectKey: 1008),
        _ => 0,
    }, 0, 1);

    void AffectPilots(BattleUnit victim, BattleUnit? attacker, byte source)
    {
        if (source is not (CannonHit or MissileHit)) return;
        if (!victim.IsAlive) (attacker as Seat)?.Pilot?.OnKill(source == CannonHit ? SkillRule.CannonKill : SkillRule.MissileKill);
        else if (victim is Seat { Pilot: { IsInjured: false } pilot } seat) RollForInjury(seat, pilot, attacker, source);
    }

    /// <summary>Injures the pilot with some probability. The client's <c>PilotUtils.CalcHitPilotRate</c> has the same formula.</summary>
    void RollForInjury(Seat victim, Pilot pilot, BattleUnit? attacker, byte source)
    {
        var ability = (attacker as Seat)?.PlaneValue("HurtPilotAbility", effectKey: 1034) ?? 0;
        var rate = source == CannonHit ? Tables.CannonInjuryRate : Tables.MissileInjuryRate;
        if (dice.NextSingle() >= rate * (1 - victim.PlaneValue("PilotProtection", effectKey: 1033) + ability)) return;

        pilot.Injure(NowMs, (int)MathF.Ceiling((1 - victim.PlaneValue("PilotRecoverSpeedAdd", effectKey: 1035)) * Tables.InjurySeconds * 1000));
        Broadcast(Code.PilotBeHit, new Table { [Key.HashCode] = victim.HashCode, [Key.AttackerHashCode] = attacker?.HashCode ?? 0, [Key.PilotCfgId] = pilot.CfgId });
    }

    /// <summary>Sends the changes of all pilots. Call it after the units were sent: a client applies effects to the plane that it has.</summary>
    void UpdatePilots()
    {
        foreach (var seat in seats)
        {
            seat.Pilot?.Update(NowMs);
            if (seat.Pilot is not { HasChanges: true } pilot) continue;
            pilot.HasChanges = false;
            if (seat.IsPlaying) Send(seat, Code.Misc, pilot.Describe(forOwner: true));
            Broadcast(server.Writer.Write(MessageKind.Event, Code.Misc, 0, pilot.Describe(forOwner: false)), except: seat);
        }
    }

    void SendAllPilots(Seat to)
    {
        foreach (var seat in seats)
            if (seat.Pilot is { } pilot) Send(to, Code.Misc, pilot.Describe(forOwner: seat == to));
    }
}
