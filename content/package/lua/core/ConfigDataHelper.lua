-- What follows from several config tables.
local json = require 'rapidjson'
local AttrPacks, Crew = require 'battle.AttrPacks', require 'battle.Crew'
local Client, Weapon = CS.Zarn.CfgDataCollection, CS.Zarn.WeaponType

ConfigDataHelper = {}

-- The weapon that comes after the present one, among those of its kind that the player has.
function ConfigDataHelper:GetSwitchWeaponId(kind, currentId)
    local first, isPast
    for _, id in pairs(Client.GetWeaponAttrCfgData():GetWeaponList(kind)) do
        if ProfileMgr.WeaponProfile:GetAmount(id) > 0 then
            if isPast then return id end
            first = first or id
        end
        isPast = isPast or id == currentId
    end
    return first or currentId
end

-- The player's plane asks these at each build and when a weapon runs out: it keeps its weapon while the stock lasts.
-- Each gives an AttrPack that holds only the weapon in question.
local function switcher(kind, member, make)
    return function(self, planeId, currentId)
        local id = ProfileMgr.WeaponProfile:GetAmount(currentId) > 0 and currentId or self:GetSwitchWeaponId(kind, currentId)
        local pack = CS.Zarn.AttrPack()
        pack[member] = make(planeId, id, Crew.bonus(planeId))
        return pack
    end
end

ConfigDataHelper.SwitchCannon = switcher(Weapon.Cannon, 'CannonProperty', AttrPacks.cannon)
ConfigDataHelper.SwitchAirMissile = switcher(Weapon.Missile, 'MissileProperty', AttrPacks.playerMissile)
ConfigDataHelper.SwitchGroundMissile = switcher(Weapon.MissileGr, 'MissileGrProperty', AttrPacks.playerMissile)
ConfigDataHelper.SwitchDecoy = switcher(Weapon.Decoy, 'DecoyProperty', AttrPacks.decoy)

function ConfigDataHelper:InitCannonBattery(grade, ship) require('battle.naval.Batteries').addGuns(grade, ship) end

function ConfigDataHelper:InitMissileBattery(grade, ship) require('battle.naval.Batteries').addLaunchers(grade, ship) end

-- The values of weapons by id and attribute, for those who fly with the player.
function ConfigDataHelper:GetWeaponJson(...)
    local weapons = {}
    for _, id in ipairs { ... } do
        local weapon = Client.GetWeaponAttrCfgData():GetWeaponAttr(id)
        if weapon then
            local values = {}
            for attribute, value in pairs(weapon.Attr) do values[tostring(attribute)] = value end
            weapons[tostring(id)] = values
        end
    end
    return json.encode(weapons)
end

return ConfigDataHelper
