namespace RoomServer;

/// <summary>
/// An airliner comes home to a runway that is being taken: it approaches, circles, lands and rolls out. It is safe if it lives until the time is
/// up, when the relief flight arrives.
/// </summary>
sealed class EscortAirbus(BattleSetup setup) : Campaign(setup)
{
    const int Approach = 1;
    const int Circling = 2;
    const int Landing = 3;

    const int FirstDrone = 25001; // AI ids
    const int FirstFighter = 25005;
    const int AiIdsOfAKind = 4;
    const int MaxPlanes = 12; // of the enemy at once; the next ones wait

    readonly List<(EscortEnemy Enemy, float Ms)> coming = [];
    readonly List<NpcUnit> enemies = [];
    int enemiesOfRound; // those that were there when it began included
    int planesSent;
    float nextDronesSeconds; // since the round began
    bool hasRelief;

    protected override float EnemyShare => enemiesOfRound == 0 ? 0 : (float)(enemies.Count + coming.Count) / enemiesOfRound;

    EscortAirbusTable Table => CampaignTables.EscortAirbus;

    float RoundSeconds => Stage switch { Approach => Table.Airbus.FlyTime, Circling => Table.Airbus.CircleTime, Landing => Table.Airbus.LandingTime, _ => float.PositiveInfinity };

    protected override void OnStart()
    {
        Ward = AddNpc("Airliner", Camp.Blue, Table.Airbus.Shift(Table.Airbus.Path[0], -Rules.FilmSeconds));
        base.OnStart();
    }

    protected override CustomValue StartOf(Seat seat) => NearAirliner(Table.Player[seat.Place]);

    protected override CustomValue WingmanStart(int index) => NearAirliner(Table.WingPlane[index]);

    protected override void OnStage(int stage)
    {
        nextDronesSeconds = stage == Circling ? 0 : float.PositiveInfinity;
        foreach (var (enemy, seconds) in Table.EnemiesOf(stage)) coming.Add((enemy, NowMs + seconds * 1000));
        enemiesOfRound = enemies.Count + coming.Count;
    }

    protected override void OnTick()
    {
        base.OnTick();
        if (Stage == 0) return;
        if (StageSeconds >= RoundSeconds) EnterStage(Stage + 1);
        if (StageSeconds >= nextDronesSeconds) CallDrones();
        for (var i = 0; i < coming.Count; i++)
            if (coming[i].Ms <= NowMs && Send(coming[i].Enemy)) coming.RemoveAt(i--);

        if (hasRelief || NowMs < (Rules.Seconds - Table.ReliefDelayExtra) * 1000) return;
        hasRelief = true;
        Announce("EscortReliefComes");
        AddNpc("ReliefPlanes", Camp.Blue, Table.ReliefPath[0]).IsInvulnerable = true; // no shot can touch it, so nobody should hunt it
    }

    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer)
    {
        base.OnDestroyed(victim, killer);
        if (victim is not NpcUnit npc || !enemies.Remove(npc)) return;
        if (!npc.IsOut) ReviveLater(npc, Table.TankReviveTime);
        else if (Stage == Approach && enemies.Count + coming.Count == 0) CallDrones(); // the airliner takes its time, and the players would only wait
    }

    protected override void Revive(BattleUnit unit)
    {
        base.Revive(unit);
        if (unit is NpcUnit tank) enemies.Add(tank);
    }

    protected override bool IsWon() => NowMs >= Rules.Seconds * 1000;

    /// <summary>The start of a replaced plane, moved along with the airliner so that it need not fly the whole way again.</summary>
    CustomValue NearAirliner(CustomValue start) =>
        Table.Airbus.Shift(start, Stage switch { 0 => 0, Approach => StageSeconds, _ => Table.Airbus.FlyTime });

    void CallDrones()
    {
        nextDronesSeconds += Table.Drone.Delay;
        foreach (var place in Table.Drone.Birth) coming.Add((new EscortEnemy(EscortEnemy.Drone, place), NowMs));
        enemiesOfRound += Table.Drone.Birth.Length;
    }

    /// <returns>False while it has to wait.</returns>
    bool Send(EscortEnemy enemy)
    {
        if (enemy.Flies && enemies.Count(unit => unit.UnitType == BattleUnit.PlaneType) >= MaxPlanes) return false;
        var aiId = !enemy.Flies ? 0 : (enemy.Kind == EscortEnemy.Drone ? FirstDrone : FirstFighter) + planesSent++ % AiIdsOfAKind;
        enemies.Add(AddNpc(enemy.Kind, Camp.Red, enemy.Place, Table.FlagOfPath(enemy.Place), aiId: aiId));
        return true;
    }
}
