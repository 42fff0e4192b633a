-- What follows from several config tables.
local json = require 'rapidjson'
local Client = CS.Zarn.CfgDataCollection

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
