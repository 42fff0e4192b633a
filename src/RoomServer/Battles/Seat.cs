namespace RoomServer;

/// <summary>The plane of a player, or of the AI pilot that stands in for one.</summary>
sealed class Seat : BattleUnit
{
    const int RememberedEvents = 256;

    static readonly byte[] shownOnThePlane = [Key.NickName, Key.Premium, Key.Strategy, Key.IsVip, Key.BadgeInfo];

    readonly Entrant entrant;
    readonly int[] used = new int[WeaponSlot.All.Length];
    readonly Queue<(byte, int?, int?, int?, int?)> applied = [];

    /// <param name="member">Null for an AI pilot.</param>
    public Seat(int hashCode, int actorNumber, Camp camp, int lives, Entrant entrant, Member? member, string name)
        : base(hashCode, actorNumber, PlaneType, camp, lives)
    {
        this.entrant = entrant;
        Member = member;
        FirstUserId = member?.UserId ?? $"ai:{hashCode}";
        Actor = new Table(entrant.Actor)
        {
            [Key.UserId] = FirstUserId,
            [Key.ActorNr] = actorNumber,
            [Key.HashCode] = hashCode,
            [Key.Camp] = (byte)camp,
            [Key.NickName] = name,
        };
        Actor.TryAdd(Key.IsGroupMaster, false);
        Set(Key.IsPlayer, true);
        Set(Key.ActorProperties, Actor);
        foreach (var key in shownOnThePlane)
            if (Actor.TryGetValue(key, out var value)) Set(key, value);
    }

    public Member? Member { get; }

    /// <summary>Its index among the seats of its camp.</summary>
    public int Place { get; set; }

    public Table Actor { get; }

    /// <summary>The AI ids of the wingmen.</summary>
    public int[] Wingmen => entrant.Wingmen;

    public string UserId => (string)Actor[Key.UserId]!;

    /// <summary>The user id with which its player came first. After a restart, a player without an account has another one.</summary>
    public string FirstUserId { get; }

    public string Name => (string)Actor[Key.NickName]!;

    public bool IsNovice => entrant.IsNovice;

    /// <summary>True if its client has loaded the battle's scenes since it last joined.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>True if its client has been sent the units. It then gets all their events.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>Battle time up to which no shot hurts it, because its player can't fly yet.</summary>
    public int SafeUntilMs { get; set; }

    /// <summary>True if its player has given up the battle.</summary>
    public bool HasLeft { get; set; }

    /// <summary>True if it has been launched.</summary>
    public bool HasFlown => TotalHP > 0;

    /// <summary>True if the others were told that its player has lost the connection, and not yet that he is back.</summary>
    public bool IsLossTold { get; set; }

    /// <summary>True if its player has seen the film of a campaign.</summary>
    public bool HasSeenFilm { get; set; }

    /// <summary>What its group's master has said last. If the player's line was down, he hears it when he is back after the battle.</summary>
    public byte[]? GroupMessage { get; set; }

    /// <summary>The pilot of the present life; null if the roster has none for this plane.</summary>
    public Pilot? Pilot { get; private set; }

    /// <summary>How often it has picked up the other side's flag.</summary>
    public int FlagsTaken { get; set => Set(Key.CaptureFlagCount, field = value); }

    /// <summary>How often it has sent its own side's flag home.</summary>
    public int FlagsReturned { get; set => Set(Key.ReturnFlagCount, field = value); }

    /// <summary>How often it has brought the other side's flag home.</summary>
    public int FlagsCaptured { get; set => Set(Key.CompleteCaptureFlagCount, field = value); }

    Loadout Plane => entrant.Planes[Deaths % entrant.Planes.Length];

    Loadout? FreeWeapons => entrant.FreeWeapons is { Length: > 0 } free ? free[Deaths % entrant.Planes.Length % free.Length] : null;

    /// <summary>Begins the seat's next life, in its next plane.</summary>
    public void Launch(CustomValue coord, int nowMs)
    {
        var plane = Plane.Plane;
        var member = (Actor.GetValueOrDefault(Key.Pilots) as Dictionary<string, object?>)?.GetValueOrDefault($"{(int)plane["Id"]}");
        var skills = entrant.Skills.ElementAtOrDefault(Deaths % entrant.Planes.Length) ?? [];
        Pilot = member is Dictionary<string, object?> fields ? new Pilot(this, fields, skills, nowMs, isRevived: HasFlown) : null;
        HP = TotalHP = (float)plane["HP"];
        Recovery = (float)Math.Max(0, plane["ArmorRecoverPerSec"] + plane["ArmorRecover"]);
        RecoveredUntilMs = nowMs;
        ReviveAtMs = null;
        HitBy.Clear();
        Set(Key.Coord, coord);
        Set(Key.UnitProperty, plane.Value);
        foreach (var slot in WeaponSlot.All) Set(slot.PropertyKey, Weapon(slot));
    }

    /// <summary>A value of its plane, with what the pilot's skills add now.</summary>
    public float PlaneValue(string name, int effectKey) => (float)Plane.Plane[name] + (Pilot?.Bonus(effectKey) ?? 0);

    public WeaponSlot MissileSlot(int weaponId) =>
        weaponId != (int)Current(WeaponSlot.Missile)["Id"] && weaponId == (int)Current(WeaponSlot.GroundMissile)["Id"] ? WeaponSlot.GroundMissile : WeaponSlot.Missile;

    /// <summary>Takes ammunition from the stock, which all planes of the seat share.</summary>
    /// <returns>True when that was the last of it, so that the free weapon takes its place.</returns>
    public bool Consume(WeaponSlot slot, int amount)
    {
        if (!IsCounted(slot) || HasRunOut(slot)) return false;
        used[slot.Type] += Math.Clamp(amount, 0, ushort.MaxValue);
        SetQuietly(slot.PropertyKey, Weapon(slot));
        if (HasRunOut(slot)) Pilot?.HasChanges = true; // the free weapon comes without the skills' effects
        return HasRunOut(slot);
    }

    /// <summary>The weapon's values with the ammunition that is left.</summary>
    public CustomValue Weapon(WeaponSlot slot)
    {
        var weapon = Current(slot);
        return IsCounted(slot) && !HasRunOut(slot) ? weapon.With("Count", weapon["Count"] - used[slot.Type]).Value : weapon.Value;
    }

    /// <summary>True if its client sends this event for the first time. The index alone is not enough, because a restarted game counts from 1 again.</summary>
    public bool IsNew(byte code, Table content)
    {
        var identity = (code, content.Int(Key.UniqueIndex), content.Int(Key.HashCode), content.Int(Key.DieCount), content.Int(Key.ClientTimestamp));
        if (applied.Contains(identity)) return false;
        if (applied.Count == RememberedEvents) applied.Dequeue();
        applied.Enqueue(identity);
        return true;
    }

    PropertySet Current(WeaponSlot slot) => (HasRunOut(slot) ? FreeWeapons! : Plane).Weapons[slot.Type];

    bool IsCounted(WeaponSlot slot) => FreeWeapons is { } free && free.Weapons[slot.Type]["Id"] != Plane.Weapons[slot.Type]["Id"];

    bool HasRunOut(WeaponSlot slot) => IsCounted(slot) && used[slot.Type] >= Plane.Weapons[slot.Type]["Count"];
}
