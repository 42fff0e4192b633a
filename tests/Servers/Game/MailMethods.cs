using System.Globalization;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>Mail from the game, with its rewards, and battle reports.</summary>
static class MailMethods
{
    const int Waits = 1, Claimed = 2;

    public static readonly Method[] All =
    [
        new("MailLogic:SyncMail", "localMaxId:integer readIds:text teamMaxId:integer", call => Sync(call, TeamMails(call, "teamMaxId"))),
        new("MailLogic:SyncSysMail", "localMaxId:integer readIds:text", call => Sync(call, [])),
        new("MailLogic:SyncTeamMail", "localMaxId:integer", call => new { TeamMails = TeamMails(call, "localMaxId") }),
        new("MailLogic:ReceiveSysMailReward", "mailId:integer", ClaimOne),
        new("MailLogic:ReceiveAllSysMailReward", "mailIds:text", ClaimAll),
        new("MailLogic:SyncBattleReport", "localMaxId:integer", call => new { BattleReports = call.Player.Reports.Where(report => report.Id > call.Number("localMaxId")) }),
    ];

    /// <summary>Sends a player mail. Call it under the world's lock.</summary>
    public static void Send(World world, Player to, string title, string content, string attachment, long now) =>
        to.Mails.Add(new(++world.LastId, title, content, attachment, to.Id, (int)now));

    static IEnumerable<TeamLetter> TeamMails(GameCall call, string maxId) => call.World.TeamOf(call.Player.Id)?.Mails.Where(mail => mail.Id > call.Number(maxId)) ?? [];

    static object Sync(GameCall call, IEnumerable<TeamLetter> teamMails)
    {
        foreach (var mail in Find(call, call["readIds"])) mail.ReadStatus = 1;
        return new
        {
            SysMailStatus = call.Player.Mails.Where(mail => mail.Id <= call.Number("localMaxId")).Select(mail => new { id = mail.Id, mail.ReceiveStatus }),
            SysMails = call.Player.Mails.Where(mail => mail.Id > call.Number("localMaxId")),
            TeamMails = teamMails,
        };
    }

    static IEnumerable<Mail> Find(GameCall call, string ids)
    {
        var wanted = ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => int.Parse(id, CultureInfo.InvariantCulture)).ToHashSet();
        return call.Player.Mails.Where(mail => wanted.Contains(mail.Id));
    }

    static object ClaimOne(GameCall call)
    {
        var id = (int)call.Number("mailId");
        Refusal.Unless(call.Player.Mails.Exists(mail => mail.Id == id && Claim(call.Player, mail)), ErrorCode.PermissionDenied);
        return PlayerMethods.With(call, new { MailId = id });
    }

    static object ClaimAll(GameCall call)
    {
        var failed = Find(call, call["mailIds"]).Where(mail => !Claim(call.Player, mail)).Select(mail => mail.Id).ToList();
        return PlayerMethods.With(call, new { FailedIds = failed });
    }

    /// <returns>False when there is nothing to claim, or not any more.</returns>
    static bool Claim(Player player, Mail mail)
    {
        if (mail.ReceiveStatus != Waits) return false;
        (mail.ReadStatus, mail.ReceiveStatus) = (1, Claimed);
        var reward = JsonNode.Parse(mail.Attachment)!;
        player.Gold += (int?)reward["Gold"] ?? 0;
        player.Diamond += (int?)reward["Diamond"] ?? 0;
        return true;
    }
}
