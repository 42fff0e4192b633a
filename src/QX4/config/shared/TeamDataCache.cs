using System.Globalization;

namespace Zarn;

/// <summary>Data of all teams received since the program's start.</summary>
public static class TeamDataCache
{
    static readonly Dictionary<int, TeamBriefData> cacheData = [];

    /// <summary>Reads the teams in a server reply's member "#TeamCache", up to the first invalid one.</summary>
    public static void Load(Dictionary<string, object?>? dict)
    {
        foreach (var element in DataUtil.TryGetList(dict, "#TeamCache") ?? [])
        {
            if (element is not Dictionary<string, object?> team) return;
            var data = GetOrCreateTeamBriefData(DataUtil.TryGetInt(team, "id"));
            data.name = DataUtil.TryGetString(team, "NA");
            data.avatar = DataUtil.TryGetInt(team, "AV");
            data.regionColor = DataUtil.TryGetInt(team, "CL");
        }
    }

    public static TeamBriefData GetOrCreateTeamBriefData(int teamId)
    {
        if (!cacheData.TryGetValue(teamId, out var team)) cacheData[teamId] = team = new TeamBriefData { id = teamId };
        return team;
    }

    /// <summary>Updates a team. The old avatar stays if the new one is no number.</summary>
    public static void UpdateTeamBriefData(int teamId, string name, string strAvatar)
    {
        var team = GetOrCreateTeamBriefData(teamId);
        team.name = name;
        if (int.TryParse(strAvatar, CultureInfo.InvariantCulture, out var avatar)) team.avatar = avatar;
    }

    public static TeamBriefData? GetTeamBriefData(int teamId) => cacheData.GetValueOrDefault(teamId);

    public static string GetTeamName(int teamId) => GetTeamBriefData(teamId)?.name ?? "";

    public static int GetTeamAvatar(int teamId) => GetTeamBriefData(teamId)?.avatar ?? 0;

    public static int GetTeamRegionColor(int teamId) => GetTeamBriefData(teamId)?.regionColor ?? 0;

    [ResetState]
    static void Reset() => cacheData.Clear();
}
