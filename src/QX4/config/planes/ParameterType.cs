namespace Zarn;

/// <summary>Attributes of planes, weapons, pilots and skills. Config tables name them exactly so.</summary>
public enum ParameterType
{
    none = 0,

    armor = 1,
    agility = 2,
    totalEnergy = 3,
    planeSpeed = 4,
    criticalStrike = 5,
    energyRegeneration = 6,
    reducedDamage = 7,
    motionConsumption = 8,
    dfmMaxTraceTime = 9,
    reactionAngle = 10,
    JSXHNLJSBL = 11, // saves energy when speeding up
    lostSpeedSpeed = 12,
    transmitCntOnce = 21,
    lookCntOnce = 22,

    missileDamage = 51,
    missileSpeed = 52,
    missileLockSpeed = 53,
    missileLockRange = 54,
    missileTraceAngle = 55,
    reloadMissileTime = 56,
    missileBurnDamage = 57,
    maxTraceAngle = 58,
    dfmMissileTraceAngle = 59,
    missileSpeedUp = 60,

    cannonDamage = 101,
    cannonSpeed = 102,
    cannonCoolingTime = 103,
    cannonRange = 104,
    cannonPrecision = 105,
    cannonOverheatThreshold = 106,
    cannonPierceDamage = 107,
    cannonFrequency = 108,

    decoyEffect = 151,
    decoySustain = 152,
    decoyCoolingdown = 153,

    o_missileLockSpeed = 201, // jamming: enemies need longer to lock this plane
    o_missileLockRange = 202, // jamming: they have to be nearer
    o_missileTraceAngle = 203, // jamming: their missiles turn less
    o_DZGR = 204, // resists the jamming of the three above

    BJMSBL = 250, // sent with the other values; nothing in this program reads it
    DDSHJM = 251, // share by which missiles do less damage
    JPSHJM = 252, // share by which the cannon does less damage
    armorRecover = 253,
    friendMissileTraceAngle = 254,
    pilotHurtByCannonRate = 255, // chance of a cannon hit
    pilotHurtByMissileRate = 256, // chance of a missile hit
    toAirMissileDamageAdd = 257,
    friendCannonPrecision = 258,
    energyConsumeReduce = 259,
    toGrMissileDamageAdd = 260,
    pilotProtection = 261,
    hurtPilotAbility = 262,
    pilotRecoverSpeedAdd = 263,
    toSurfExtAirMissileDamageAdd = 264,
    fromSurfDDSHJM = 265, // like DDSHJM, for missiles of ground and sea units
    fromSurfJPSHJM = 266, // like JPSHJM, for cannons of ground and sea units
    toSurfExtCannonDamageAdd = 267,

    Damage = 900,
    ReloadTime = 901,
    ColliderSize = 902,
    AttackRange = 903,
    Speed = 904,
    ScoreReward = 905,
}
