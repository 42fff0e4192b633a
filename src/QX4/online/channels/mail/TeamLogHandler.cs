namespace Zarn;

/// <summary>The log of the player's team.</summary>
public class TeamLogHandler() : TeamLogHandlerBase<TeamLogHandler, TeamLog>("TeamLogic:SyncTeamLog", "TeamLogs", raw => new TeamLog(raw))
{
    public override List<TeamLog> Logs => MailHandler.Inst.ZarnTeamMail.TeamLogList;
}
