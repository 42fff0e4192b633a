-- The player's weapons. Without a server nothing has to be bought: there are always enough, except of what campaigns lend.
local Plenty, PlentyOfBullets = 99, 99999

local WeaponProfile = {}

function WeaponProfile:GetAmount(weaponId)
    local weapons = CS.Zarn.CfgDataCollection.GetWeaponAttrCfgData()
    local weapon = weapons:GetWeaponAttr(weaponId)
    if not weapon or weapons:IsCampaignWeapon(weaponId) then return 0 end
    return weapon.WType == CS.Zarn.WeaponType.Cannon and PlentyOfBullets or Plenty
end

return WeaponProfile
