namespace Zarn;

/// <summary>A skill that a pilot has learnt.</summary>
public class PilotMemberSkill
{
    public int Slot;
    public int SkillId;
    public int SkillLevel;

    public override string ToString() => $"PilotMemberSkill: Slot={Slot}, SkillId={SkillId}, SkillLevel={SkillLevel}";
}
