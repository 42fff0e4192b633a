namespace Zarn;

/// <summary>Formulas for the bonuses of pilots and their injuries.</summary>
public static class PilotUtils
{
    /// <summary>Distance in metres within which a pilot improves the cannon precision of friendly planes.</summary>
    public static int FriendCannonPrecisionEfxRange;

    /// <summary>Distance in metres within which a pilot improves the missiles of friendly planes.</summary>
    public static int FriendMissileTraceAngleEfxRange;

    /// <summary>
    /// The bonuses of a pilot. They grow with level and grade, multiplied by the pilot's authority for the plane's category. The coat's bonuses are
    /// the same for everybody. A pilot that isn't in the table has none.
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

    /// <summary>The bonuses of all active skills, depending on level and stacks, and multiplied by the pilot's proficiency in percent.</summary>
    public static Dictionary<ParameterType, float> GetPilotSkillAddAttr(SkillTriggerMgr skillTriggerMgr, int pilotProf, GameContext gameContext)
    {
        var bonuses = new Dictionary<ParameterType, float>();
        var share = Mathx.Clamp01(pilotProf * 0.01f);
        foreach (var skill in skillTriggerMgr.Skills.Where(skill => skill.Active && skill.IsPilotWorking()))
            foreach (var item in gameContext.GetPilotSkillCfgData().GetPilotSkillCfgItem(skill.SkillId)?.AddAttr ?? [])
                bonuses[item.AttrType] = bonuses.GetValueOrDefault(item.AttrType) + share * (item.AttrValue + item.AddValue * skill.SkillLevel) * skill.OverlayCount;

        return bonuses;
    }

    /// <summary>The probability that a hit injures the pilot. Values above 1 mean always.</summary>
    /// <param name="hurtPilotAbility">The ability of the pilot who fired.</param>
    /// <param name="pilotProtection">The protection of the pilot who was hit.</param>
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
