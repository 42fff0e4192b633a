using System.Text.Json;

namespace RoomServer;

/// <summary>
/// Two players with two wingmen each defend something against the AI's units, in numbered stages. The clients show a film first, during which
/// the clock runs but no shot hurts. The battle is lost when all players are out, or when the time is up. Its points are per cent: what is left
/// of the ward for Blue, and of the enemy for Red.
/// </summary>
abstract class Campaign(BattleSetup setup) : Battle(setup)
{
    const int WingmenOfASeat = 2;
    const int LastPictureMs = 6000; // between the decision and the result, for the explosion
    const float ScoreFactor = 10; // the clients show ten times a unit's score
    const int ClockErrorMs = 200; // by which a client's clock may lag

    readonly NpcUnit?[] wingmen = new NpcUnit?[setup.Match.Rules.Seats * WingmenOfASeat];
    (Outcome Outcome, int Ms)? decision;

    /// <summary>The current stage, from 1; 0 during the film.</summary>
    protected int Stage => Info(Key.RoundIndex);

    protected float StageSeconds => (NowMs - Info(Key.RoundStartTime)) / 1000f;

    /// <summary>What the players defend; null before it has been added.</summary>
    protected NpcUnit? Ward { get; set; }

    /// <summary>What is left of the enemy, from 1 to 0.</summary>
    protected abstract float EnemyShare { get; }

    /// <summary>True if no player has a plane left, so that only AI pilots would fight on. Whoever loads the battle, or has just lost the connection, is awaited.</summary>
    bool ArePlayersOut => Seated.Any(player => player.IsOut) && Players.All(player => player.IsOut || IsLongAbsent(player));

    float WardShare => Ward!.HP / Ward.TotalHP;

    CampaignReward Reward
    {
        get
        {
            var levels = CampaignTables.Rewards[Mode];
            return levels[Math.Clamp(RoomLevel, 1, levels.Length) - 1];
        }
    }

    /// <summary>Where a wingman starts with its leader's present life.</summary>
    /// <param name="index">Counted over both seats: 0 and 1 belong to the first.</param>
    protected abstract CustomValue WingmanStart(int index);

    /// <summary>Called with 1 when the film is over, then whenever <see cref="EnterStage"/> is.</summary>
    protected abstract void OnStage(int stage);

    protected void EnterStage(int stage)
    {
        SetInfo(Key.RoundIndex, stage);
        SetInfo(Key.RoundStartTime, NowMs);
        OnStage(stage);
    }

    /// <summary>True if the players have reached the campaign's goal.</summary>
    protected abstract bool IsWon();

    protected override bool HasRivals => false;

    protected override bool TakesLatecomers => decision == null;

    protected override Camp ChooseCamp(Camp wanted) => Camp.Blue;

    protected override JsonElement PartOf(JsonElement actor) => actor.Find("campaign") ?? actor;

    protected override void OnStart()
    {
        SetInfo(Key.RoundIndex, 0);
        foreach (var seat in Seats) CallWingmen(seat);
    }

    protected override void OnTick()
    {
        if (Stage == 0 && NowMs >= Rules.FilmSeconds * 1000) EnterStage(1);
        ShowShare(Key.BlueScore, WardShare);
        ShowShare(Key.RedScore, EnemyShare);
        for (var i = 0; i < Seats.Count; i++)
            if (Seats[i].IsAlive) CallWingmen(Seats[i]);
    }

    /// <summary>The planes fly straight on until the first round begins, so nobody should wait for it longer than the film lasts.</summary>
    protected override bool OnOtherEvent(Seat sender, byte code, Table content)
    {
        if (code != Code.NextRound) return false;
        sender.HasSeenFilm = true;
        if (Stage == 0 && Seated.All(player => player.HasSeenFilm)) SkipTo(Rules.FilmSeconds * 1000 + ClockErrorMs);
        return true;
    }

    protected override Outcome? Decide()
    {
        if (decision == null && IsWon()) decision = (Win(), NowMs);
        if (decision == null && (!Ward!.IsAlive || ArePlayersOut)) decision = (new Outcome(Camp.Red), NowMs);
        return decision is var (outcome, ms) && NowMs - ms >= LastPictureMs ? outcome : null;
    }

    protected override Outcome Leader() => decision?.Outcome ?? new Outcome(Camp.Red);

    /// <summary>Before the first stage and after the decision no shot hurts, but a crash always counts: the client has already destroyed that plane.</summary>
    protected override float DamageOf(BattleUnit victim, BattleUnit? attacker, byte source, float reported) =>
        source is not (Crash or Collision) && (Stage == 0 || decision != null) ? 0 : base.DamageOf(victim, attacker, source, reported);

    protected override float ScoreFor(BattleUnit victim) => Reward.KillScore / ScoreFactor;

    /// <summary>Credits a wingman's hits to its leader.</summary>
    protected override void OnHit(BattleUnit attacker, float damage)
    {
        if (SeatBehind(attacker) is { } seat) seat.Score += damage * Reward.DamageScore / ScoreFactor;
    }

    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer)
    {
        if (killer is NpcUnit && SeatBehind(killer) is { } leader) leader.Score += ScoreFor(victim);
        ReviveLater(victim);
    }

    /// <summary>The wingmen leave with the pilot whom they followed. Those of a pilot who is out fight on, because lost ones are not replaced any more.</summary>
    protected override void OnRelieved(Seat next)
    {
        if (next.IsOut) return;
        for (var i = 0; i < WingmenOfASeat; i++)
        {
            ref var wingman = ref wingmen[next.Place * WingmenOfASeat + i];
            if (wingman != null) Withdraw(wingman);
            wingman = null;
        }

        CallWingmen(next);
    }

    Outcome Win()
    {
        foreach (var seat in Seats.Concat(Relieved)) seat.Score += Reward.ForWin(NowMs / 1000, WardShare) / ScoreFactor;
        return new Outcome(Camp.Blue);
    }

    /// <summary>Sends a share as a percentage. It is at least 1 while anything is left.</summary>
    void ShowShare(byte key, float share)
    {
        var percent = (int)MathF.Ceiling(share * 100);
        if (Info(key) != percent) SetInfo(key, percent);
    }

    Seat? SeatBehind(BattleUnit unit) => unit as Seat ?? (Array.IndexOf(wingmen, unit) is >= 0 and var index ? Seats[index / WingmenOfASeat] : null);

    /// <summary>Replaces lost wingmen with new units. A unit that has a parent would come back where it died.</summary>
    void CallWingmen(Seat leader)
    {
        for (var i = 0; i < WingmenOfASeat; i++)
        {
            var index = leader.Place * WingmenOfASeat + i;
            if (wingmen[index] is { } last && (last.IsAlive || NowMs - last.DiedAtMs < last.Kind.ReviveSeconds * 1000)) continue;
            if (wingmen[index] is { } lost) Forget(lost);
            wingmen[index] = AddNpc("Wingman", Camp.Blue, WingmanStart(index), index, leader, leader.Wingmen[i]);
        }
    }
}
