-- What a fight has used up, and the power crystals that it earns.
local Preferences = CS.OrrinEngine.Preferences

local Spoils = {}

-- The client asks for this. Returns fragments, shards and crystals; argX is the number of stars, and the seed adds a few fragments.
function CalcRewardPowerCrystal(_, argX, playerLevel, seed) return playerLevel + seed % 5, argX, argX // 3 end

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
    local sum = Preferences.GetInt('PowerCrystals', 0) + value
    Preferences.SetInt('PowerCrystals', sum)
    Preferences.Save()
    return value, sum
end

return Spoils
