namespace RoomServer;

/// <summary>
/// A drone carrier comes for the space elevator. First its drones attack, then its turrets can be shot, and at last its shield goes up and down:
/// whenever it is down the rail gun fires, but the engines are open too, and behind them the core.
/// </summary>
sealed class AirIntercept(BattleSetup setup) : Campaign(setup)
{
    const int Drones = 1;
    const int Turrets = 2;
    const int Engines = 3;

    const byte Laser = 5;
    const byte RailGun = 6;

    const int ElevatorFacility = 100;
    const int DroneKinds = 4; // consecutive AI ids
    const int EngineCount = 6;
    const int MaxDrones = 6;

    readonly List<NpcUnit> turrets = [];
    readonly List<NpcUnit> engines = [];
    readonly List<NpcUnit> drones = [];
    NpcUnit? carrier;
    NpcUnit? core;
    float nextDronesSeconds; // since the stage began

    AirInterceptTable Table => CampaignTables.AirIntercept;

    /// <summary>Seconds between two waves, and the planes in one.</summary>
    (float Seconds, int Count) Waves => (Stage switch { Drones => Table.DroneData1, Turrets => Table.DroneCreateData2, _ => Table.DroneCreateData3 }) is [var seconds, var count] ? (seconds, (int)count) : (0, 0);

    protected override float EnemyShare
    {
        get
        {
            if (!carrier!.IsAlive) return 0; // whatever turrets are left
            var (left, full) = (core!.HP, core.TotalHP);
            foreach (var list in (ReadOnlySpan<List<NpcUnit>>)[turrets, engines])
                foreach (var part in list) (left, full) = (left + part.HP, full + part.TotalHP);

            return left / full;
        }
    }

    protected override void OnStart()
    {
        Ward = AddNpc("SpaceElevator", Camp.Blue, Table.BasePoint, ElevatorFacility, aiId: Table.BaseAI);
        carrier = AddNpc("DroneCarrier", Camp.Red, Table.BossWay[0]);
        for (var slot = 0; slot < 4; slot++)
        {
            turrets.Add(AddPart("CarrierCannon", slot, Table.CannonAI));
            turrets.Add(AddPart("CarrierLauncher", slot, Table.MissileAI));
            if (slot < 2) turrets.Add(AddPart("CarrierLaser", slot, Table.LaserAI));
        }

        AddPart("CarrierRailGun", 0, Table.RailGunAI).IsInvulnerable = true;
        for (var slot = 0; slot < EngineCount; slot++) engines.Add(AddPart("CarrierEngine", slot, Table.EngineAI));
        core = AddPart("CarrierCore", EngineCount, Table.EngineAI);
        OpenParts(isShieldUp: false);
        base.OnStart();
    }

    protected override CustomValue StartOf(Seat seat) => Table.BirthPoints[seat.Place * 3];

    protected override CustomValue WingmanStart(int index) => Table.BirthPoints[index / 2 * 3 + index % 2 + 1];

    protected override void OnStage(int stage) => nextDronesSeconds = stage == Drones ? Table.CreateDelay1 : Waves.Seconds;

    protected override void OnTick()
    {
        base.OnTick();
        if (Stage == 0) return;
        if ((Stage == Drones && StageSeconds >= Table.RoundTime1) || (Stage == Turrets && (StageSeconds >= Table.ShieldData2 || turrets.TrueForAll(turret => !turret.IsAlive))))
            EnterStage(Stage + 1);

        OpenParts(isShieldUp: Table.IsShieldUp(Stage, StageSeconds));
        if (StageSeconds >= nextDronesSeconds) LaunchDrones();
    }

    protected override float DamageOf(BattleUnit victim, BattleUnit? attacker, byte source, float reported)
    {
        if (victim == carrier) return 0; // its parts are units of their own
        return base.DamageOf(victim, attacker, source, (source, attacker) switch
        {
            (Laser or RailGun, NpcUnit { Kind.HitShare: var share }) => share * victim.TotalHP,
            _ => reported,
        });
    }

    protected override void OnDestroyed(BattleUnit victim, BattleUnit? killer)
    {
        base.OnDestroyed(victim, killer);
        if (victim != core) return;
        carrier!.HP = 0;
        Destroy(carrier, killer);
    }

    protected override bool IsWon() => !carrier!.IsAlive;

    NpcUnit AddPart(string kind, int slot, int aiId) => AddNpc(kind, Camp.Red, Table.BossWay[0], slot, carrier, aiId);

    /// <summary>Says which parts can be hurt. AI pilots and missiles leave the others alone.</summary>
    void OpenParts(bool isShieldUp)
    {
        carrier!.IsInvulnerable = isShieldUp;
        foreach (var turret in turrets) turret.IsInvulnerable = isShieldUp;
        var areEnginesLeft = false;
        foreach (var engine in engines)
        {
            engine.IsInvulnerable = isShieldUp || Stage < Engines;
            areEnginesLeft |= engine.IsAlive;
        }

        core!.IsInvulnerable = isShieldUp || areEnginesLeft;
    }

    /// <summary>Launches a wave of drones: in the first stage ahead of the carrier, later from inside it.</summary>
    void LaunchDrones()
    {
        var (seconds, count) = Waves;
        nextDronesSeconds += seconds;
        foreach (var drone in drones)
            if (!drone.IsAlive) Forget(drone);

        drones.RemoveAll(drone => !drone.IsAlive);
        for (var i = 0; i < count && drones.Count < MaxDrones; i++)
            drones.Add(AddNpc("Drone", Camp.Red, Table.FirstDronePoints[i % Table.FirstDronePoints.Length], parent: Stage == Drones ? null : carrier, aiId: Table.DroneAI + i % DroneKinds));
    }
}
