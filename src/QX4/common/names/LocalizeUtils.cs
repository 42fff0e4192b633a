namespace Zarn;

/// <summary>Names and descriptions in the player's language. Scripts provide those of planes and goods.</summary>
public static class LocalizeUtils
{
    /// <summary>The skill whose attributes are shown as shares of the damage reduction that every plane has.</summary>
    const int DamageReductionSkill = 2031;

    const string ValueColor = "#CCFFF3";
    const string IncreaseColor = "#34CC29";
    const string HighestColor = "#2E92BC";

    static readonly ScriptTable script = new("LocalizeUtils");

    public static string GetPlaneName(int planeId) => script.Ask<int, string>("GetPlaneName", planeId);

    public static string GetIAPName(string primaryKey) => script.Ask<string, string>("GetIAPName", primaryKey);

    public static string GetPlaneCatTextColor(int cat) => script.Ask<int, string>("GetPlaneCatTextColor", cat);

    /// <summary>The message for a request's result code.</summary>
    public static string GetRequestResult(int code, string errorMsg) => script.Ask<int, string, string>("GetRequestResult", code, errorMsg);

    public static string GetPilotSkillName(int skillCfgId) => LanguageManager.GetValue($"PilotSkillName_{skillCfgId}");

    /// <summary>Describes the skill's effects at a level, multiplied by the number of stacked copies.</summary>
    public static string GetPilotSkillDesc(PilotSkillCfgItem skillCfg, int skillLevel, int overlayCount) =>
        Describe(skillCfg, (attr, show) => SetStrColor(show(ValueAt(attr, skillLevel) * overlayCount), ValueColor));

    /// <summary>Describes the skill with its values at a level, each followed by the value at the highest level.</summary>
    [PublicApi]
    public static string GetPilotSkillDescMax(PilotSkillCfgItem skillCfg, int skillLevel)
    {
        var label = LanguageManager.GetValue("FullStarProperty");
        return Describe(skillCfg, (attr, show) =>
            show(ValueAt(attr, skillLevel)) + SetStrColor($"({label}{show(ValueAt(attr, skillCfg.Grade))})", HighestColor));
    }

    /// <summary>Describes the skill with its values at a level, each followed by the increase at the next level.</summary>
    [PublicApi]
    public static string GetPilotSkillDescAndNext(PilotSkillCfgItem skillCfg, int skillLevel) =>
        Describe(skillCfg, (attr, show) =>
            SetStrColor(show(ValueAt(attr, skillLevel)), ValueColor) +
            (skillLevel < skillCfg.Grade ? SetStrColor($"(+{show(attr.AddValue)})", IncreaseColor) : ""));

    public static string AttrToStr(float attrValue) => UIDataUtils.FormatFloat_D1(attrValue);

    public static string SetStrColor(string str, string color) => $"<color={color}>{str}</color>";

    /// <summary>Fills the skill's description with a text for each attribute, made from the way its values are shown.</summary>
    static string Describe(PilotSkillCfgItem skillCfg, Func<PilotCfgAttrAddItem, Func<float, string>, string> write)
    {
        var reducedDamage = CfgDataCollection.GetPlaneCommonAttrCfgData().ReducedDamage;
        var texts = skillCfg.AddAttr.Select(object (attr) => write(attr, value => Show(attr, value))).ToArray();
        return LanguageManager.GetValue($"PilotSkillDes_{skillCfg.Id}", texts);

        string Show(PilotCfgAttrAddItem attr, float value)
        {
            if (skillCfg.Id == DamageReductionSkill) return AttrToStr(value * reducedDamage);
            return attr.AttrType == ParameterType.armorRecover ? AttrToStr(value) : $"{AttrToStr(value * 100)}%";
        }
    }

    static float ValueAt(PilotCfgAttrAddItem attr, int level) => attr.AttrValue + attr.AddValue * level;
}
