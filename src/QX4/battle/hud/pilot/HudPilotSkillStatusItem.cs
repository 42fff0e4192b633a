namespace Zarn;

/// <summary>The icon of an active skill, with its stacks and progress. Pressing it opens the skill's bubble.</summary>
public class HudPilotSkillStatusItem : SceneBehaviour
{
    // It swells when it lights up or gains a stack, and shrinks back.
    const float PulseScale = 0.5f;
    const float PulseSeconds = 0.35f;

    [Stored] public Image iconImg;
    [Stored] public Image progressImg;
    [Stored] public Text overlayText;

    PilotSkillCfgItem? skillCfg;
    RuntimePilotSkillStatus? skillStatus;

    public bool IsActive { get => WorldObject.ActiveSelf; set => WorldObject.SetActive(value); }

    public float ProgressValue { get => progressImg.FillAmount; set => progressImg.FillAmount = value; }

    public int OverlayCount
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                overlayText.text = value >= 2 ? $"x{value}" : "";
                LitTime = Time.Now;
            }
        }
    }

    /// <summary>The name of the icon's sprite.</summary>
    public string IconImgSprite { get; set => iconImg.Sprite = Loader.SpriteLoader(field = value); } = "";

    /// <summary>The skill's name in the player's language.</summary>
    public string SkillName { get; private set; } = "";

    /// <summary>The game time at which the skill became active or its stacks changed.</summary>
    public float LitTime { get; private set; }

    public static string GetPilotSkillIcon(int skillId) => $"JN_{skillId}";

    /// <summary>Loads the skill's icon and name, before the fight lights it up.</summary>
    public void Prepare(PilotSkillCfgItem skillCfg)
    {
        if (skillCfg.Id == this.skillCfg?.Id) return;
        this.skillCfg = skillCfg;
        IconImgSprite = GetPilotSkillIcon(skillCfg.Id);
        SkillName = LocalizeUtils.GetPilotSkillName(skillCfg.Id);
    }

    public void BindSkillData(PilotSkillCfgItem skillCfg, RuntimePilotSkillStatus skillStatus)
    {
        Prepare(skillCfg);
        (OverlayCount, this.skillStatus) = (skillStatus.OverlayCount, skillStatus);
    }

    public void ShowBubble() => PageMgr.ShowPopPage(
        nameof(HudPilotSkillBubble), new() { ["position"] = Transform.TransformPoint(new Vector3(0, 50, 0)), ["skillCfg"] = skillCfg, ["skillStatus"] = skillStatus });

    public void HideBubble() => HudPilotSkillBubble.Hide();

    protected override void OnCreated() => WorldObject.GetOrAddComponent<HoldArea>().Held = isHeld => (isHeld ? (Action)ShowBubble : HideBubble)();

    protected override void OnEnabled() => LitTime = Time.Now;

    protected override void OnUpdate() => Transform.LocalScale = new Vector3(1 + PulseScale * Mathx.Clamp01(1 - (Time.Now - LitTime) / PulseSeconds));
}
