namespace RoomServer;

/// <summary>Anything in a battle that has hit points. It keeps its unit data as the clients know it, and which keys they have not been told yet.</summary>
class BattleUnit
{
    /// <summary>The client's <c>UnitType</c>. The rows of the table's "units" have the others.</summary>
    public const byte PlaneType = 0;

    /// <summary>Units of the actor numbers above are driven by the master client.</summary>
    public const int LastRealActor = 500;

    readonly Table data = [];
    readonly Dictionary<byte, int> kills = [];
    Table changes = [];
    int sequence;

    public BattleUnit(int hashCode, int actorNumber, byte unitType, Camp camp, int lives)
    {
        HashCode = hashCode;
        ActorNumber = actorNumber;
        UnitType = unitType;
        Camp = camp;
        Set(Key.ActorNr, actorNumber);
        Set(Key.UnitType, unitType);
        Set(Key.Camp, (byte)camp);
        Set(Key.ParentHashCode, 0);
        Set(Key.TotalLifeCount, lives);
        (Lives, Deaths) = (lives, 0);
    }

    public int HashCode { get; }

    public int ActorNumber { get; }

    public byte UnitType { get; }

    public Camp Camp { get; }

    public bool IsAlive => HP > 0;

    /// <summary>True if it is dead and will not come back.</summary>
    public bool IsOut => Lives == 0;

    public int Kills => kills.Values.Sum();

    public float HP { get; set => Set(Key.HP, field = value); }

    public float TotalHP { get; set => Set(Key.TotalHP, field = value); }

    /// <summary>The remaining lives, including the current one.</summary>
    public int Lives { get; set => Set(Key.LifeCount, field = value); }

    public int Deaths { get; set => Set(Key.DieCount, field = value); }

    /// <summary>Battle time of its last death.</summary>
    public int DiedAtMs { get; set => Set(Key.DieTime, field = value); }

    public int Assists { get; set => Set(Key.AssistCount, field = value); }

    public float Score { get; set => Set(Key.Score, field = value); }

    public float DamageDealt { get; set => Set(Key.TotalDamage, field = value); }

    /// <summary>True if it was taken out of the battle, because its pilot is gone or somebody else has the seat.</summary>
    public bool IsWithdrawn
    {
        get;
        set
        {
            if (field != value) Set(Key.EarlyExit, (field = value) ? 1 : 0);
        }
    }

    /// <summary>True if it takes no damage. The clients show a drone carrier that is invulnerable with its shield up.</summary>
    public bool IsInvulnerable
    {
        get;
        set
        {
            if (field != value) Set(Key.GodMode, (field = value) ? 1 : 0);
        }
    }

    /// <summary>Hit points that it regains each second.</summary>
    public float Recovery { get; set; }

    /// <summary>Battle time up to which <see cref="Recovery"/> has been added.</summary>
    public int RecoveredUntilMs { get; set; }

    /// <summary>Where it was when it was last hit, or when its kind of battle last heard of it. Of the states that clients stream, only those of flag carriers are read.</summary>
    public Vector3 Position { get; set; }

    /// <summary>Battle time at which it comes back; null when it is not waiting for that.</summary>
    public int? ReviveAtMs { get; set; }

    /// <summary>Who has hit it in this life, and when last.</summary>
    public Dictionary<BattleUnit, int> HitBy { get; } = [];

    /// <summary>Limits its missiles, flares and smoke: each becomes objects in every other player's game.</summary>
    public TokenBucket Launches { get; } = new(perSecond: 4, burst: 16);

    public bool HasChanges => changes.Count > 0;

    public void Set(byte key, object? value) => data[key] = changes[key] = value;

    /// <summary>Sets a value without sending it as a change. For values that a client needs only when it builds the unit.</summary>
    public void SetQuietly(byte key, object? value) => data[key] = value;

    public void AddKill(BattleUnit victim)
    {
        kills[victim.UnitType] = kills.GetValueOrDefault(victim.UnitType) + 1;
        Set(Key.KillCount, kills);
    }

    /// <summary>All data of the unit, for a client that does not know it yet.</summary>
    public Table Describe() => new(data) { [Key.HashCode] = HashCode, [Key.Sequence] = sequence };

    /// <summary>The values that have changed since the last call, with the next sequence number.</summary>
    public Table TakeChanges()
    {
        var taken = changes;
        changes = [];
        (taken[Key.HashCode], taken[Key.Sequence]) = (HashCode, ++sequence);
        return taken;
    }
}
