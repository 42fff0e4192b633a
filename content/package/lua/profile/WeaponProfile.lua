-- The player's weapons. Without a server nothing has to be bought: there are always enough, except of what campaigns lend.
local Plenty = 99

local WeaponProfile = {}

function WeaponProfile:GetAmount(weaponId)
    local weapons = CS.Zarn.CfgDataCollection.GetWeaponAttrCfgData()
    return weapons:GetWeaponAttr(weaponId) and not weapons:IsCampaignWeapon(weaponId) and Plenty or 0
end

return WeaponProfile
