using Zarn.GameFramework;
using Zarn.QX4;
using Zarn.Realtime;

namespace Zarn;

/// <summary>
/// Logs in to the realtime channel as the player, renews all subscriptions after each login and reconnect, and forwards the server's pushes to the
/// game's features and the scripts.
/// </summary>
/// <remarks>Features subscribe to the static events in their <c>Construct</c> and unsubscribe in their <c>Release</c>.</remarks>
public class RealtimeMgr : MonoSingleton<RealtimeMgr>
{
    const string Hangar = "Level2";
    const string UnreachPage = "WSUnreachPage";

    /// <summary>The id of the chat room's conversation. The scripts set it.</summary>
    public static string? ChatRoomConvId;

    /// <summary>Minimum seconds between two synchronisations of the clock after pauses.</summary>
    public static float MinTimingInterval = 10;

    /// <summary>The channel. It is looked up in the scene unless it was set.</summary>
    [Stored] public Realtime.Realtime Realtime;

    /// <summary>Seconds after which an open socket without a login reply is closed.</summary>
    [Stored] public int LoginTimeoutTime = 10;

    /// <summary>The client that requested a login last.</summary>
    public string? ClientId;

    /// <summary>Only used by scripts.</summary>
    public string? ClientIdPrefix;

    /// <summary>Seconds that a player waits for a reply.</summary>
    public static float AnswerSeconds = 10;

    /// <summary>The sequence number "_sn" of the last push; -1 if it had none.</summary>
    public long SN;

    float lastTimingTime;
    bool isInTeam;
    bool retrying;
    bool isTakenOver;

    /// <summary>Raised once for each push with its members and its text. Handlers select by "cmd" and run in the order in which they subscribed.</summary>
    public static event Action<Dictionary<string, object?>, string>? OnCommandReceived;

    /// <summary>Raised when the channel was closed or the player logged out.</summary>
    public static event Action? OnDisconnectedEvent;

    /// <summary>Raised when the channel has reconnected and all subscriptions are renewed.</summary>
    public static event Action? OnReconnectedEvent;

    /// <summary>True if commands reach the server. Check it before sending one.</summary>
    public bool IsLogin => Realtime.Exists() && Realtime.Logged;

    public bool LoggedOut => Realtime.Exists() && Realtime.LoggedOut;

    /// <summary>The sequence number "_sn" of a push; -1 if it has none, and 0 for null.</summary>
    public static long GetSN(Dictionary<string, object?> dictionary) =>
        dictionary.TryGetValue("_sn", out var number) ? number == null ? 0 : number as long? ?? -1 : -1;

    /// <summary>Logs in as the last player. Does nothing if there was none.</summary>
    public void Login()
    {
        if (ClientId != null) Login(ClientId);
    }

    /// <summary>Logs in and renews all subscriptions. Retries until it succeeds or the server refuses.</summary>
    public void Login(string clientId) => LoginWithRetry(clientId).Forget();

    /// <summary>Tries once to log in and renews all subscriptions except instant messages. Returns 0 or an <see cref="ErrorCode"/>.</summary>
    public async Task<int> LoginClientAsync(string clientId)
    {
        Log.Info($"Login Realtime : {clientId}");
        ClientId = clientId;
        var isJoining = Realtime.IsLoggingIn(clientId); // whoever began that login subscribes
        var result = await Realtime.LoginClientAsync(clientId, new()
        {
            ["version"] = GameConfig.Version,
            ["platform"] = GameConfig.Platform,
            ["region"] = GameConfig.Region,
            ["channel"] = GameConfig.ChannelId,
        });
        if (result == ErrorCode.SignatureExpired) Realtime.SignatureFactory.SetSign(null);
        if (result != CommandResult.SuccessCode || isJoining) return result;
        Timing();
        SubscribeFeatures(withHistory: true);
        return result;
    }

    public void LogOut()
    {
        Realtime.LogOut();
        OnDisconnectedEvent?.Invoke();
    }

    /// <summary>Logs the socket's messages and, in development builds, all traffic.</summary>
    public void EnableLog(bool enable)
    {
        Realtime.WebSocketClient.LogLevel = enable ? LogLevel.Debug : LogLevel.Warning;
        Realtime.WebSocketClient.LogEventMsg = enable && Host.IsDevelopmentBuild;
    }

    /// <summary>
    /// Sends a command while the player waits for the reply. If there is none in time, the channel reconnects, after which the server sends the
    /// current state.
    /// </summary>
    /// <returns>As <see cref="Realtime.Realtime.RunCommandAsync(string, Dictionary{string, object?})"/>.</returns>
    public async Task<CommandResult?> Ask(string command, Dictionary<string, object?>? arguments)
    {
        var answer = Realtime.RunCommandAsync(command, arguments);
        await Task.WhenAny(answer, Frames.Delay(AnswerSeconds, Clock.Real));
        if (!answer.IsCompleted && IsLogin) Realtime.WebSocketClient.Close(ErrorCode.ClientTimeoutDisconnect);
        return await answer;
    }

    [PublicApi]
    public void JoinChatRoom() => JoinChatRoom(withHistory: false);

    /// <summary>Synchronises the game's clock with the server.</summary>
    [NotForScripts]
    public void Timing()
    {
        lastTimingTime = (float)Time.RealSinceStartup;
        Realtime.RunCommandAsync("timing", null).OnCommandSuccess(reply =>
        {
            if (reply.TryGetValue("t", out var time) && time is long milliseconds) TimeManager.Inst.ResetServerTime(milliseconds);
        });
    }

    protected override void Construct()
    {
        if (!Realtime.Exists()) Realtime = WorldObject.FindComponent<Realtime.Realtime>()!;
        if (!Realtime.Exists())
        {
            Enabled = false;
            throw new InvalidOperationException("Realtime Not Found");
        }

        if (Host.IsDevelopmentBuild) EnableLog(true);
        isInTeam = ProfileAdapter.IsPlayerInTeam;
        Realtime.OnDisconnected += OnDisconnected;
        Realtime.OnReconnected += OnReconnected;
    }

    protected override void Release()
    {
        if ((object?)Realtime == null) return; // it was never found
        Realtime.OnDisconnected -= OnDisconnected;
        Realtime.OnReconnected -= OnReconnected;
        Realtime.LogOut();
    }

    protected override void OnEnabled() => Realtime.OnMessageReceived += OnMessageReceived;

    protected override void OnDisabled() => Realtime.OnMessageReceived -= OnMessageReceived;

    protected override void OnUpdate()
    {
        FollowTeam();
        if (IsLoginTooSlow())
        {
            if (BattleContext.HasBattle) Realtime.WebSocketClient.Close(ErrorCode.ClientTimeoutDisconnect); // and try again: the battle goes on without the channel
            else GiveUpLogin();
        }

        if (isTakenOver && PageMgr.UIParent.Exists() && !PageMgr.IsPageActive(UnreachPage)) TellTakeover();
    }

    protected override void OnAppPause(bool paused)
    {
        if (!paused && IsLogin && lastTimingTime != 0 && Time.RealSinceStartup - lastTimingTime > MinTimingInterval) Timing();
    }

    async Task LoginWithRetry(string clientId)
    {
        var result = await LoginClientAsync(clientId);
        if (result == CommandResult.SuccessCode) SyncMessages();
        else if (!ErrorCode.IsFinal(result) && IsDown()) await Retry();
    }

    /// <summary>Repeats a login that has never succeeded. Reconnects after that are the channel's own.</summary>
    async Task Retry()
    {
        if (retrying) return;
        retrying = true;
        await Frames.Delay(Realtime.ReconnectDelay / 1000f, Clock.Real);
        retrying = false;
        if (IsDown()) Login();
    }

    bool IsDown() => !LoggedOut && Realtime.State is Status.Offline or Status.None;

    void SubscribeFeatures(bool withHistory)
    {
        if (GWGroupMgr.Exist) GWGroupMgr.Inst.Subs();
        if (TerritoryDataMgr.Exist) TerritoryDataMgr.Inst.Subs();
        if (OnlineStateMgr.Exist) OnlineStateMgr.Inst.Subs();
        JoinChatRoom(withHistory);
    }

    void JoinChatRoom(bool withHistory)
    {
        if (ChatRoomConvId != null && RealtimeMsgMgr.Exist) RealtimeMsgMgr.Inst.JoinChatRoom(ChatRoomConvId, withHistory);
    }

    static void SyncMessages()
    {
        if (!IMMgr.Exist) return;
        IMMgr.Inst.Init();
        IMMgr.Inst.SyncAllMsg();
    }

    void OnMessageReceived(string text)
    {
        if (Json.Parse(text) is not Dictionary<string, object?> push)
        {
            Log.Warning("The realtime server sent something that is no JSON object. It is ignored.");
            return;
        }

        if (!push.ContainsKey("cmd")) return;
        OnCommandReceived?.Invoke(push, text);
        GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.CmdMsgReceived, text);
        SN = GetSN(push);
    }

    void OnDisconnected(int code, string reason, string? detail)
    {
        if (code is ErrorCode.KickedByApp or ErrorCode.SessionConflict)
            isTakenOver = true;
        else if (Realtime.ClientId == null && Realtime.CanReconnect && !ErrorCode.IsFinal(code))
            Retry().Forget();
        OnDisconnectedEvent?.Invoke();
    }

    void OnReconnected(string clientId)
    {
        var isInHangar = Scenes.Active.Name == Hangar;
        Timing();
        if (isInHangar) AsyncJsonRPC.Request("UpdateUserProfile").Forget();
        else PageHelperProxy.CatchUpLater();
        if (MailHandler.Exist) MailHandler.Inst.SyncMail();
        if (isInHangar && GWGroupMgr.Exist) GWGroupMgr.Inst.GetGroup().Forget();
        SubscribeFeatures(withHistory: false);
        SyncMessages();
        OnReconnectedEvent?.Invoke();
    }

    void FollowTeam()
    {
        if (!IsLogin || ProfileAdapter.IsPlayerInTeam == isInTeam) return;
        isInTeam = ProfileAdapter.IsPlayerInTeam;
        if (isInTeam && GWGroupMgr.Exist) GWGroupMgr.Inst.Subs();
    }

    bool IsLoginTooSlow() =>
        Realtime.IsLoging && Realtime.State == Status.Opened && Realtime.WebSocketClient.IsOpen
        && DateTimeEngine.GetUnixTime() - Realtime.LoginStartAt > LoginTimeoutTime;

    /// <summary>
    /// Shows that another device has taken over. It is shown again in each new scene, because the channel stays closed until the player signs in
    /// anew.
    /// </summary>
    static void TellTakeover() => LunoEnvManager.Inst.Env.Run("""
        require('page.WSUnreachPage'):ShowPage {
            title = 'KickedByApp', msg = 'KickedByAppMsg', cbtn = 'Ok', cbtnEvent = CS.Zarn.Utils.QuitGame,
        }
        """);

    void GiveUpLogin()
    {
        LogOut();
        LunoEnvManager.Inst.Env.Run("""
            require('page.WSUnreachPage'):ShowPage {
                name = 'WSUnreachPage', title = 'ConnectFailed', msg = 'RebootGameMsg',
                cbtn = 'Retry', cbtnEvent = function() require('zarn.Utils'):Logout(false) end,
            }
            """);
    }

    [ResetState]
    static void Reset()
    {
        ChatRoomConvId = null;
        MinTimingInterval = 10;
        AnswerSeconds = 10;
        OnCommandReceived = null;
        OnDisconnectedEvent = null;
        OnReconnectedEvent = null;
    }
}
