using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Checks that the pilots in <c>profile/Pilots.lua</c> and their skills are in the config tables.</summary>
public static partial class PilotListCheck
{
    public static void Check(AssetFile file)
    {
        if (file.Key != "profile.Pilots.lua") return;
        var source = new LuaSource(file);
        foreach (var pilot in Pilot.Matches(source.Code).Select(match => match.Groups["id"]))
            if (!CfgDataCollection.GetPilotCfgData().IsValidPilotId(int.Parse(pilot.Value)))
                source.Report(pilot, $"There is no pilot {pilot}.");

        foreach (var skill in Skills.Matches(source.Code).SelectMany(match => match.Groups["id"].Captures))
            if (!CfgDataCollection.GetPilotSkillCfgData().IsValidPilotSkillId(int.Parse(skill.Value)))
                source.Report(skill, $"There is no skill {skill}.");
    }

    [GeneratedRegex(@"\bid = (?<id>\d+)")]
    static partial Regex Pilot { get; }

    [GeneratedRegex(@"\bskills = \{\s*(?<id>\d+)(?:,\s*(?<id>\d+))*")]
    static partial Regex Skills { get; }
}
