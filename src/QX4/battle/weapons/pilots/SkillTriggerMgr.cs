namespace Zarn;

/// <summary>Sets off the skills of the player's pilot.</summary>
public class SkillTriggerMgr;
