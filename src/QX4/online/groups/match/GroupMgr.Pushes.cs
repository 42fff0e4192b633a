using Nexo;
using Zarn.QX4;
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Zarn;

// What the realtime server tells the client by itself.
public partial class GroupMgr
{
    /// <summary>Real seconds in which a match can't be cancelled once its battle is being prepared.</summary>
    const float PrepareSeconds = 2;

    /// <summary>Real seconds between two tips that the others are still awaited. Each tip stays a little longer.</summary>
    const float TipSeconds = 3;

    static readonly ScriptTable campaignProfile = new("ProfileMgr.CampaignProfile", "core.ProfileMgr");

    /// <summary>The pending call of the <see cref="Invoker"/> that lets the match be cancelled again.</summary>
    int? preparing;

    /// <summary>The pending call that enters a trade battle's room after the countdown.</summary>
    int? countdown;

    /// <summary>The battle room that the player is on the way to, or in which he waits for the others.</summary>
    string? enteringRoom;

    /// <summary>Completed, even after an error, when the player no longer hears that others are awaited.</summary>
    Task tellingOfWait = Task.CompletedTask;

    /// <summary>True from the announcement of a battle until the player is in it. Others may be slow to come to its room.</summary>
    public bool IsOnTheWay => enteringRoom != null;

    /// <summary>True if the player was last sent into a battle of the territory war, not into one that he has looked for.</summary>
    public bool IsWarBattle { get; internal set; }

    /// <summary>
    /// True if the player fights, or is about to, where no group has sent him. Whoever begins a flight leaves his group, but the server has not heard of that
    /// if the line was down.
    /// </summary>
    bool HasBegunAnotherBattle => RoomClient.IsInRoom && !IsOnTheWay && !GameRoomMgr.Inst.GameClosed;

    void OnPush(Fields push, string text)
    {
        switch ((push["cmd"] as string)?.ToLowerInvariant())
        {
            case "updatedisplaygroups":
                UpdateDisplayGroups(push["groups"] as Fields ?? []);
                break;
            case "updategroup":
                UpdateGroup(push["group"] as Fields, isDismissed: push.GetInt("dismiss") == 1);
                break;
            case "updategroupchat":
                if (InGroup && (push["group"] as Fields)?.GetValueOrDefault("chat") is Fields chat) OnChatEvent?.Invoke(chat.Get<string>("n"), chat.Get<string>("c") ?? "");
                break;
            case "preparetostartgame":
                PrepareToStart(DataUtil.TryGetString(push, "gid"));
                break;
            case "kickedout":
                Warn("RoomOwnerKickedYou");
                break;
            case "startgame":
                StartGame(push);
                break;
        }
    }

    /// <param name="groups">The changed groups by id. The value is null for a group that no longer exists.</param>
    void UpdateDisplayGroups(Fields groups)
    {
        foreach (var (id, value) in groups)
        {
            if (value is Fields group) UpdateDisplayGroup(id, group);
            else displayGroups.Remove(id);
        }

        ListDisplayGroups();
    }

    /// <param name="json">The group. Null if the player is no longer in one.</param>
    void UpdateGroup(Fields? json, bool isDismissed)
    {
        wasInGroup = false;
        if (json != null && CurrentGroup != null)
        {
            CurrentGroup.UpdateFrom(json);
        }
        else
        {
            if (json == null && isDismissed && CurrentGroup is { GameMode: var mode } && GameModeHelper.IsCampaignMode(mode))
            {
                Warn("CampaignGroupDismissed");
                campaignProfile.Tell("TryReturnCampaignTicket", (int)mode);
            }

            CurrentGroup = Group.FromDictionary(json);
            if (InGroup && HasBegunAnotherBattle) LoggedIn(async () => await LeftGroup()).Forget(); // the push can come before the login's reply
        }

        OnGroupUpdateEvent?.Invoke();
    }

    static void Warn(string textKey) => TipsMgr.Inst.Create(LanguageManager.GetValue(textKey), TipsType.Warning);

    /// <summary>The server has found a battle: tells it that this player is there.</summary>
    void PrepareToStart(string groupId)
    {
        if (CurrentGroup == null)
        {
            Log.Error("匹配成功准备开始游戏了,但是当前群组为空");
            return;
        }

        CurrentGroup.Cancelable = false;
        ReayToStart(groupId);
        preparing ??= Invoker.Inst.InvokeDelayRealTime(() =>
        {
            preparing = null;
            if (CurrentGroup != null) CurrentGroup.Cancelable = true;
        }, PrepareSeconds);
    }

    void ReayToStart(string groupId) => RealtimeMgr.Inst.Realtime.RunCommand("ReadyToStart", new() { ["gid"] = groupId });

    void StopPreparing() => Cancel(ref preparing);

    /// <summary>A battle that the player was on the way to begins without him.</summary>
    void StopEntering()
    {
        if (!Cancel(ref countdown) && enteringRoom != null) RoomClient.Disconnect();
    }

    /// <returns>Whether the call was still pending.</returns>
    static bool Cancel(ref int? pendingCall)
    {
        var wasPending = pendingCall is { } call && Invoker.Exist && Invoker.Inst.CancelInvokeEvent(call);
        pendingCall = null;
        return wasPending;
    }

    void StartGame(Fields push)
    {
        StopPreparing();
        if (CurrentGroup != null) CurrentGroup.MatchSuccess = true;
        var room = push.Get<string>("roomId");
        var data = push.Get<string>("data");
        var server = push.Get<string>("server");
        if (room == null || data == null || server == null) throw new InvalidDataException("\"StartGame\" needs a room, its data and a server.");
        if (room == enteringRoom || room == RoomClient.Room?.Name) return; // entering it again would end the battle
        var groupId = push.Get<string>("groupId");
        if (groupId != null && !IsOfWar(groupId) && HasBegunAnotherBattle)
        {
            Log.Info($"The player has left the group {groupId}, and does not go to its battle {room}.");
            return;
        }

        (enteringRoom, Ticket) = (room, push.Get<string>("ticket"));
        Log.Info($"StartGame {room} on {server}, group {groupId}"); // the room's data describes all players
        AfterSignIn(() => PrepareStartGame(ServerConfig.ServerUrl.GetReverseProxyUrl(server), room, data, push.GetLong("expireAt"), groupId)).Forget();
    }

    /// <summary>True for the groups of the territory war: only their ids begin with a type.</summary>
    static bool IsOfWar(string? groupId) => groupId?.Contains('_') ?? false;

    /// <summary>Whoever signs in while his battle is called goes there from the hangar, which still has to load.</summary>
    async Task AfterSignIn(Action enter)
    {
        while (SceneHelper.IsSigningIn) await Frames.Next();
        if (this.Exists()) enter();
    }

    /// <summary>Enters the battle's room; that of a trade after a countdown, which the scripts show.</summary>
    void PrepareStartGame(string server, string roomName, string roomData, long expireAt, string? groupId)
    {
        var type = groupId?.Split('_')[0];
        IsWarBattle = IsOfWar(groupId);
        var needLogout = GWGroupMgr.IsGlobalWarBattleGroupType(type);
        if (!GWGroupMgr.IsTradeBattleGroupType(type))
        {
            Enter();
            return;
        }

        var message = new Fields { ["groupId"] = groupId, ["countTime"] = TradeBattleCountdown };
        GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.PrepareEnterTradeBattle, Json.Write(message));
        Cancel(ref countdown);
        countdown = Invoker.Inst.InvokeDelayRealTime(Enter, TradeBattleCountdown);

        void Enter() => JoinOrCreateRoom(server, roomName, roomData, expireAt, encrypt: true, needLogout);
    }

    static bool IsLineDown => RoomClient.ConnectionState == RoomConnectionState.Disconnected;

    /// <summary>True if the room only tells how its battle has ended. A battle that ends while it loads still leads to its result page.</summary>
    static bool IsTooLate => GameRoomMgr.Inst.GameClosed && !GameRoomMgr.Inst.GameStarted;

    /// <summary>Counts the player as on the way until he is in the battle, no longer in its room, or too late for it.</summary>
    /// <returns>Whether he has entered the room.</returns>
    async Task<bool> FollowInto(string room, Task<bool> entering)
    {
        enteringRoom = room;
        var isThere = await entering;
        // The battle that he was called out of is still loaded until this one begins.
        if (isThere) await Frames.Until(() => (BattleContext.InBattle && GameRoomMgr.Inst.GameStarted) || !RoomClient.IsInRoom || IsTooLate);
        if (enteringRoom == room) enteringRoom = null;
        return isThere;
    }

    /// <summary>Tells the player now and then that the others are slow to come, wherever he is. The group's page says it itself.</summary>
    internal void TellOfWait()
    {
        if (tellingOfWait.IsCompleted) (tellingOfWait = TellWhileOnTheWay()).Forget();
    }

    async Task TellWhileOnTheWay()
    {
        do
        {
            await Frames.Delay(TipSeconds, Clock.Real);
            if (!this.Exists()) return;
            var isWaiting = IsOnTheWay && RoomClient.IsInRoom && !GameRoomMgr.Inst.GameStarted;
            if (isWaiting && !PageMgr.IsPageActive("GroupPage")) TipsMgr.Inst.Create(LanguageManager.GetValue("WaitingForPlayers"), TipsType.Common);
        }
        while (IsOnTheWay);
    }

    internal static void OfferReturn() => LunoEnvManager.Inst.Env.Run("require('battle.room.Rejoin').offer()");

    /// <summary>The player is taken back without having answered.</summary>
    internal static void WithdrawOffer() => LunoEnvManager.Inst.Env.Run("require('battle.room.Rejoin').withdraw()");

    /// <summary>Leaves the group for its battle.</summary>
    void JoinOrCreateRoom(string server, string roomName, string roomData, long expireAt, bool encrypt, bool needLogout)
    {
        GameRoomMgr.Inst.Reset();
        if (Level4.Exist) GameRoomMgr.Inst.NeedReloadTerrainScene = true;
        LeftGroup(forBattle: true).Forget();
        SaveLastRoom(server, roomName, expireAt);
        EnterRoom(server, roomName, roomData, encrypt, needLogout).Forget();
    }

    /// <summary>Enters a battle's room and waits there for the others. If that fails, the player is told why.</summary>
    /// <param name="needLogout">True signs the player out if the room can't be entered.</param>
    internal async Task EnterRoom(string server, string roomName, string roomData, bool encrypt, bool needLogout)
    {
        TellOfWait();
        var isThere = await FollowInto(roomName, JoinOrCreateRoom(server, roomName, roomData, encrypt));

        // The line of a game that stood still for some seconds is gone, but the others still wait for the player.
        if (!isThere && this.Exists() && IsLineDown) isThere = await FollowInto(roomName, JoinOrCreateRoom(server, roomName, roomData, encrypt));
        if (!this.Exists()) return;
        if (isThere && IsTooLate)
        {
            NexoHelper.LeaveRoom();
            Warn("BattleIsOver");
        }
        else if (isThere)
        {
            if (IsLineDown && !GameRoomMgr.Inst.GameStarted) OfferReturn(); // it broke while he waited for the others
        }
        else if (HasMissedBattle)
        {
            ForgetBattle(roomName);
            Warn("BattleMissed");
        }
        else
        {
            PageHelperProxy.ShowNexoDisconnectPage(needLogout);
        }
    }
}
