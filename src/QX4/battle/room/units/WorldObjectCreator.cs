/*
 * Asks the script table battle.WorldObjectCreator to build units and returns the keeper components
 * of their views. Positions and angles cross over as six plain floats. Most creation methods pass
 * their own name as the kind to the script function GetKeeper, while the plane of the local player
 * has a function of its own. A result of an unexpected type becomes null, so callers must handle
 * null.
 */
namespace Zarn;

/// <summary>Creates the views of a battle's units through the scripts, which know the templates and tables.</summary>
public static class WorldObjectCreator
{
    /// <summary>
    /// The method names below are passed on through nameof, so renaming a method here also changes
    /// what the scripts receive.
    /// </summary>
    static readonly ScriptTable creator = new(nameof(WorldObjectCreator), "battle.WorldObjectCreator");

    public static AIPlaneHierarchyKeeper? CreateNpcPlane(Vector3 position, Vector3 angle) =>
        GetKeeper(position, angle, nameof(CreateNpcPlane)) as AIPlaneHierarchyKeeper;

    /// <summary>
    /// Takes a plane id before the position, which doesn't fit the signature used by Ask, so it
    /// calls the script directly. Its name serves both as the function and as the last argument.
    /// </summary>
    public static PlayerPlaneHierarchyKeeper? CreateLocalPlayerPlane(int planeId, Vector3 position, Vector3 angle) =>
        creator.Method<Func<LuaTable, int, float, float, float, float, float, float, string, object?>>(nameof(CreateLocalPlayerPlane))(
            creator.Table!, planeId, position.X, position.Y, position.Z, angle.X, angle.Y, angle.Z, nameof(CreateLocalPlayerPlane))
            as PlayerPlaneHierarchyKeeper;

    /// <summary>Creates the plane of an AI pilot who replaces a player.</summary>
    public static UnitHierarchyKeeper? CreateVirtualPlayerPlane(Vector3 position, Vector3 angle) =>
        GetKeeper(position, angle, nameof(CreateVirtualPlayerPlane));

    /// <summary>Creates the plane of another player.</summary>
    public static UnitHierarchyKeeper? CreateMirrorPlayerPlane(Vector3 position, Vector3 angle) =>
        GetKeeper(position, angle, nameof(CreateMirrorPlayerPlane));

    public static NpcAirbusHierarchyKeeper? CreateNpcAirbus(Vector3 position, Vector3 angle) =>
        GetKeeper(position, angle, nameof(CreateNpcAirbus)) as NpcAirbusHierarchyKeeper;

    /// <summary>
    /// Calls another script function than the private overload: a UnitType leads to GetUnitKeeper,
    /// a string kind to GetKeeper.
    /// </summary>
    public static UnitHierarchyKeeper? GetKeeper(Vector3 position, Vector3 angle, UnitType type) => Ask("GetUnitKeeper", position, angle, type.ToString());

    public static string? GetBossPrefabName(int bossId) => creator.Ask<int, string?>(nameof(GetBossPrefabName), bossId);

    /// <summary>The attributes of the local player's plane with the given weapons.</summary>
    public static AttrPack? CalcLocalPlayerPlaneAttrPack(int planeId, PlaneWeaponInfo weaponInfo) =>
        creator.Ask<int, PlaneWeaponInfo, AttrPack?>(nameof(CalcLocalPlayerPlaneAttrPack), planeId, weaponInfo);

    static UnitHierarchyKeeper? GetKeeper(Vector3 position, Vector3 angle, string kind) => Ask(nameof(GetKeeper), position, angle, kind);

    /// <summary>
    /// The table goes first, as the self argument of a Lua method. The order of the floats must
    /// match the script function's parameters.
    /// </summary>
    static UnitHierarchyKeeper? Ask(string function, Vector3 position, Vector3 angle, string kind) =>
        creator.Method<Func<LuaTable, float, float, float, float, float, float, string, object?>>(function)(
            creator.Table!, position.X, position.Y, position.Z, angle.X, angle.Y, angle.Z, kind) as UnitHierarchyKeeper;
}
