/*
 * Turns a numeric trigger id into a new PilotSkillBase object bound to the given SkillTriggerMgr.
 * Create looks the id up in a table of factories and runs the one it finds; Has asks the same
 * table without building anything. Nothing is cached, so two calls with one id give two objects,
 * each with its own state. The thresholds and counts are fixed here, in the constructor calls, and
 * one class can serve several ids with different numbers.
 */
namespace Zarn;

/// <summary>What the column "TriggerId" of the skill table means.</summary>
static class SkillTriggers
{
    /// <summary>
    /// The values are factories and not finished objects, because a trigger belongs to one manager
    /// and can hold state such as stacks or a start time. The index syntax lets a repeated id
    /// silently replace the earlier entry, so a new id must be unique. The ids have gaps: 110, 121,
    /// 125 and 153 have no entry. Two ids may share a class, as 104 and 113 do with the limits 700
    /// and 1200.
    /// </summary>
    static readonly Dictionary<int, Func<SkillTriggerMgr, PilotSkillBase>> triggers = new()
    {
        [101] = mgr => new PilotSkillBase_NoCondition(mgr),
        [102] = mgr => new PilotSkillBase_SpeedLargeThan(mgr, 1720),
        [103] = mgr => new PilotSkillBase_SpeedLessThan(mgr, 720),
        [104] = mgr => new PilotSkillBase_HeightLessThan(mgr, 700),
        [105] = mgr => new PilotSkillBase_LockedByMissile(mgr),
        [106] = mgr => new PilotSkillBase_HasEnemyNearby2000(mgr),
        [107] = mgr => new PilotSkillBase_HpLargeThan(mgr, 1),
        [108] = mgr => new PilotSkillBase_HeightLargeThan(mgr, 3000),
        [109] = mgr => new PilotSkillBase_DfmFollow(mgr),
        [111] = mgr => new PilotSkillBase_NormalSpeed(mgr),
        [112] = mgr => new PilotSkillBase_HasAliveTeammate(mgr, 2),
        [113] = mgr => new PilotSkillBase_HeightLessThan(mgr, 1200),
        [114] = mgr => new PilotSkillBase_HitGroundOrSeaTarget(mgr),
        [115] = mgr => new PilotSkillBase_HasEnemyNearby600(mgr),
        [116] = mgr => new PilotSkillBase_FireMissile(mgr),
        [117] = mgr => new PilotSkillBase_GameStartOrRevive(mgr),
        [118] = mgr => new PilotSkillBase_BeHitFromGroundOrSea(mgr),
        [119] = mgr => new PilotSkillBase_AssistTeammateDestroyTarget(mgr),
        [120] = mgr => new PilotSkillBase_GameStart(mgr),
        [122] = mgr => new PilotSkillBase_HasAliveTeammate(mgr, 1),
        [123] = mgr => new PilotSkillBase_AerobaticClimbout(mgr),
        [124] = mgr => new PilotSkillBase_HpLessThan(mgr, 0.3f),
        [126] = mgr => new PilotSkillBase_BeHitByCannonDisLessThan300(mgr),
        [127] = mgr => new PilotSkillBase_UnlockedByMissile(mgr),
        [128] = mgr => new PilotSkillBase_FireDecoy(mgr),
        [129] = mgr => new PilotSkillBase_MissileHitTarget(mgr),
        [130] = mgr => new PilotSkillBase_FirstHpLessThan(mgr, 0.3f),
        [131] = mgr => new PilotSkillBase_DestroyTargetByMissile(mgr),
        [132] = mgr => new PilotSkillBase_DestroyTargetByCannon(mgr),
        [133] = mgr => new PilotSkillBase_HasDestroyTeammateCount(mgr),
        [134] = mgr => new PilotSkillBase_CannonHitTarget(mgr),
        [135] = mgr => new PilotSkillBase_FireCannon(mgr),
        [136] = mgr => new PilotSkillBase_Revive(mgr),
        [137] = mgr => new PilotSkillBase_AerobaticHorizRoll(mgr),
        [138] = mgr => new PilotSkillBase_AerobaticFlipFlop(mgr),
        [139] = mgr => new PilotSkillBase_BeHitByMissileDisLessThan300(mgr),
        [140] = mgr => new PilotSkillBase_AssistTeammateDestroyTarget(mgr),
        [141] = mgr => new PilotSkillBase_HitOtherPilot(mgr),
        [142] = mgr => new PilotSkillBase_AfterAerobatic(mgr),
        [143] = mgr => new PilotSkillBase_HpLessThan(mgr, 0.3f),
        [144] = mgr => new PilotSkillBase_BeHit(mgr),
        [145] = mgr => new PilotSkillBase_HasAliveTeammateLessThan(mgr, 1),
        [146] = mgr => new PilotSkillBase_WhileAerobatic(mgr),
        [147] = mgr => new PilotSkillBase_CannonHitGroundTarget(mgr),
        [148] = mgr => new PilotSkillBase_HasNoEnemyNearby1500(mgr),
        [149] = mgr => new PilotSkillBase_EnergyLargeThan90(mgr),
        [150] = mgr => new PilotSkillBase_CriticalHit(mgr),
        [151] = mgr => new PilotSkillBase_EveryIntervalSec(mgr, 30),
        [152] = mgr => new PilotSkillBase_StartAerobatic(mgr),
        [154] = mgr => new PilotSkillBase_EveryFirstDurationPerMinute(mgr, 15),
        [155] = mgr => new PilotSkillBase_MissileHitTargetPlaneCount(mgr, 5),
    };

    /// <summary>
    /// Agrees with Create, as both use one table: 151 gives true, while 153 gives false, and Create
    /// gives null for it.
    /// </summary>
    public static bool Has(int triggerId) => triggers.ContainsKey(triggerId);

    /// <summary>Creates the trigger with an id; null if there is none.</summary>
    public static PilotSkillBase? Create(int triggerId, SkillTriggerMgr mgr) => triggers.GetValueOrDefault(triggerId)?.Invoke(mgr);
}
