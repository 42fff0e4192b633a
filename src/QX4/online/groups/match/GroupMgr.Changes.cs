/*
 * Sends the changes that a player makes to himself or to the group's settings. Each method builds
 * a small table of only the changed entries and passes it to UpdateActorProperty or
 * UpdateGroupProperty, which hand it to ChangeGroup under different commands. Nothing here writes
 * to CurrentGroup; it is only read, for its mode, room level and matching state.
 */
using Zarn.QX4;
using Zarn.Realtime;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

// What members change while the group waits.
public partial class GroupMgr
{
    /// <param name="actorProperty">The properties to change; their names are <see cref="CloudMsgKey"/> numbers.</param>
    public Task<CommandResult> UpdateActorProperty(Fields actorProperty) => ChangeGroup("updateActorProperty", "actorProperty", actorProperty);

    /// <summary>
    /// The names are words that Group.UpdateFrom reads too, such as "terrain", not CloudMsgKey
    /// numbers. Enums go as int because it reads them with GetInt.
    /// </summary>
    public Task<CommandResult> UpdateGroupProperty(Fields property) => ChangeGroup("updateGroupProperty", "groupProperty", property);

    /// <summary>
    /// Refuses without a group, and also in any group state but Waiting, with the same reason. The
    /// flag goes under Opinion, the entry that IsReady and AllReady read.
    /// </summary>
    public Task<CommandResult> Ready(bool ready) =>
        CurrentGroup is { IsMatching: false } ? UpdateActorProperty(new() { [GroupExtensions.NameOf(CloudMsgKey.Opinion)] = ready }) : Refuse(NotInGroup);

    /// <summary>Reports whether the player is ready.</summary>
    public Task<CommandResult> ChangeOpinion(bool agree) => Ready(agree);

    [PublicApi]
    public Task<CommandResult> ChangeGameMode(GameMode gameMode) => UpdateGroupProperty(new() { ["gameMode"] = (int)gameMode });

    public Task<CommandResult> ChangeTerrain(TerrainName terrainName) => UpdateGroupProperty(new() { ["terrain"] = (int)terrainName });

    public Task<CommandResult> ChangeGameTime(int gameTime) => UpdateGroupProperty(new() { ["gameTime"] = gameTime });

    [PublicApi]
    public Task<CommandResult> ChangeGameTimeAndTerrain(int gameTime, TerrainName terrainName) =>
        UpdateGroupProperty(new() { ["gameTime"] = gameTime, ["terrain"] = (int)terrainName });

    public Task<CommandResult> ChangeRoomLevel(int roomLevel) => UpdateGroupProperty(new() { ["roomLevel"] = roomLevel });

    /// <summary>Sends all of the player's battle data again, for another mode.</summary>
    [PublicApi]
    public Task<CommandResult> ChangeProperties(GameMode gameMode)
    {
        var roomLevel = CurrentGroup?.RoomLevel ?? 0;
        var property = GetActorProperty(ProfileAdapter.GetSelectPlaneList(gameMode, roomLevel), gameMode);
        // GetActorProperty was called without a room level, so it chose wing planes for level 0.
        // In a campaign this overwrites them with those for the group's level.
        UpdateWingPlanes(property, gameMode, roomLevel);
        return UpdateActorProperty(property);
    }

    [PublicApi]
    public Task<CommandResult> ChangePlanes()
    {
        if (CurrentGroup is not { } group) return Refuse(NotInGroup);
        var planes = ProfileAdapter.GetSelectPlaneList(group.GameMode, group.RoomLevel);
        // The coats are looked up from the same list that is sent, so planes and coats describe
        // one selection.
        var property = new Fields
        {
            [GroupExtensions.NameOf(CloudMsgKey.PlaneIds)] = planes,
            [GroupExtensions.NameOf(CloudMsgKey.CoatIds)] = ProfileAdapter.GetActiveCoats(planes),
        };
        UpdateWingPlanes(property, group.GameMode, group.RoomLevel);
        return UpdateActorProperty(property);
    }

    [PublicApi]
    public Task<CommandResult> ChangeWingPlanes()
    {
        if (CurrentGroup is not { } group) return Refuse(NotInGroup);
        var property = new Fields();
        // Fills in planes and coats only in campaign modes; in others the table stays empty.
        UpdateWingPlanes(property, group.GameMode, group.RoomLevel);
        return UpdateActorProperty(property);
    }

    /// <returns>Null without a group.</returns>
    [PublicApi]
    public async Task<CommandResult?> ChangeWeapons()
    {
        if (CurrentGroup is not { GameMode: var mode }) return null;
        // Only the missile passes through CheckMissile, since campaign missiles are bound to their
        // modes; the other three go as selected.
        return await UpdateActorProperty(new()
        {
            [GroupExtensions.NameOf(CloudMsgKey.MissileId)] = CheckMissile(mode, ProfileAdapter.GetActiveWeapon(WeaponType.Missile, mode)),
            [GroupExtensions.NameOf(CloudMsgKey.MissileGrId)] = ProfileAdapter.GetActiveWeapon(WeaponType.MissileGr, mode),
            [GroupExtensions.NameOf(CloudMsgKey.CannonId)] = ProfileAdapter.GetActiveWeapon(WeaponType.Cannon, mode),
            [GroupExtensions.NameOf(CloudMsgKey.DecoyId)] = ProfileAdapter.GetActiveWeapon(WeaponType.Decoy, mode),
        });
    }
}
