using System.Globalization;

namespace Zarn;

/// <summary>
/// Loads data that the server reports as changed: profile, team, mail and friends. It also tells the realtime server which team the player is in.
/// </summary>
public class DataSyncMgr : MonoSingleton<DataSyncMgr>
{
    const float ShortestDelay = 0.5f;

    /// <summary>Handles the pushes "SyncTeam" and "JsonRPC" in C#. Otherwise the scripts handle them.</summary>
    public static bool ProcessInClient;

    readonly HashSet<string> sliceCmds = [];

    /// <summary>The team that was last reported to the realtime server.</summary>
    int teamId;

    /// <summary>Runs an action after a short random delay, and only once for several pushes in the meantime.</summary>
    /// <param name="maxDelay">Seconds.</param>
    public void TimeSlice(string cmd, Action action, float maxDelay)
    {
        if (!sliceCmds.Add(cmd)) return;
        MonoSingletonAC<Invoker>.Inst.InvokeDelay(() =>
        {
            sliceCmds.Remove(cmd);
            action();
        }, Rng.Range(ShortestDelay, maxDelay < 1 ? 5 : maxDelay));
    }

    public void JoinTeam() =>
        Tell("joinTeam", new() { ["host"] = ProfileProxyCache.UserProfile_HostNameMd5, ["tid"] = ProfileProxyCache.TeamProfile_TeamId });

    public void LeftTeam() => Tell("leftTeam", new() { ["host"] = ProfileProxyCache.UserProfile_HostNameMd5 });

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent += OnDisconnected;
    }

    protected override void Release()
    {
        RealtimeMgr.OnCommandReceived -= ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent -= OnDisconnected;
    }

    protected override void OnUpdate()
    {
        if (teamId == ProfileProxyCache.TeamProfile_TeamId || !RealtimeMgr.Exist || !RealtimeMgr.Inst.IsLogin) return;
        if (ProfileAdapter.IsPlayerInTeam) JoinTeam();
        else LeftTeam();
        teamId = ProfileProxyCache.TeamProfile_TeamId;
    }

    static void Tell(string command, Dictionary<string, object?> arguments) => RealtimeMgr.Inst.Realtime.RunCommand(command, arguments);

    static void Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    void ProcessCmdInMainThread(Dictionary<string, object?> push, string text)
    {
        var cmd = push.GetValueOrDefault("cmd") as string ?? "";
        switch (cmd.ToUpperInvariant())
        {
            case "SYNCTEAM" when !ProcessInClient:
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.SyncTeam, text);
                break;
            case "SYNCTEAM":
                SyncTeam(push);
                break;
            case "JSONRPC" when !ProcessInClient:
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.JsonRPC, text);
                break;
            case "JSONRPC":
                ImportProfile(push);
                break;
            case "ACTIVEUPDATEPROFILE":
                Run("require('zarn.GameWatchdog') GameWatchdog:PutEvent_RequestUpdateUserProfile()");
                break;
            case "SYNCMAIL" when MailHandler.Exist:
                TimeSlice(cmd, () => { if (MailHandler.Exist) MailHandler.Inst.SyncMail(); }, 5);
                break;
            case "SYNCSYSMAIL" when SysMailHandler.Exist:
                TimeSlice(cmd, SyncSysMail, 5);
                break;
            case "SYNCTEAMMAIL" when TeamMailHandler.Exist:
                TimeSlice(cmd, () => { if (TeamMailHandler.Exist) TeamMailHandler.Inst.SyncMail(); }, 3);
                break;
            case "UPDATEFRIENDSYS":
                Run("require('core.ProfileMgr') ProfileMgr.FriendSysProfile:RequestUpdateFriendSys()");
                break;
            case "FORBIDDENCHAT":
                Run(string.Create(CultureInfo.InvariantCulture,
                    $"require('core.ProfileMgr') ProfileMgr.ChatEtcProfile:SetForbiddenTime({push.Get<long>("time")}, {push.Get<long>("type")})"));
                break;
            case "UPDATEGIFTMSG":
                SyncSysMail();
                Run("require('core.ProfileMgr') ProfileMgr.GiftMsgProfile:RequestUpdateGiftMsg()");
                break;
            case "UPDATEINVITATION":
                Run("require('core.ProfileMgr') ProfileMgr.TeamInviteProfile:RequestInvitationData()");
                break;
            case "PURCHASEIAPSUCCESS":
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.PurchaseIAPSuccess, text);
                break;
            case "EXECLUA":
                ExecLua(push);
                break;
        }
    }

    static bool IsNew(Dictionary<string, object?> push) => RealtimeMgr.GetSN(push) > ProfileProxyCache.SN;

    static void SyncSysMail()
    {
        if (SysMailHandler.Exist) SysMailHandler.Inst.SyncMail();
    }

    static void SyncTeam(Dictionary<string, object?> push)
    {
        if (!IsNew(push)) return;
        if (!push.TryGetValue("params", out var what))
        {
            AsyncJsonRPC.Request("TeamLogic:GetTeam").Forget();
            return;
        }

        if (what is "Diplomacy") Run("require('UIMark.MarkStorage') MarkStorage.NeedCheckDiplomacyLog = true");
        AsyncJsonRPC.Request("TeamLogic:SyncTeam", what).Forget();
    }

    static void ImportProfile(Dictionary<string, object?> push)
    {
        if (!IsNew(push)) return;
        if (push.GetValueOrDefault("data") is Dictionary<string, object?> data)
        {
            data.TryAdd("_sn", RealtimeMgr.GetSN(push));
            LunoEnvManager.Inst.ImportUserProfile(Json.Write(data));
        }
        else if (push.GetValueOrDefault("data") is string text)
        {
            LunoEnvManager.Inst.ImportUserProfile(text);
        }
    }

    /// <summary>Runs a script that the server has sent. Such scripts may do whatever the game's own may, so a setting has to allow them.</summary>
    static void ExecLua(Dictionary<string, object?> push)
    {
        if (!Settings.Flag("lua.outside")) Log.Warning("A script of the realtime server is ignored: the setting \"lua.outside\" does not allow scripts from outside.");
        else if (RealtimeMgr.Inst.IsLogin && push.GetValueOrDefault("script") is string script) Run(script);
    }

    /// <summary>Forgets the reported team, so that the next login reports it again.</summary>
    void OnDisconnected() => teamId = 0;

    [ResetState]
    static void Reset() => ProcessInClient = false;
}
