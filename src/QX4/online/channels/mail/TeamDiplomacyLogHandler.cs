namespace Zarn;

/// <summary>The log of the team's relations to other teams.</summary>
public class TeamDiplomacyLogHandler() : TeamLogHandlerBase<TeamDiplomacyLogHandler, TeamDiplomacyLog>(
    "TeamLogic:SyncTeamDiplomacyLog", "TeamDiplomacyLogs", raw => new TeamDiplomacyLog(raw))
{
    public override List<TeamDiplomacyLog> Logs => MailHandler.Inst.ZarnTeamMail.TeamDiplomacyLogList;
}
