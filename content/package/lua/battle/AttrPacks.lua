-- The values of planes and weapons in battle, as the config tables and the plane's own offsets make them.
local Planes = require 'core.config.PlaneParameters'
local Type, Client = CS.Zarn.ParameterType, CS.Zarn.CfgDataCollection

local AttrPacks = {}

-- Members of PlaneProperty and what they are in the tables.
local planeMembers = {
    HP = 'armor', NormalSpeed = 'planeSpeed', RotateSpeed = 'agility', MaxEnergy = 'totalEnergy', EnergyAddPerSec = 'energyRegeneration',
    DamageReduce = 'reducedDamage', MotionConsumeReduce = 'motionConsumption', DFMFollowTime = 'dfmMaxTraceTime', AntiInterference = 'o_DZGR',
    InterferMissileAngle = 'o_missileTraceAngle', InterferLockSpeed = 'o_missileLockSpeed', InterferLockDistance = 'o_missileLockRange',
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

-- A weapon's value on a plane.
local function weaponValue(planeId, weapon, name)
    local value = weapon:GetAttrValueOrDefault(Type[name], 0)
    local offset = Planes.valuesOf(planeId):GetOffsetAttrOrDefault(Type[name])
    return isPoints[name] and value + offset or value * (1 + offset)
end

local function weapon(planeId, weaponId, property, members)
    local attributes = Client.GetWeaponAttrCfgData():GetWeaponAttr(weaponId)
    property.Id = weaponId
    property.Count = ProfileMgr.WeaponProfile:GetAmount(weaponId)
    for member, name in pairs(members) do property[member] = weaponValue(planeId, attributes, name) end
    return property, attributes
end

function AttrPacks.plane(planeId)
    local plane = CS.Zarn.PlaneProperty()
    local common = Client.GetPlaneCommonAttrCfgData()
    for member, name in pairs(planeMembers) do
        plane[member] = CfgDataCollection.PlaneParameterCfgData:GetAttrValue(planeId, Type[name])
    end
    plane.Id = planeId
    plane.CoatId = ProfileMgr.CoatProfile:GetActiveCoat(planeId)
    plane.MaxSpeed = plane.NormalSpeed * common.MaxSpeedParam
    plane.MinSpeed = common.MinSpeedParam1 / plane.NormalSpeed + common.MinSpeedParam2
    plane.DFMFollowAngle = common.DfmTraceAnglePerSecond
    return plane
end

function AttrPacks.missile(planeId, weaponId)
    local missile, attributes = weapon(planeId, weaponId, CS.Zarn.MissileProperty(), missileMembers)
    missile.LockTime = 1 / weaponValue(planeId, attributes, 'missileLockSpeed')
    missile.ReloadTime = 1 / weaponValue(planeId, attributes, 'reloadMissileTime')
    missile.TransmitCntOnce, missile.LookCntOnce = 1, 1
    missile.LiveTime = MissileLiveTime
    missile.ColliderSize = Client.GetPlaneCommonAttrCfgData().MissilePrecision
    missile.TargetType = targetTypes[attributes.WType]
    return missile
end

-- Only the player's missiles have a chance of a critical hit.
function AttrPacks.playerMissile(planeId, weaponId)
    local missile = AttrPacks.missile(planeId, weaponId)
    missile.X2DamageProbability = CfgDataCollection.PlaneParameterCfgData:GetAttrValue(planeId, Type.criticalStrike)
    return missile
end

function AttrPacks.cannon(planeId, weaponId)
    local cannon, attributes = weapon(planeId, weaponId, CS.Zarn.CannonProperty(), cannonMembers)
    cannon.SparkInterval = 1 / weaponValue(planeId, attributes, 'cannonFrequency')
    return cannon
end

function AttrPacks.decoy(planeId, weaponId) return (weapon(planeId, weaponId, CS.Zarn.DecoyProperty(), decoyMembers)) end

-- Everything about the player's plane with these weapons, a PlaneWeaponInfo.
function AttrPacks.player(planeId, weapons)
    local pack = CS.Zarn.AttrPack()
    pack.PlaneProperty = AttrPacks.plane(planeId)
    pack.CannonProperty = AttrPacks.cannon(planeId, weapons.CannonId)
    pack.MissileProperty = AttrPacks.playerMissile(planeId, weapons.AirMissileId)
    pack.MissileGrProperty = AttrPacks.playerMissile(planeId, weapons.GroundMissileId)
    pack.DecoyProperty = AttrPacks.decoy(planeId, weapons.DecoyId)

    local airMissile = Client.GetWeaponAttrCfgData():GetWeaponAttr(weapons.AirMissileId)
    pack.PlaneProperty.DFMMissileAngleAdd = weaponValue(planeId, airMissile, 'dfmMissileTraceAngle')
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
