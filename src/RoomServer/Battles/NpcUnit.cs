namespace RoomServer;

/// <summary>A unit that fills no seat: a building, a battery, a vehicle, an AI plane. The master client drives it.</summary>
sealed class NpcUnit : BattleUnit
{
    readonly float fullHP;

    /// <param name="level">The level of the match's AI pilots.</param>
    /// <param name="flag">Its slot on the parent, its facility in the scene or its path, as its type has it.</param>
    /// <param name="plane">The plane's values and weapons; null for all other types of units.</param>
    public NpcUnit(int hashCode, int actorNumber, Camp camp, UnitKind kind, int level, int flag, BattleUnit? parent, Loadout? plane)
        : base(hashCode, actorNumber, kind.Type, camp, kind.Lives)
    {
        (Kind, fullHP) = (kind, plane is null ? kind.HP + kind.HPPerLevel * level : (float)plane.Plane["HP"]);
        Set(Key.UnitFlag, flag);
        Set(Key.ParentHashCode, parent?.HashCode ?? 0);
        Set(Key.UnitProperty, plane?.Plane.Value ?? new PropertySet(PropertyLayout.Unit) { ["HP"] = fullHP }.Value);
        foreach (var slot in plane is null ? [] : WeaponSlot.All) Set(slot.PropertyKey, plane!.Weapons[slot.Type].Value);
        if (kind.Cannon is { } cannon) Set(Key.CannonProperty, PropertySet.Read(PropertyLayout.Cannon, cannon).Value);
        if (kind.Missile is { } missile) Set(Key.MissileProperty, PropertySet.Read(PropertyLayout.Missile, missile).Value);
        if (kind.Attributes is { } attributes) Set(Key.UnitAttr, attributes);
    }

    public UnitKind Kind { get; }

    /// <summary>The place where its next life begins.</summary>
    public required CustomValue Coord { get; set; }

    /// <summary>Begins a life with full hit points.</summary>
    public void Launch(int nowMs)
    {
        HP = TotalHP = fullHP;
        (RecoveredUntilMs, ReviveAtMs) = (nowMs, null);
        HitBy.Clear();
        Set(Key.Coord, Coord);
        Set(Key.GameTime, nowMs); // who joins late knows from it how far a vehicle has driven
    }
}
