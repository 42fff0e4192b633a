namespace RoomServer;

// Hits, deaths, and who gets the credit.
abstract partial class Battle
{
    protected const byte Collision = 4;
    protected const byte Crash = 8;

    /// <summary>The hit points that a reported hit takes. A kind of battle overrides it for shields and for weapons whose damage only the server knows.</summary>
    protected virtual float DamageOf(BattleUnit victim, BattleUnit? attacker, byte source, float reported) =>
        source is Crash or Collision || (AreEnemies(victim, attacker) && !IsSafe(victim)) ? reported * ShareTaken(victim, source) : 0;

    bool IsSafe(BattleUnit unit) => unit is Seat seat && NowMs < seat.SafeUntilMs;

    protected void ReviveLater(BattleUnit unit) => ReviveLater(unit, (unit as NpcUnit)?.Kind.ReviveSeconds ?? Rules.ReviveSeconds);

    protected void ReviveLater(BattleUnit unit, float seconds)
    {
        if (unit.IsOut) return;
        var delayMs = (int)(seconds * 1000);
        unit.ReviveAtMs = NowMs + delayMs;
        unit.Set(Key.ReviveTime, delayMs);
    }

    /// <summary>True for a late report of what the unit did, or what was done to it, before it was destroyed.</summary>
    protected static bool IsOfAnEarlierLife(BattleUnit unit, Table content) => content.Int(Key.DieCount) is { } deaths && deaths != unit.Deaths;

    static bool AreEnemies(BattleUnit unit, BattleUnit? other) => other != null && other != unit && (unit.Camp == Camp.Null || unit.Camp != other.Camp);

    /// <summary>Applies reported damage. The shooter's client reports a hit, the victim's a crash.</summary>
    void OnDamage(Seat sender, Table content)
    {
        var source = (byte)(content.Int(Key.DamageSource) ?? 0);
        var (victim, attacker) = source is Crash or Collision
            ? (DrivenUnit(sender, content), Find(content.Int(Key.AttackerHashCode)))
            : (Find(content.Int(Key.HashCode)) ?? throw new InvalidDataException("a hit on an unknown unit"), DrivenUnit(sender, content, Key.AttackerHashCode));
        var reported = (float)Math.Min(content.Number(Key.Damage) ?? 0, float.MaxValue);
        var critical = (float)Math.Clamp(content.Number(Key.X2Damage) ?? 0, 0, 10);
        if (reported < 0) throw new InvalidDataException("negative damage");

        victim.Position = content.Optional(Key.Position, victim.Position);
        if (victim is { IsAlive: true, IsInvulnerable: false } && !IsOfAnEarlierLife(victim, content) && DamageOf(victim, attacker, source, reported) is > 0 and var damage) Hit(victim, attacker, source, damage, critical);
    }

    void Hit(BattleUnit victim, BattleUnit? attacker, byte source, float damage, float critical)
    {
        var before = Math.Min(victim.TotalHP, victim.HP + victim.Recovery * (NowMs - victim.RecoveredUntilMs) / 1000);
        damage = Math.Min(damage, before);
        (victim.HP, victim.RecoveredUntilMs) = (before - damage, NowMs);
        if (AreEnemies(victim, attacker))
        {
            victim.HitBy[attacker!] = NowMs;
            attacker!.DamageDealt += damage;
            OnHit(attacker, damage);
        }
        else
        {
            // Flying into the ground does not cheat the pursuer of the kill.
            attacker = victim.IsAlive ? null : RecentAttackers(victim).FirstOrDefault();
        }

        victim.Set(Key.AttackerHashCode, attacker?.HashCode ?? 0);
        victim.Set(Key.DamageSource, source);
        if (!victim.IsAlive) Destroy(victim, attacker);
        SendUnits();
        ReportHit(victim, attacker, source, damage, critical);
        AffectPilots(victim, attacker, source);
    }

    /// <summary>The units that have hit it recently, the latest first.</summary>
    IEnumerable<BattleUnit> RecentAttackers(BattleUnit victim) =>
        victim.HitBy.Where(hit => NowMs - hit.Value <= Tables.CreditSeconds * 1000).OrderByDescending(hit => hit.Value).Select(hit => hit.Key);

    /// <summary>Records the death of a unit that has no hit points left.</summary>
    protected void Destroy(BattleUnit victim, BattleUnit? killer)
    {
        victim.Deaths++;
        victim.Lives--;
        victim.DiedAtMs = NowMs;
        if (HasRivals) nextVerdictMs = NowMs + VerdictDelayMs;
        if (killer != null)
        {
            killer.AddKill(victim);
            killer.Score += ScoreFor(victim);
        }

        foreach (var helper in RecentAttackers(victim).Where(unit => unit != killer))
            (helper.Assists, helper.Score) = (helper.Assists + 1, helper.Score + Tables.AssistScore);

        OnDestroyed(victim, killer);
    }

    /// <summary>Reports a kill to everybody, and any other hit only to the two players concerned.</summary>
    void ReportHit(BattleUnit victim, BattleUnit? attacker, byte source, float damage, float critical)
    {
        var report = server.Writer.Write(MessageKind.Event, Code.UpdateDamageContent, 0, new Table
        {
            [Key.HashCode] = victim.HashCode,
            [Key.AttackerHashCode] = attacker?.HashCode ?? 0,
            [Key.DamageSource] = source,
            [Key.Damage] = damage,
            [Key.X2Damage] = critical,
            [Key.Deadly] = !victim.IsAlive,
        });
        foreach (var seat in seats)
            if (seat.IsPlaying && (!victim.IsAlive || seat == victim || seat == attacker)) seat.Member!.Send(report);
    }
}
