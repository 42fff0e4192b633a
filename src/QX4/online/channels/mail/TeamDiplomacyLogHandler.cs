namespace Zarn;

/// <summary>What happened between the player's team and others.</summary>
public class TeamDiplomacyLogHandler() : TeamLogHandlerBase<TeamDiplomacyLogHandler, TeamDiplomacyLog>(
    "TeamLogic:SyncTeamDiplomacyLog", "TeamDiplomacyLogs", raw => new TeamDiplomacyLog(raw))
{
    public override List<TeamDiplomacyLog> Logs => MailHandler.Inst.ZarnTeamMail.TeamDiplomacyLogList;
}
