/*
 * Fills a pop-up about one skill from the parameters it was opened with, then keeps its remaining
 * time current. OnBringIn sets the name, description, icon and level once. OnUpdate passes the
 * status's times to ShowLeftTime in the base class, which calls back DescribeLeftTime for the
 * wording, and it closes the page once the status is no longer active.
 */
using UIBinding;

namespace Zarn;

/// <summary>Describes an active skill and its remaining time. The parameters are "position", "skillCfg" and "skillStatus".</summary>
public class HudPilotSkillBubble : HudPilotBubble
{
    readonly Property<string> _privateSkillNameProperty = new("");
    readonly Property<string> _privateSkillDescProperty = new("");
    readonly Property<string> _privateSkillIconProperty = new("");
    readonly IntProperty _privateLevelProperty = new();

    RuntimePilotSkillStatus? skillStatus;

    [PublicApi] public string? SkillLeftTime => LeftTime;

    public int SkillLevel => _privateLevelProperty.GetValue();

    public static void Hide() => HideIfActive(nameof(HudPilotSkillBubble));

    protected override void OnBringIn()
    {
        base.OnBringIn();
        skillStatus = Param["skillStatus"] as RuntimePilotSkillStatus;
        if (Param["skillCfg"] is not PilotSkillCfgItem skillCfg || skillStatus == null) return;

        _privateLevelProperty.SetValue(PilotMgr.Inst.GetSkillLevel(BattleContext.PlayerUnitManager.OrNull()?.HashCode ?? 0, skillStatus.PilotId, skillCfg.Id));
        _privateSkillNameProperty.SetValue($"《{LocalizeUtils.GetPilotSkillName(skillCfg.Id)}》");
        // The level must be set before this, because SkillLevel reads it back from the property.
        _privateSkillDescProperty.SetValue(LocalizeUtils.GetPilotSkillDesc(skillCfg, SkillLevel, overlayCount: 1));
        _privateSkillIconProperty.SetValue(HudPilotSkillStatusItem.GetPilotSkillIcon(skillCfg.Id));
    }

    protected override void OnUpdate()
    {
        if (skillStatus == null) return;
        ShowLeftTime(skillStatus.StartTime, skillStatus.Duration);
        // A skill without a duration shows no time, so only IsActive decides when to close.
        if (!skillStatus.IsActive) Hide();
    }

    protected override string DescribeLeftTime(string time) => LanguageManager.GetAddColonValue("LeftIn") + time;
}
