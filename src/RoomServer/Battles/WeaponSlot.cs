namespace RoomServer;

/// <summary>One of a plane's four weapons, and the keys that belong to it.</summary>
/// <param name="Type">The client's number for it, and its index in <see cref="All"/>.</param>
sealed record WeaponSlot(byte Type, string Name, PropertyLayout Layout, byte PropertyKey, byte FireIdKey)
{
    public static readonly WeaponSlot Cannon = new(0, "CannonProperty", PropertyLayout.Cannon, Key.CannonProperty, Key.CannonFireId);
    public static readonly WeaponSlot Missile = new(1, "MissileProperty", PropertyLayout.Missile, Key.MissileProperty, Key.MissileFireId);
    public static readonly WeaponSlot GroundMissile = new(2, "MissileGrProperty", PropertyLayout.Missile, Key.MissileGrProperty, Key.MissileGrFireId);
    public static readonly WeaponSlot Decoy = new(3, "DecoyProperty", PropertyLayout.Decoy, Key.DecoyProperty, Key.DecoyFireId);

    public static readonly WeaponSlot[] All = [Cannon, Missile, GroundMissile, Decoy];
}
