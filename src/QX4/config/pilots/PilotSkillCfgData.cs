/*
 * Keeps the skills by id and checks that what they refer to exists. Load rebuilds the dictionary
 * from the table, and the getters then only look up in it. FindGaps is a separate check over the
 * loaded skills, so it yields nothing before Load has run.
 */
namespace Zarn;

/// <summary>The skills that pilots can learn.</summary>
public class PilotSkillCfgData : TextCfgData
{
    readonly Dictionary<int, PilotSkillCfgItem> dataDic = [];

    [PublicApi]
    public Dictionary<int, PilotSkillCfgItem> DataDic => dataDic;

    public override string ConfigFileName => "pilotSkillCfgData";

    public override void Load(string? cfgDataContent)
    {
        dataDic.Clear();
        foreach (var (id, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var row = CfgRead.Object(value, id);
            var skill = new PilotSkillCfgItem
            {
                Id = CfgRead.Int(id),
                Category = DataUtil.TryGetInt(row, "Category"),
                Grade = DataUtil.TryGetInt(row, "Grade"),
                TriggerId = DataUtil.TryGetInt(row, "TriggerId"),
                Duration = DataUtil.TryGetInt(row, "Duration"),
                Overlay = DataUtil.TryGetInt(row, "Overlay"),
                EfxRange = DataUtil.TryGetInt(row, "EfxRange"),
                AddAttr = PilotCfgAttrAddItem.ReadAll(row),
            };
            // Add throws on an id that is already there, so a repeated skill stops the load
            // instead of replacing the earlier one.
            dataDic.Add(skill.Id, skill);
        }
    }

    public PilotSkillCfgItem? GetPilotSkillCfgItem(int skillId) => dataDic.GetValueOrDefault(skillId);

    public bool IsValidPilotSkillId(int skillId) => dataDic.ContainsKey(skillId);

    /// <summary>
    /// An unknown skill has the highest level 0.
    /// </summary>
    [PublicApi]
    public int GetSkillMaxLevel(int skillId) => GetPilotSkillCfgItem(skillId)?.Grade ?? 0;

    /// <summary>
    /// Each skill is tested for its trigger, its name text, its description text and its icon, so
    /// it can yield up to four messages. A passed test leaves a null in the array, which the where
    /// clause drops. The query is lazy: the tests run when the result is enumerated.
    /// </summary>
    internal override IEnumerable<string> FindGaps() =>
        from skill in dataDic.Values
        from gap in (string?[])
        [
            SkillTriggers.Has(skill.TriggerId) ? null : $"has the trigger {skill.TriggerId}, which does not exist.",
            .. new[] { $"PilotSkillName_{skill.Id}", $"PilotSkillDes_{skill.Id}" }.Select(text => TextKeyCheck.Has(text) ? null : $"needs the text \"{text}\"."),
            Assets.Has($"ui_sprite_{HudPilotSkillStatusItem.GetPilotSkillIcon(skill.Id)}") ? null : "needs an icon.",
        ]
        where gap != null
        select $"Skill {skill.Id} {gap}";
}
