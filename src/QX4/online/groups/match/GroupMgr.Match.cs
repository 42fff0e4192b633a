using Zarn.QX4;
using Zarn.Realtime;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

// Ways into a group, each in one call.
public partial class GroupMgr
{
    // What "PlayEntry" tells the server.
    const int QuickMatch = 1;
    const int OtherMatch = 2;

    /// <summary>Logs in to the realtime channel if necessary, and subscribes to the groups. All methods below log in, too.</summary>
    public async Task<CommandResult> LoginAndSubs() => (await LoggedIn(async () => await SubsGroup()))!;

    public async Task<CommandResult> LoginAndCreateGroup(string groupId, GameMode gameMode, TerrainName terrainName, int gameTime, Fields actorProperty, int roomLevel) =>
        (await LoggedIn(async () => await CreateGroup(groupId, gameMode, terrainName, gameTime, actorProperty, roomLevel)))!;

    public async Task<CommandResult> LoginAndCreateGroupAndStart(
        string groupId, GameMode gameMode, TerrainName terrainName, int gameTime, Fields actorProperty, int roomLevel) =>
        (await LoggedIn(async () => await CreateGroupAndStart(groupId, gameMode, terrainName, gameTime, actorProperty, roomLevel)))!;

    public async Task<CommandResult> LoginAndJoinGroup(string groupId, Fields actorProperty, int position = -1, List<int>? alternativePositions = null) =>
        (await LoggedIn(async () => await JoinGroup(groupId, actorProperty, position, alternativePositions)))!;

    /// <summary>Creates a group and immediately starts the search for a battle.</summary>
    public async Task<CommandResult> CreateGroupAndStart(string groupId, GameMode gameMode, TerrainName terrainName, int gameTime, Fields actorProperty, int roomLevel)
    {
        var reply = await CreateGroup(groupId, gameMode, terrainName, gameTime, actorProperty, roomLevel);
        return reply.Success ? await StartMatch() : reply;
    }

    /// <summary>Creates a group for a mode.</summary>
    /// <param name="groupId">Null creates a new id.</param>
    /// <param name="playEntry">1 for the quick match, 2 for the others.</param>
    /// <param name="terrainName">Null takes any terrain that suits the mode.</param>
    /// <param name="autoStart">True also starts the search for a battle.</param>
    /// <exception cref="NotSupportedException">The mode is not played in a room.</exception>
    public async Task<CommandResult> GroupAutoMatch(
        string? groupId, GameMode gameMode, int playEntry, TerrainName? terrainName, int gameTime = 0, bool autoStart = false, int roomLevel = 0)
    {
        if (!GameModeHelper.IsOnlineMode(gameMode)) throw new NotSupportedException($"{gameMode} Not Support");
        if (autoStart) TempData.Inst.Put("LastEnterMode", $"{gameMode}");
        var id = groupId ?? NewGroupId();
        var terrain = terrainName ?? TerrainCfgData.GenerateRandomTerrain(gameMode);
        var actorProperty = GetActorProperty(gameMode, playEntry, autoStart, roomLevel);
        return await PageHelperProxy.WithoutInput(() => autoStart
            ? LoginAndCreateGroupAndStart(id, gameMode, terrain, gameTime, actorProperty, roomLevel)
            : LoginAndCreateGroup(id, gameMode, terrain, gameTime, actorProperty, roomLevel));
    }

    /// <inheritdoc cref="GroupAutoMatch(string, GameMode, int, TerrainName?, int, bool, int)"/>
    public Task<CommandResult> GroupAutoMatch() => GroupAutoMatch(null, ProfileAdapter.GetGroupAutoMatchGameMode(), OtherMatch, terrainName: null);

    /// <summary>Creates a group for free flight with the player's last time and terrain.</summary>
    [PublicApi]
    public Task<CommandResult> FreeFightMatch()
    {
        var (gameTime, terrain) = (0, default(TerrainName?));
        try
        {
            gameTime = ProfileAdapter.GetLastSelectGameTime(GameMode.NEXO_FREE_FLIGHT);
            terrain = ProfileAdapter.GetLastSelectTerrain(GameMode.NEXO_FREE_FLIGHT);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }

        return GroupAutoMatch(null, GameMode.NEXO_FREE_FLIGHT, OtherMatch, terrain, gameTime);
    }

    /// <summary>Searches for a battle alone, in any mode that the server offers.</summary>
    public Task<CommandResult> GroupQuikMatch() => PageHelperProxy.WithoutInput(() => LoginAndCreateGroupAndStart(
        NewGroupId(),
        GameMode.NEXO_VER_QuickMatch,
        TerrainCfgData.GenerateRandomTerrain(GameMode.NEXO_VER_QuickMatch),
        gameTime: 0,
        GetActorProperty(GameMode.NEXO_VER_QuickMatch, QuickMatch, autoStart: true),
        roomLevel: 0));

    /// <summary>Searches alone for a battle like the last one.</summary>
    public Task<CommandResult> MatchAgain() => battleGroup is { GameMode: not GameMode.NEXO_VER_QuickMatch } last
        ? GroupAutoMatch(null, last.GameMode, OtherMatch, last.TerrainName, last.GameTime, autoStart: true, last.RoomLevel)
        : GroupQuikMatch();

    /// <summary>Recreates the group after a battle with its landscape and time, so that the other members can rejoin it.</summary>
    public Task<CommandResult> GroupKeepMatch(string groupId, GameMode gameMode)
    {
        var last = battleGroup?.GameMode == gameMode ? battleGroup : null;
        var terrain = last?.TerrainName ?? TerrainCfgData.GenerateRandomTerrain(gameMode);
        return LoginAndCreateGroup(groupId, gameMode, terrain, last?.GameTime ?? 0, GetActorProperty(gameMode, OtherMatch, autoStart: false), roomLevel: 0);
    }

    /// <inheritdoc cref="JoinGroup"/>
    public Task<CommandResult> JoinGroupMatch(string groupId, GameMode gameMode, int roomLevel = 0, int position = -1, List<int>? alternativePositions = null)
    {
        Task<CommandResult> Join() => LoginAndJoinGroup(groupId, GetActorProperty(gameMode, OtherMatch, autoStart: false, roomLevel), position, alternativePositions);
        return PageHelperProxy.WithoutInput(Join);
    }

    static string NewGroupId() => Guid.NewGuid().ToString("N");
}
