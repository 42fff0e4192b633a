-- The player's weapons. Each is paid for once (config/weaponPrice.json). What he has paid for in power crystals is kept on this machine,
-- what he has paid for in gold or diamonds by the game server.
local Purse = require 'profile.Purse'
local Preferences, Client = CS.OrrinEngine.Preferences, CS.Zarn.CfgDataCollection

local Kinds = { CS.Zarn.WeaponType.Cannon, CS.Zarn.WeaponType.Missile, CS.Zarn.WeaponType.MissileGr, CS.Zarn.WeaponType.Decoy }
local Plenty, PlentyOfBullets = 99, 99999

local WeaponProfile = {}

local ofAccount = {}

-- Takes over what the game server says of the present player.
function WeaponProfile:Take(reply)
    ofAccount = {}
    for _, weaponId in ipairs(type(reply.Weapons) == 'table' and reply.Weapons or {}) do ofAccount[weaponId] = true end
end

-- A ResCost; nil for weapons that nobody can choose.
function WeaponProfile:PriceOf(weaponId)
    local wares = Client.GetWeaponPriceCfgData():GetWeaponWares(weaponId)
    return wares and wares.Price
end

-- Of a kind, those that can be chosen; the free one is the first.
function WeaponProfile:Offered(kind)
    local ids = {}
    for _, id in pairs(Client.GetWeaponAttrCfgData():GetWeaponList(kind)) do
        if self:PriceOf(id) then ids[#ids + 1] = id end
    end
    return ids
end

function WeaponProfile:Owns(weaponId)
    local price = self:PriceOf(weaponId)
    return price ~= nil and (price.IsFree or ofAccount[weaponId] or Preferences.GetInt('OwnsWeapon_' .. weaponId, 0) == 1)
end

function WeaponProfile:CanPay(weaponId)
    local price = self:PriceOf(weaponId)
    return Purse.amountOf(price.CostType) >= price.CostValue
end

-- The cheapest weapon that power crystals can still unlock, and its price; nil when he has them all.
function WeaponProfile:NextForCrystals()
    local next, cost
    for _, kind in ipairs(Kinds) do
        for _, id in ipairs(self:Offered(kind)) do
            local price = self:PriceOf(id)
            if not Purse.isServers(price.CostType) and not self:Owns(id) and price.CostValue < (cost or math.huge) then next, cost = id, price.CostValue end
        end
    end
    return next, cost
end

-- Pays in power crystals. A second call costs nothing.
function WeaponProfile:UnlockWithCrystals(weaponId)
    if self:Owns(weaponId) or not self:CanPay(weaponId) then return end
    Purse.addCrystals(-self:PriceOf(weaponId).CostValue)
    Preferences.SetInt('OwnsWeapon_' .. weaponId, 1)
    Preferences.Save()
end

-- Has the game server take gold or diamonds. It charges only the price that the player has seen, and never twice; UserProfile.lua takes the
-- weapon and what is left from the reply. Returns the task.
function WeaponProfile:UnlockOnServer(weaponId)
    local price = self:PriceOf(weaponId)
    return CS.Zarn.AsyncJsonRPC.RequestLua('WeaponLogic:UnlockWeapon', weaponId, price.CostType, price.CostValue)
end

-- The ammunition in stock: always enough, except of what campaigns lend.
function WeaponProfile:GetAmount(weaponId)
    local weapons = Client.GetWeaponAttrCfgData()
    local weapon = weapons:GetWeaponAttr(weaponId)
    if not weapon or weapons:IsCampaignWeapon(weaponId) then return 0 end
    return weapon.WType == CS.Zarn.WeaponType.Cannon and PlentyOfBullets or Plenty
end

return WeaponProfile
