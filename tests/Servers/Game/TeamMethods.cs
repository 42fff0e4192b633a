using Servers.Sdk;

namespace Servers.Game;

/// <summary>Teams, their mail and their logs, and friends.</summary>
static class TeamMethods
{
    /// <summary>Within this time, the same letter is the same attempt.</summary>
    const int SecondsToRepeat = 120;

    public static readonly Method[] All =
    [
        new("TeamLogic:CreateTeam", "name:text", Create),
        new("TeamLogic:JoinTeam", "teamId:integer", Join),
        new("TeamLogic:LeaveTeam", "", Leave),
        new("TeamLogic:ListTeams", "", call => new { Teams = call.World.Teams.Select(team => new { team.Id, team.Name, team.Avatar, Members = team.Members.Count }) }),
        new("TeamLogic:SendMail", "title:text content:text", SendMail),
        new("TeamLogic:GetTeam", "", PlayerMethods.Profile),
        new("TeamLogic:SyncTeam", "what:any", PlayerMethods.Profile),
        new("TeamLogic:SyncTeamLog", "localMaxId:integer teamId:integer", call => new { TeamLogs = NewOf(call, OwnTeam(call).Logs) }),
        new("TeamLogic:SyncTeamDiplomacyLog", "localMaxId:integer teamId:integer", call => new { TeamDiplomacyLogs = NewOf(call, OwnTeam(call).DiplomacyLogs) }),
        new("SyncWarLog", "localMaxId:integer monday:integer", call => new { WarLogs = NewOf(call, call.Player.WarLogs).Where(line => line.CreateAt >= call.Number("monday")) }),
        new("FriendLogic:Add", "playerId:integer", Befriend),
    ];

    static Team OwnTeam(GameCall call) => call.World.TeamOf(call.Player.Id) ?? throw new Refusal(ErrorCode.PermissionDenied);

    static IEnumerable<LogLine> NewOf(GameCall call, List<LogLine> lines) => lines.Where(line => line.Id > call.Number("localMaxId"));

    static object Create(GameCall call)
    {
        Refusal.Unless(call.World.TeamOf(call.Player.Id) == null && call["name"].Trim() != "" && !call.World.Teams.Exists(team => team.Name == call["name"]), ErrorCode.PermissionDenied);
        var team = new Team(++call.World.LastId, call["name"], ++call.World.LastId);
        call.World.Teams.Add(team);
        return Enter(call, team, "founded the team");
    }

    static object Join(GameCall call)
    {
        var team = call.World.Teams.Find(team => team.Id == call.Number("teamId"));
        Refusal.Unless(team != null && call.World.TeamOf(call.Player.Id) == null, ErrorCode.PermissionDenied);
        return Enter(call, team!, "joined the team");
    }

    static object Enter(GameCall call, Team team, string what)
    {
        team.Members[call.Player.Id] = call.Now;
        return Changed(call, team, what);
    }

    static object Leave(GameCall call)
    {
        var team = OwnTeam(call);
        team.Members.Remove(call.Player.Id);
        if (team.Members.Count == 0) call.World.Teams.Remove(team);
        return Changed(call, team, "left the team");
    }

    /// <summary>The other members' clients then ask for the team.</summary>
    static object Changed(GameCall call, Team team, string what)
    {
        team.Logs.Add(new(++call.World.LastId, $"{call.Player.Alias} {what}", (int)call.Now));
        call.Realtime.PushAll(call.World, client => client.PlayerId != call.Player.Id && team.Members.ContainsKey(client.PlayerId), "SyncTeam", null);
        return PlayerMethods.Profile(call);
    }

    static object? SendMail(GameCall call)
    {
        var team = OwnTeam(call);
        if (team.Mails.LastOrDefault() is { } last && call.Now - last.CreateAt < SecondsToRepeat
            && (last.SenderId, last.Title, last.Content) == (call.Player.Id, call["title"], call["content"])) return null; // he has not seen the answer to the first one
        team.Mails.Add(new(++call.World.LastId, call.Player.Alias, team.Members.Keys.First() == call.Player.Id ? 1 : 0, call["title"], call["content"], (int)call.Now, team.Id, call.Player.Id));
        call.Realtime.PushAll(call.World, client => team.Members.ContainsKey(client.PlayerId), "SyncTeamMail", null);
        return null;
    }

    static object Befriend(GameCall call)
    {
        var friend = call.World.Players.Find(player => player.Id == call.Number("playerId"));
        Refusal.Unless(friend != null && friend != call.Player, ErrorCode.PermissionDenied);
        if (!call.Player.Friends.ContainsKey(friend!.Id)) call.Player.Friends[friend.Id] = friend.Friends[call.Player.Id] = ++call.World.LastId;
        call.Realtime.PushAll(call.World, client => client.PlayerId == friend.Id, "UpdateFriendSys", null);
        return PlayerMethods.Profile(call);
    }
}
