using Zarn.QX4;
using Zarn.Realtime;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

/// <summary>
/// The player's match group, in which players gather on the realtime server before a room battle. The server owns the groups; this manager sends
/// requests and keeps a copy of their state.
/// </summary>
/// <remarks>A request that is refused here, without asking the server, gives the code -1.</remarks>
public partial class GroupMgr : MonoSingleton<GroupMgr>
{
    const string DefaultLobby = "lobby";

    /// <summary>The server's code for a group that is gone.</summary>
    const int GroupNotExist = 2;

    // Why a request is refused.
    const string AlreadyInGroup = "已在群组中";
    const string NotInGroup = "不在群组中";
    const string NotWaiting = "群组不存在或者状态不对";
    const string NotConnected = "未连接上";

    /// <summary>The advertised groups by id.</summary>
    readonly Dictionary<string, DisplayGroup> displayGroups = [];

    bool isSubscribed;

    /// <summary>The line was lost while the player was in a group. If he is still in it, the server tells of it as soon as the line is back, and this is false again.</summary>
    bool wasInGroup;

    /// <summary>The group as it was when its last battle began.</summary>
    Group? battleGroup;

    /// <summary>Raised when the list of advertised groups has changed.</summary>
    public static event Action? OnGroupListUpdateEvent;

    /// <summary>Raised when the player's group was entered or changed, or ended by the server.</summary>
    public static event Action? OnGroupUpdateEvent;

    /// <summary>Raised when the realtime channel was lost, and with it all groups.</summary>
    public static event Action? OnDisconnectEvent;

    /// <summary>Raised with name and text when a member has written to the group. The name can be null.</summary>
    public static event Action<string?, string>? OnChatEvent;

    /// <summary>Raised when the player has left the group.</summary>
    public static event Action? OnLeaveGroupEvent;

    /// <summary>The lobby in which groups are advertised.</summary>
    public static string LobbyName { get; set; } = DefaultLobby;

    /// <summary>The player's seat in the last group. It is requested again when the group is recreated.</summary>
    public int RejoinDisplayPosition { get; set; }

    /// <summary>The player's group; null if there is none.</summary>
    public Group? CurrentGroup { get; private set; }

    /// <summary>The advertised groups, oldest first.</summary>
    public List<DisplayGroup> DisplayGroups { get; set; } = [];

    public bool InGroup => CurrentGroup != null;

    /// <summary>True if the group is full. Only valid while the player is in a group.</summary>
    [PublicApi] public bool IsRoomFull => CurrentGroup!.IsRoomFull();

    /// <summary>True if the player is the group's master.</summary>
    public bool IsMasterUser() => CurrentGroup is { } group && group.MasterCid == RealtimeMgr.Inst.ClientId;

    /// <summary>Subscribes to the list of advertised groups.</summary>
    public async Task<CommandResult> SubsGroup()
    {
        var reply = await Run("SubscribeGroup", new() { ["lobby"] = LobbyName });
        if (!reply.Success || reply.FindList("groups") is not { } groups) return reply;
        isSubscribed = true;
        displayGroups.Clear();
        foreach (var group in groups.OfType<Fields>()) UpdateDisplayGroup(DataUtil.TryGetString(group, "id"), group);
        ListDisplayGroups();
        return reply;
    }

    public async Task<CommandResult?> UnSubs()
    {
        if (!RealtimeMgr.Exist) return null;
        var reply = await Run("UnSubscribeGroup");
        if (!reply.Success) return reply;
        isSubscribed = false;
        DisplayGroups = [];
        OnGroupListUpdateEvent?.Invoke();
        return reply;
    }

    /// <param name="gameTime">Seconds; 0 leaves it to the server.</param>
    public Task<CommandResult> CreateGroup(string groupId, GameMode gameMode, TerrainName terrainName, int gameTime, Fields actorProperty, int roomLevel)
    {
        var arguments = new Fields
        {
            ["gid"] = groupId,
            ["lobby"] = LobbyName,
            ["host"] = ProfileProxyCache.UserProfile_HostNameMd5,
            ["gameMode"] = (int)gameMode,
            ["terrain"] = (int)terrainName,
            ["gameVersion"] = GameFramework.GameConfig.Version,
            ["actorProperty"] = actorProperty,
            ["teamMatchLeague"] = CfgdataProxy.TeamMatchLeagueCfgData_CheckInBattleTime((int)gameMode),
            ["roomLevel"] = roomLevel,
        };
        if (gameTime != 0) arguments["gameTime"] = gameTime;
        return EnterGroup("createGroup", arguments);
    }

    /// <param name="position">The wanted seat; -1 for any.</param>
    /// <param name="alternativePositions">Seats to take if the wanted one is occupied.</param>
    public Task<CommandResult> JoinGroup(string groupId, Fields actorProperty, int position = -1, List<int>? alternativePositions = null)
    {
        var arguments = new Fields { ["gid"] = groupId, ["actorProperty"] = actorProperty };
        if (position >= 0)
        {
            arguments["pos"] = position;
            if (alternativePositions != null) arguments["altPos"] = alternativePositions;
        }

        return EnterGroup("joinGroup", arguments);
    }

    /// <param name="forBattle">True if the player leaves because the group's battle begins.</param>
    public async Task<CommandResult> LeftGroup(bool forBattle = false)
    {
        if (!InGroup) return new();
        if (forBattle) battleGroup = CurrentGroup;
        var reply = await Run("leaveGroup", new() { ["forBattle"] = forBattle });
        if (reply.Code == GroupNotExist) reply = new();
        if (!reply.Success) return reply;
        CurrentGroup = null;
        OnLeaveGroupEvent?.Invoke();
        return reply;
    }

    /// <summary>Starts the search for a battle.</summary>
    public Task<CommandResult> StartMatch() => StartMatch([]);

    /// <inheritdoc cref="StartMatch()"/>
    /// <param name="second">The search ends after so many seconds.</param>
    [PublicApi]
    public Task<CommandResult> StartMatchInLimitedTime(int second) => StartMatch(new Fields { ["mmt"] = second });

    /// <summary>Cancels the search. Does nothing if there is none, or if the battle is about to start.</summary>
    public void CancelMatch()
    {
        if (CurrentGroup is { IsMatching: true, Cancelable: true, MatchSuccess: false }) RunOnGroup("cancelMatch").Forget();
    }

    /// <summary>Removes a member from the group. Only the master can do this.</summary>
    /// <param name="kickClientId">The member's realtime client id.</param>
    public Task<CommandResult> RemovePlayer(string kickClientId) =>
        IsMasterUser() ? RunOnGroup("KickInGroup", new() { ["kid"] = kickClientId }) : Refuse(NotInGroup);

    /// <summary>Advertises the group in the lobby.</summary>
    public void SendToChannel(string msg)
    {
        if (!InGroup) return;
        var declaration = new Fields
        {
            [GroupExtensions.NameOf(CloudMsgKey.GameMsg)] = msg,
            [GroupExtensions.NameOf(CloudMsgKey.UserAvatar)] = ProfileProxyCache.UserProfile_UserAvatar,
            [GroupExtensions.NameOf(CloudMsgKey.NickName)] = ProfileProxyCache.UserProfile_UserAlias,
            [GroupExtensions.NameOf(CloudMsgKey.CreatUserId)] = ProfileProxyCache.UserProfile_id,
            [GroupExtensions.NameOf(CloudMsgKey.IsVip)] = ProfileAdapter.IsVip,
        };
        if (ProfileAdapter.IsPlayerInTeam)
        {
            declaration[GroupExtensions.NameOf(CloudMsgKey.TeamId)] = ProfileProxyCache.TeamProfile_TeamId;
            declaration[GroupExtensions.NameOf(CloudMsgKey.TeamAvatar)] = ProfileProxyCache.TeamProfile_TeamAvatar;
            declaration[GroupExtensions.NameOf(CloudMsgKey.TeamName)] = ProfileProxyCache.TeamProfile_TeamName;
        }

        RunOnGroup("BroadcastToChannel", new() { ["declarInfo"] = declaration }).Forget();
    }

    public void ChatInGroup(string txt)
    {
        if (!InGroup) return;
        RealtimeMgr.Inst.Realtime.RunCommand("ChatInGroup", new() { ["chat"] = new Fields { ["n"] = ProfileProxyCache.UserProfile_UserAlias, ["c"] = txt } });
    }

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += OnPush;
        RealtimeMgr.OnDisconnectedEvent += OnDisconnected;
        RealtimeMgr.OnReconnectedEvent += OnReconnected;
    }

    protected override void Release()
    {
        UnSubs().Forget();
        RealtimeMgr.OnCommandReceived -= OnPush;
        RealtimeMgr.OnDisconnectedEvent -= OnDisconnected;
        RealtimeMgr.OnReconnectedEvent -= OnReconnected;
        (OnGroupListUpdateEvent, OnGroupUpdateEvent) = (null, null);
        StopPreparing();
        StopEntering();
    }

    /// <summary>Runs an operation on the realtime channel, after logging it in if it is not.</summary>
    internal static async Task<CommandResult?> LoggedIn(Func<Task<CommandResult?>> operation)
    {
        var channel = RealtimeMgr.Inst;
        var isLoggedIn = channel.IsLogin || (channel.ClientId is { } player && await channel.LoginClientAsync(player) == CommandResult.SuccessCode);
        return isLoggedIn ? await operation() : new(-1, NotConnected);
    }

    static Task<CommandResult> Refuse(string reason) => Task.FromResult(new CommandResult(-1, reason));

    static async Task<CommandResult> Run(string command, Fields? arguments = null) =>
        await RealtimeMgr.Inst.Ask(command, arguments) ?? new(-1, NotConnected);

    /// <summary>Runs a command that changes the player's group, and takes over the group from the reply.</summary>
    async Task<CommandResult> RunOnGroup(string command, Fields? arguments = null)
    {
        var reply = await Run(command, arguments);
        if (reply.Success) TakeOver(() => CurrentGroup?.UpdateFrom(reply.FindObject("group")));
        return reply;
    }

    async Task<CommandResult> EnterGroup(string command, Fields arguments)
    {
        IsRejoinBattle = false;
        if (InGroup) return await Refuse(AlreadyInGroup);
        var reply = await Run(command, arguments);
        if (!this.Exists()) return reply; // the player has signed out, and the channel may be the next one's
        // The server may still count the player as a member of his last group, because the line broke while he left it.
        if (!reply.Success && reply.Code != GroupNotExist && (await Run("leaveGroup", new() { ["forBattle"] = false })).Success) reply = await Run(command, arguments);
        if (!reply.Success) return reply;
        isSubscribed = false;
        TakeOver(() => CurrentGroup = Group.FromDictionary(reply.FindObject("group")));
        OnGroupUpdateEvent?.Invoke();
        return reply;
    }

    /// <summary>Applies a reply's group. If it is malformed, the error is logged and the caller still gets the reply.</summary>
    void TakeOver(Action update)
    {
        try
        {
            update();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    Task<CommandResult> StartMatch(Fields arguments) =>
        CurrentGroup is { IsMatching: false } ? RunOnGroup("startMatch", arguments) : Refuse(NotWaiting);

    /// <summary>Gives the reply after the pages have heard of the change.</summary>
    async Task<CommandResult> ChangeGroup(string command, string argument, Fields changes)
    {
        var reply = await RunOnGroup(command, new() { [argument] = changes });
        if (reply.Success) OnGroupUpdateEvent?.Invoke();
        else if (reply.Code == GroupNotExist) CurrentGroup = null;
        return reply;
    }

    void OnDisconnected()
    {
        wasInGroup |= InGroup;
        battleGroup = CurrentGroup ?? battleGroup; // its battle may begin before the line is back
        displayGroups.Clear();
        DisplayGroups = [];
        CurrentGroup = null;
        OnDisconnectEvent?.Invoke();
    }

    void OnReconnected()
    {
        if (isSubscribed) SubsGroup().Forget();
        if (wasInGroup && !InGroup && !IsOnTheWay && !BattleContext.HasBattle) Warn("GroupSeatIsLost");
        wasInGroup = false;
    }

    void UpdateDisplayGroup(string id, Fields group)
    {
        if (displayGroups.TryGetValue(id, out var known)) known.UpdateFrom(group);
        else displayGroups[id] = DisplayGroup.FromDictionary(group)!;
    }

    void ListDisplayGroups()
    {
        DisplayGroups = [.. displayGroups.Values.OrderBy(group => group.CreateAt)];
        OnGroupListUpdateEvent?.Invoke();
    }

    [ResetState]
    static void Reset()
    {
        port = null;
        Ticket = null;
        IsRejoinBattle = false;
        HasMissedBattle = false;
        LobbyName = DefaultLobby;
        OnGroupListUpdateEvent = null;
        OnGroupUpdateEvent = null;
        OnDisconnectEvent = null;
        OnChatEvent = null;
        OnLeaveGroupEvent = null;
    }
}
