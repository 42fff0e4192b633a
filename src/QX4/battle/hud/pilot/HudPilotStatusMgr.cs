/*
 * Rebuilds the pilot panel from the battle's state in every late update. OnLateUpdate looks up the
 * pilot of the player's plane, hides the panel if there is none, and otherwise calls ShowRecovery
 * or ShowSkills, depending on whether the pilot is injured. Skill icons come from a list that only
 * grows and is reused by position. Holding the injury display opens a bubble that receives the
 * status found in the last such update.
 */
namespace Zarn;

/// <summary>The pilot panel: a portrait with an icon for each active skill, or the recovery progress while the pilot is injured.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class HudPilotStatusMgr : MonoSingleton<HudPilotStatusMgr>
{
    /// <summary>
    /// Built once for 0% to 100%, so that the per-frame update picks a string instead of formatting
    /// one.
    /// </summary>
    static readonly string[] percentages = [.. Enumerable.Range(0, 101).Select(percent => $"{percent}%")];

    [Stored] public WorldObject hasPilotRoot;
    [Stored] public WorldObject skillItemTemplate;
    [Stored] public WorldObject skillStatusRoot;
    [Stored] public WorldObject pilotStatusRoot;
    [Stored] public Image pilotRecoverProgressImg;
    [Stored] public Text pilotRecoverProgressTxt;
    [Stored] public Image portraitImg;

    /// <summary>The label with the name of the last activated skill, because icons can't be pressed while the mouse steers.</summary>
    [Stored] public Text skillNameTxt;

    /// <summary>
    /// The index is the position in the row, not a skill id, so an icon may show another skill
    /// after the pilot changes.
    /// </summary>
    readonly List<HudPilotSkillStatusItem> skillStatusItems = [];
    RuntimePilotStatus? pilotStatus;
    int portraitCfgId;

    public bool HasPilot { get => hasPilotRoot.ActiveSelf; set => hasPilotRoot.SetActive(value); }

    public bool IsSkillStatusVisible { get => skillStatusRoot.ActiveSelf; set => skillStatusRoot.SetActive(value); }

    public bool IsPilotInjured
    {
        get => pilotStatusRoot.ActiveSelf;
        set
        {
            pilotStatusRoot.SetActive(value);
            // Injury hides the skills, but clearing it does not bring them back; ShowSkills does
            // that.
            if (value) IsSkillStatusVisible = false;
        }
    }

    /// <summary>The remaining share of the injury's duration.</summary>
    public float PilotRecoverProgress { get => pilotRecoverProgressImg.FillAmount; set => pilotRecoverProgressImg.FillAmount = value; }

    public string PilotRecoverProgressText { get => pilotRecoverProgressTxt.text; set => pilotRecoverProgressTxt.text = value; }

    public static void ClearBubble()
    {
        HudPilotSkillBubble.Hide();
        HudPilotStatusBubble.Hide();
    }

    /// <summary>The icon at an index, created on first use.</summary>
    public HudPilotSkillStatusItem GetSkillItem(int index)
    {
        // Fills every gap up to the index, so any index from 0 up is valid.
        while (skillStatusItems.Count <= index)
        {
            var item = Engine.Instantiate(skillItemTemplate, skillStatusRoot.Transform);
            item.Name = $"SkillStatusItem_{skillStatusItems.Count}";
            skillStatusItems.Add(item.GetComponent<HudPilotSkillStatusItem>()!);
        }

        return skillStatusItems[index];
    }

    public void ShowPilotSkillStatusBubble()
    {
        // Until a pilot has been found there is no status to describe.
        if (pilotStatus == null) return;
        var position = pilotStatusRoot.Transform.TransformPoint(new Vector3(0, 30, 0));
        PageMgr.ShowPopPage(nameof(HudPilotStatusBubble), new() { ["position"] = position, ["pilotStatus"] = pilotStatus });
    }

    public void HidePilotSkillStatusBubble() => HudPilotStatusBubble.Hide();

    protected override void Construct()
    {
        HasPilot = false;
        IsPilotInjured = false;
        IsSkillStatusVisible = false;
        PilotRecoverProgress = 0;
        // Holding opens the bubble and letting go closes it.
        pilotStatusRoot.GetOrAddComponent<HoldArea>().Held = isHeld => (isHeld ? (Action)ShowPilotSkillStatusBubble : HidePilotSkillStatusBubble)();
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        var unit = BattleContext.PlayerUnitManager;
        // The panel needs a living player unit that flies a plane, and stays hidden during the
        // entry animation.
        var pilot = unit.Exists() && unit.IsAlive && unit.Action is PlaneActionBase plane && !EnterAnimMgr.IsAnimPlaying
            ? PilotMgr.Inst.GetPilotMemberByPlaneId(unit.HashCode, plane.PlaneId)
            : null;
        HasPilot = pilot != null;
        if (pilot == null) return;

        // The sprite is loaded only when the pilot's configuration differs from the one on
        // display, not in each frame.
        if (portraitCfgId != pilot.CfgId) (portraitCfgId, portraitImg.Sprite) = (pilot.CfgId, Loader.SpriteLoader($"Pilot_{pilot.CfgId}"));
        pilotStatus = PilotMgr.Inst.GetRuntimePilotStatus(unit!.HashCode, pilot.Id);
        IsPilotInjured = pilotStatus is { IsInjured: true };
        if (IsPilotInjured) ShowRecovery(pilotStatus!);
        else ShowSkills(unit.HashCode, pilot);
    }

    void ShowRecovery(RuntimePilotStatus status)
    {
        var left = StatusTime.ShareLeft(status.StartTime, status.Duration);
        PilotRecoverProgress = left;
        // ShareLeft lies between 0 and 1, so the index stays within 0 to 100. With a quarter of
        // the time left it is 100 - 25, which shows "75%" recovered, while the bar's fill of 0.25
        // shrinks.
        PilotRecoverProgressText = percentages[100 - (int)(left * 100)];
        skillNameTxt.text = "";
    }

    void ShowSkills(int playerHashCode, PilotMember pilot)
    {
        IsSkillStatusVisible = true;
        var slot = 0;
        var newestName = "";
        var newestTime = float.MinValue;
        foreach (var skill in pilot.Skill)
        {
            // A skill without a configuration row uses no slot, so the row of icons has no gap.
            if (CfgDataCollection.GetPilotSkillCfgData().GetPilotSkillCfgItem(skill.SkillId) is not { } row) continue;
            var status = PilotMgr.Inst.GetRuntimePilotSkillStatus(playerHashCode, pilot.Id, skill.SkillId);
            var item = GetSkillItem(slot++);
            item.Prepare(row);
            // Set before the binding below, because enabling an icon renews its LitTime, which is
            // compared further down.
            item.IsActive = status is { IsActive: true };
            if (!item.IsActive) continue;

            item.BindSkillData(row, status!);
            // The fill grows as time runs out: with 2000 of 8000 ms left it is 1 - 0.25 = 0.75.
            // Without a duration it stays 0.
            item.ProgressValue = status!.Duration < 1 ? 0 : 1 - StatusTime.ShareLeft(status.StartTime, status.Duration);
            // On equal times the earlier skill in the pilot's list keeps the label.
            if (item.LitTime > newestTime) (newestName, newestTime) = (item.SkillName, item.LitTime);
        }

        skillNameTxt.text = newestName;
        // Switches off icons left over from a pilot with more skills.
        for (; slot < skillStatusItems.Count; slot++) skillStatusItems[slot].IsActive = false;
    }
}
