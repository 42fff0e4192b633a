-- Builds the guns and launchers of a ship as units. A grade is a place in the lists below.
local AttrPacks = require 'battle.AttrPacks'
local Key, UnitType = CS.Zarn.QX4.CloudMsgKey, CS.Zarn.UnitType

-- A plane meets many batteries at once, so each hits softly: a straight pass over the patrol is survivable.
-- One ground missile destroys any of them.
-- A gun pauses between ColdTime and Count / 100 seconds after each burst of HotTime seconds.
local guns = {
    { hp = 40, Damage = 1.2, Distance = 1600, HotTime = 1.6, ColdTime = 1.2, Count = 300 },
    { hp = 50, Damage = 2.2, Distance = 1800, HotTime = 2.0, ColdTime = 1.2, Count = 300 },
}
local launchers = {
    { hp = 45, Damage = 22, LockDistance = 2400, ReloadTime = 14 },
    { hp = 55, Damage = 34, LockDistance = 2800, ReloadTime = 11 },
}
local allGuns = { Id = 24, Speed = 1000, SparkInterval = 0.16, ColliderSize = 5 }
local MissileId, AnyPlane = 1, 101 -- launchers fire the fighters' nimble missile

local Batteries = {}

local function fill(property, values)
    for member, value in pairs(values) do
        if member ~= 'hp' then property[member] = value end
    end
    return property
end

local function build(ship, control, unitType, hp, weaponKey, weapon)
    local unit, property = control:GetComponent(CS.Zarn.UnitManager), CS.Zarn.UnitProperty()
    property.HP = hp
    unit.Keeper.IsOnShip = true
    unit:BuildUnit {
        [Key.HashCode] = CS.Zarn.HashCodeMgr.GetHashCode(),
        [Key.Camp] = CS.Zarn.Camp.Red,
        [Key.UnitType] = unitType,
        [Key.ManType] = CS.Zarn.UnitManType.Npc,
        [Key.UnitFlag] = 1,
        [Key.HP] = hp,
        [Key.UnitProperty] = property,
        [weaponKey] = weapon,
    }
    ship.childrenUnitList:Add(unit)
end

function Batteries.addGuns(grade, ship)
    for _, control in pairs(ship.cannonAiArr) do
        local cannon = fill(fill(CS.Zarn.CannonProperty(), allGuns), guns[grade])
        build(ship, control, UnitType.CannonBattery, guns[grade].hp, Key.CannonProperty, cannon)
    end
end

function Batteries.addLaunchers(grade, ship)
    for _, control in pairs(ship.missileAiArr) do
        local missile = fill(AttrPacks.missile(AnyPlane, MissileId), launchers[grade])
        build(ship, control, UnitType.MissileBattery, launchers[grade].hp, Key.MissileProperty, missile)
    end
end

return Batteries
