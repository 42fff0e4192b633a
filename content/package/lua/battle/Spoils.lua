-- What a fight has used up, and the power crystals that it earns.
local Purse = require 'profile.Purse'

local Spoils = {}

-- The client asks for this. Returns fragments, shards and crystals; argX is the number of stars, and the seed adds a few fragments.
-- Even a lost battle brings a third of the first new weapon (config/weaponPrice.json), and a perfect one doesn't pay for it alone.
function CalcRewardPowerCrystal(_, argX, playerLevel, seed) return playerLevel + seed % 5, 2 + argX, 0 end

-- Rounds, missiles and salvos of decoys.
function Spoils.used()
    local Weapon, amounts = CS.Zarn.WeaponType, {}
    for weaponId, amount in pairs(CS.Zarn.FightConsumeMgr.GetConsumeWeapon()) do
        local kind = CfgDataCollection.WeaponAttrCfgData:GetWeaponAttrType(weaponId)
        if kind ~= Weapon.Cannon and kind ~= Weapon.Decoy then kind = Weapon.Missile end
        amounts[kind] = (amounts[kind] or 0) + amount
    end
    return amounts[Weapon.Cannon] or 0, amounts[Weapon.Missile] or 0, amounts[Weapon.Decoy] or 0
end

-- Adds the reward for so many stars to the player's crystals. Returns its value and the new sum, both in fragments.
function Spoils.grant(stars)
    local reward = CS.System.Collections.Generic.Dictionary(CS.System.String, CS.System.Object)()
    CS.Zarn.BattleResultCalcSimulator.CalcRewardPowerCrystal_WithSeed(reward, CS.Zarn.BattleContext.GameMode, stars, 1, CS.OrrinEngine.Time.FrameCount)
    local value = reward:get_Item('#crystalValue')
    local sum = Purse.addCrystals(value)
    CS.OrrinEngine.Preferences.Save()
    return value, sum
end

-- Says what the crystals are for; nil when they have unlocked everything.
function Spoils.offer()
    local weaponId, cost = ProfileMgr.WeaponProfile:NextForCrystals()
    if not weaponId then return end
    return ProfileMgr.WeaponProfile:CanPay(weaponId) and LanguageManager:GetValue 'WeaponAffordable' or LanguageManager:GetValue('NextWeapon', cost)
end

return Spoils
