namespace Zarn;

/// <summary>What pilots are worth in battle, and how easily they are hurt.</summary>
public static class PilotUtils
{
    /// <summary>How near a pilot must be, in metres, to steady its friends' cannons.</summary>
    public static int FriendCannonPrecisionEfxRange;

    /// <summary>How near a pilot must be, in metres, to sharpen its friends' missiles.</summary>
    public static int FriendMissileTraceAngleEfxRange;

    /// <summary>
    /// What the pilot itself adds grows with its level and grade, by as much as its authority counts on that category of planes.
    /// Its coat adds the same to everybody. A pilot that the table lacks adds nothing.
    /// </summary>
    public static Dictionary<ParameterType, float> GetPilotAddAttr(CallArgPilotMember pilotMember, GameContext gameContext, GetPilotAttrMode mode)
    {
        var bonuses = new Dictionary<ParameterType, float>();
        if (gameContext.GetPilotCfgData().GetPilotCfgItem(pilotMember.CfgId) is not { } pilot) return bonuses;

        var growth = gameContext.GetPilotMiscCfgData();
        var steps = Math.Max(growth.GetLevel(pilotMember.Exp) - 1, 0);
        var category = gameContext.GetPlaneEtcInfoCfgData().GetPlaneCategory(pilotMember.Plane);
        var factor = growth.GetAuthEffect(pilotMember.Auth, (int)category) * (1 + growth.GetGradeAttrAdd(pilotMember.Grade));
        foreach (var item in pilot.AddAttr) bonuses[item.AttrType] = factor * (item.AttrValue + item.AddValue * steps);

        if (mode == GetPilotAttrMode.IgnoreCoat) return bonuses;
        foreach (var item in gameContext.GetPilotCoatCfgData().GetPilotCoatCfgItem(pilotMember.Coat)?.AddAttr ?? [])
            bonuses[item.AttrType] = bonuses.GetValueOrDefault(item.AttrType) + item.AttrValue;

        return bonuses;
    }

    /// <summary>What the active skills add: each by its level and stacks, and all by the pilot's proficiency in percent.</summary>
    public static Dictionary<ParameterType, float> GetPilotSkillAddAttr(SkillTriggerMgr skillTriggerMgr, int pilotProf, GameContext gameContext)
    {
        var bonuses = new Dictionary<ParameterType, float>();
        var share = Mathx.Clamp01(pilotProf * 0.01f);
        foreach (var skill in skillTriggerMgr.Skills.Where(skill => skill.Active && skill.IsPilotWorking()))
            foreach (var item in gameContext.GetPilotSkillCfgData().GetPilotSkillCfgItem(skill.SkillId)?.AddAttr ?? [])
                bonuses[item.AttrType] = bonuses.GetValueOrDefault(item.AttrType) + share * (item.AttrValue + item.AddValue * skill.SkillLevel) * skill.OverlayCount;

        return bonuses;
    }

    /// <summary>The chance that a hit hurts the pilot; above 1 it always does.</summary>
    /// <param name="hurtPilotAbility">Of who fired.</param>
    /// <param name="pilotProtection">Of who was hit.</param>
    public static float CalcHitPilotRate(DamageSource damageSource, float hurtPilotAbility, float pilotProtection, GameContext gameContext)
    {
        var properties = gameContext.GetPlaneBasePropertyCfgData();
        var rate = damageSource switch
        {
            DamageSource.Cannon => properties.GetPlaneBaseProperty(ParameterType.pilotHurtByCannonRate),
            DamageSource.Missile => properties.GetPlaneBaseProperty(ParameterType.pilotHurtByMissileRate),
            _ => 0,
        };
        return Math.Max(0, 1 - pilotProtection + hurtPilotAbility) * Math.Max(0, rate);
    }

    static PilotUtils() => Reset();

    [ResetState]
    static void Reset()
    {
        FriendCannonPrecisionEfxRange = 2000;
        FriendMissileTraceAngleEfxRange = 2000;
    }
}
