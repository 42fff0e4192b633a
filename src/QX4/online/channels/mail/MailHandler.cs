using System.Globalization;

namespace Zarn;

/// <summary>
/// Stores mail, reports and logs on this device, separately for the player and the team, and requests new mail every five minutes. The scripts create
/// the handlers of the six lists, set the player, and call <see cref="Init"/>.
/// </summary>
public class MailHandler : MonoSingleton<MailHandler>
{
    /// <summary>The MD5 hash of the game server's name, which is part of the file names. Without it nothing is synchronised.</summary>
    public static string? HostNameMd5;

    // Filled by the script "mail.MailHandler".
    public SysMailHandler SysMailHandler;
    public TeamMailHandler TeamMailHandler;
    public BattleReportHandler BattleReportHandler;
    public TeamLogHandler TeamLogHandler;
    public TeamDiplomacyLogHandler TeamDiplomacyLogHandler;
    public WarLogHandler WarLogHandler;

    public ZarnMail ZarnMail = new();
    public ZarnTeamMail ZarnTeamMail = new();

    /// <summary>Seconds between two synchronisations.</summary>
    public float LocalSyncInterval = 300;

    /// <summary>The player whose records are loaded, and the server. They are part of the file names, so that no player's file overwrites another's.</summary>
    (int PlayerId, string? Host) owner;

    int teamId; // 0 without a team
    double lastSyncTime = double.NegativeInfinity;
    bool inited;
    bool hasWarned;

    static (int, string?) CurrentOwner => (ProfileProxyCache.UserProfile_id, HostNameMd5);

    static int CurrentTeam => ProfileAdapter.IsPlayerInTeam ? ProfileProxyCache.TeamProfile_TeamId : 0;

    string SystemFile => FormattableString.Invariant($"mails_{owner.PlayerId}_{owner.Host}.json");

    string TeamFile => FormattableString.Invariant($"team_{teamId}_mails_{owner.PlayerId}_{owner.Host}.json");

    /// <summary>Removes the ids that the server has reported as failed.</summary>
    public static void ProcessFaildIds(List<long> ids, List<object?>? failedIds)
    {
        foreach (var id in failedIds ?? []) ids.Remove(Convert.ToInt64(id, CultureInfo.InvariantCulture));
    }

    public static string JoinList<T>(List<T> list, string separator) => string.Join(separator, list.Select(item => ValueText.Of(item)));

    /// <summary>Loads the saved records of the signed-in player.</summary>
    public void Init()
    {
        owner = CurrentOwner;
        ZarnMail = CacheFile.Load<ZarnMail>(SystemFile) ?? new();
        SysMailHandler.Init(ZarnMail.SysMailLocalMaxId);
        BattleReportHandler.Init(ZarnMail.BattleReportLocalMaxId);
        WarLogHandler.Init(ZarnMail.WarLogLocalMaxId);
        SetTeamId(CurrentTeam, CurrentTeam == 0 ? 0 : ProfileProxy.GetJoinTime(owner.PlayerId));
        UpdateTeamMails();
        (inited, hasWarned) = (true, false);
    }

    public void UpdateHostNameMd5(string? hostNameMd5)
    {
        HostNameMd5 = hostNameMd5;
        SysMailHandler.UpdateHostNameMd5(hostNameMd5);
    }

    /// <summary>Requests new system and team mail.</summary>
    public void SyncMail()
    {
        if (string.IsNullOrEmpty(HostNameMd5)) return;
        if (!inited)
        {
            if (!hasWarned) Log.Warning("MailHandler not inited, cannot sync mail");
            hasWarned = true;
            return;
        }

        lastSyncTime = Time.RealSinceStartup;
        var systemId = SysMailHandler.GetLocalMailId();
        var readIds = SysMailHandler.GetLocalUnStatus();
        var teamMailId = TeamMailHandler.GetLocalMailId();
        Log.Info($"SyncMail sysLocalMailId:{systemId} sysUnStatusStr:{readIds} , {teamId != 0} teamLocalMailId:{teamMailId}");
        var (updateMail, updateTeamMail) = (SysMailHandler.IfStillCurrent(SysMailHandler.UpdateSyncMailResult), TeamMailHandler.IfStillCurrent(TeamMailHandler.UpdateSyncMailResult));
        AsyncJsonRPC.Request("MailLogic:SyncMail", systemId, readIds, teamMailId).OnRequestSuccess(updateMail + updateTeamMail);
    }

    public void SetTeamId(int teamId, long transferTime)
    {
        this.teamId = teamId;
        TeamMailHandler.SetTeamId(teamId, transferTime);
        TeamLogHandler.SetTeamId(teamId, transferTime);
        TeamDiplomacyLogHandler.SetTeamId(teamId, transferTime);
    }

    public void JoinTeam()
    {
        UpdateTeamMails();
        TeamMailHandler.SyncMail();
        TeamLogHandler.SyncLog(null);
        TeamDiplomacyLogHandler.SyncLog(null);
    }

    /// <summary>Handles that the player has left his team. The team's file is kept in case he comes back.</summary>
    public void LeftTeam()
    {
        teamId = 0;
        TeamMailHandler.LeftTeam();
        TeamLogHandler.LeftTeam();
        TeamDiplomacyLogHandler.LeftTeam();
        UpdateTeamMails();
    }

    /// <summary>Loads the saved records of the player's team.</summary>
    public void UpdateTeamMails()
    {
        ZarnTeamMail = CacheFile.Load<ZarnTeamMail>(TeamFile) ?? new();
        TeamMailHandler.Init(ZarnTeamMail.TeamMailLocalMaxId);
        TeamLogHandler.Init(ZarnTeamMail.TeamLogLocalMaxId);
        TeamDiplomacyLogHandler.Init(ZarnTeamMail.TeamDiplomacyLogLocalMaxId);
    }

    public void SaveSystemMails()
    {
        if (inited) ZarnMail.Write2File(SystemFile);
    }

    public void SaveTeamMails()
    {
        if (inited && teamId != 0) ZarnTeamMail.Write2File(TeamFile);
    }

    [PublicApi]
    public string SystemFilePath() => LocalFiles.PathOf(SystemFile);

    [PublicApi]
    public string TeamFilePath() => LocalFiles.PathOf(TeamFile);

    protected override void Construct()
    {
        var env = LunoEnvManager.Inst.Env;
        env.Run("require('mail.MailHandler')");
        env.Run("MailHandler:Construct()");
    }

    protected override void Release() { }

    protected override void OnUpdate()
    {
        if (inited && HostNameMd5 != null && owner != CurrentOwner)
        {
            Init();
            lastSyncTime = double.NegativeInfinity;
        }

        if (inited && CurrentTeam != teamId) FollowTeam(CurrentTeam);
        if (HostNameMd5 != null && Time.RealSinceStartup - lastSyncTime > LocalSyncInterval) SyncMail();
    }

    /// <summary>Follows a change of team, which counts as leaving one and joining another.</summary>
    void FollowTeam(int teamId)
    {
        if (this.teamId != 0)
        {
            SetTeamId(0, 0);
            LeftTeam();
        }

        if (teamId == 0) return;
        SetTeamId(teamId, ProfileProxy.GetJoinTime(owner.PlayerId));
        JoinTeam();
    }

    [ResetState]
    static void Reset() => HostNameMd5 = null;
}
