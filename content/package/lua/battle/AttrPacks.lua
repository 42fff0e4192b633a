-- The values of planes and weapons in battle, as the config tables and the plane's own offsets make them.
-- The optional bonus is what a pilot adds to those offsets, by ParameterType.
local Planes = require 'core.config.PlaneParameters'
local Type, Client = CS.Zarn.ParameterType, CS.Zarn.CfgDataCollection

local AttrPacks = {}

-- Members of PlaneProperty and what they are in the tables.
local planeMembers = {
    HP = 'armor', NormalSpeed = 'planeSpeed', RotateSpeed = 'agility', MaxEnergy = 'totalEnergy', EnergyAddPerSec = 'energyRegeneration',
    DamageReduce = 'reducedDamage', MotionConsumeReduce = 'motionConsumption', DFMFollowTime = 'dfmMaxTraceTime', AntiInterference = 'o_DZGR',
    InterferMissileAngle = 'o_missileTraceAngle', InterferLockSpeed = 'o_missileLockSpeed', InterferLockDistance = 'o_missileLockRange',
    DDSHJM = 'DDSHJM', JPSHJM = 'JPSHJM', FromSurfDDSHJM = 'fromSurfDDSHJM', FromSurfJPSHJM = 'fromSurfJPSHJM', ArmorRecover = 'armorRecover',
    JSXHNLJSBL = 'JSXHNLJSBL', EnergyConsumeReduce = 'energyConsumeReduce',
    PilotProtection = 'pilotProtection', HurtPilotAbility = 'hurtPilotAbility', PilotRecoverSpeedAdd = 'pilotRecoverSpeedAdd',
    FriendMissileTraceAngle = 'friendMissileTraceAngle', FriendCannonPrecision = 'friendCannonPrecision',
    ToAirMissileDamageAdd = 'toAirMissileDamageAdd', ToGrMissileDamageAdd = 'toGrMissileDamageAdd',
    ToSurfExtAirMissileDamageAdd = 'toSurfExtAirMissileDamageAdd', ToSurfExtCannonDamageAdd = 'toSurfExtCannonDamageAdd',
}

local missileMembers = {
    Damage = 'missileDamage', Speed = 'missileSpeed', SpeedUp = 'missileSpeedUp', LockDistance = 'missileLockRange',
    TraceAbility = 'missileTraceAngle', MaxRotateAngle = 'maxTraceAngle', MissileBurnDamage = 'missileBurnDamage',
}

local cannonMembers = {
    Damage = 'cannonDamage', Speed = 'cannonSpeed', Distance = 'cannonRange', ColliderSize = 'cannonPrecision',
    HotTime = 'cannonOverheatThreshold', ColdTime = 'cannonCoolingTime', CannonPierceDamage = 'cannonPierceDamage',
}

local decoyMembers = { Effect = 'decoyEffect', Sustain = 'decoySustain', ColdTime = 'decoyCoolingdown' }

local targetTypes = { [CS.Zarn.WeaponType.Missile] = CS.Zarn.TargetType.Air, [CS.Zarn.WeaponType.MissileGr] = CS.Zarn.TargetType.Ground }

local MissileLiveTime = 10 -- seconds; enough to catch a plane from astern at the edge of the lock range

local isPoints = { missileDamage = true, cannonDamage = true } -- other offsets are relative

local function offsetOf(planeId, name, bonus)
    return Planes.valuesOf(planeId):GetOffsetAttrOrDefault(Type[name]) + (bonus and bonus[Type[name]] or 0)
end

local function planeValue(planeId, name, bonus)
    return Planes.valuesOf(planeId):GetAttrWithOffset(Type[name], offsetOf(planeId, name, bonus), Client.GetPlaneCommonAttrCfgData())
end

-- A weapon's value on a plane.
local function weaponValue(planeId, weapon, name, bonus)
    local value = weapon:GetAttrValueOrDefault(Type[name], 0)
    local offset = offsetOf(planeId, name, bonus)
    return isPoints[name] and value + offset or value * (1 + offset)
end

local function weapon(planeId, weaponId, property, members, bonus)
    local attributes = Client.GetWeaponAttrCfgData():GetWeaponAttr(weaponId)
    property.Id = weaponId
    property.Count = ProfileMgr.WeaponProfile:GetAmount(weaponId)
    for member, name in pairs(members) do property[member] = weaponValue(planeId, attributes, name, bonus) end
    return property, attributes
end

function AttrPacks.plane(planeId, bonus)
    local plane = CS.Zarn.PlaneProperty()
    local common = Client.GetPlaneCommonAttrCfgData()
    for member, name in pairs(planeMembers) do plane[member] = planeValue(planeId, name, bonus) end
    plane.Id = planeId
    plane.CoatId = ProfileMgr.CoatProfile:GetActiveCoat(planeId)
    plane.MaxSpeed = plane.NormalSpeed * common.MaxSpeedParam
    plane.MinSpeed = common.MinSpeedParam1 / plane.NormalSpeed + common.MinSpeedParam2
    plane.DFMFollowAngle = common.DfmTraceAnglePerSecond
    return plane
end

-- The same in all modes. The client can ask for it too.
function GetMissileColliderSize(_, missilePrecision) return missilePrecision end

function AttrPacks.missile(planeId, weaponId, bonus)
    local missile, attributes = weapon(planeId, weaponId, CS.Zarn.MissileProperty(), missileMembers, bonus)
    missile.LockTime = 1 / weaponValue(planeId, attributes, 'missileLockSpeed', bonus)
    missile.ReloadTime = 1 / weaponValue(planeId, attributes, 'reloadMissileTime', bonus)
    missile.TransmitCntOnce, missile.LookCntOnce = 1, 1
    missile.LiveTime = MissileLiveTime
    missile.ColliderSize = GetMissileColliderSize(CS.Zarn.BattleContext.GameMode, Client.GetPlaneCommonAttrCfgData().MissilePrecision)
    missile.TargetType = targetTypes[attributes.WType]
    return missile
end

-- Only the player's missiles have a chance of a critical hit.
function AttrPacks.playerMissile(planeId, weaponId, bonus)
    local missile = AttrPacks.missile(planeId, weaponId, bonus)
    missile.X2DamageProbability = planeValue(planeId, 'criticalStrike', bonus)
    return missile
end

function AttrPacks.cannon(planeId, weaponId, bonus)
    local cannon, attributes = weapon(planeId, weaponId, CS.Zarn.CannonProperty(), cannonMembers, bonus)
    cannon.SparkInterval = 1 / weaponValue(planeId, attributes, 'cannonFrequency', bonus)
    return cannon
end

function AttrPacks.decoy(planeId, weaponId, bonus) return (weapon(planeId, weaponId, CS.Zarn.DecoyProperty(), decoyMembers, bonus)) end

-- Everything about the player's plane with these weapons, a PlaneWeaponInfo.
function AttrPacks.player(planeId, weapons, bonus)
    local pack = CS.Zarn.AttrPack()
    pack.PlaneProperty = AttrPacks.plane(planeId, bonus)
    pack.CannonProperty = AttrPacks.cannon(planeId, weapons.CannonId, bonus)
    pack.MissileProperty = AttrPacks.playerMissile(planeId, weapons.AirMissileId, bonus)
    pack.MissileGrProperty = AttrPacks.playerMissile(planeId, weapons.GroundMissileId, bonus)
    pack.DecoyProperty = AttrPacks.decoy(planeId, weapons.DecoyId, bonus)

    local airMissile = Client.GetWeaponAttrCfgData():GetWeaponAttr(weapons.AirMissileId)
    pack.PlaneProperty.DFMMissileAngleAdd = weaponValue(planeId, airMissile, 'dfmMissileTraceAngle', bonus)
    return pack
end

-- The same for an AI pilot's plane. The table has aiId (a row of aiPlaneAttr), and may have hpScale and damageScale.
function AttrPacks.npc(npc)
    local row = CfgDataCollection.AIPlaneAttrCfgData:GetAIPlaneAttr(npc.aiId)
    local planeId, pack = row:GetPlaneId(), CS.Zarn.AttrPack()
    pack.PlaneProperty = AttrPacks.plane(planeId)
    pack.PlaneProperty.CoatId = row.CoatID
    pack.PlaneProperty.HP = pack.PlaneProperty.HP * (npc.hpScale or 1)
    pack.CannonProperty = AttrPacks.cannon(planeId, row.CannonID)
    pack.MissileProperty = AttrPacks.missile(planeId, row.MissileID)
    pack.MissileGrProperty = AttrPacks.missile(planeId, row.MissileGrID)
    pack.DecoyProperty = AttrPacks.decoy(planeId, row.DecoyID)
    for _, arm in ipairs { pack.CannonProperty, pack.MissileProperty } do arm.Damage = arm.Damage * (npc.damageScale or 1) end
    return pack
end

return AttrPacks
